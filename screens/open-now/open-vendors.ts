import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { go, openModal, run } from '../../language/actions';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { recordMap } from '../../language/maps';
import { recordList } from '../../language/record-list';
import { type Chain, deviceLocation, now } from '../../language/sources';
import { having, is } from '../../language/values';
import { NO_VENDORS_HERE, near, oncePlaceIsPicked, type Search } from '../shared/nearby';
import { photoOf } from '../shared/pictures';
import { every } from '../shared/records';

const { users } = FIELDS;

/** Vendors near the place whose closing time lies ahead, whatever "Currently Open?" says. */
const openNow = (search: Search): Chain =>
  every(TABLES.users).where(
    having(users.vendor, is.true()),
    having(users.currentLocation, near(search)),
    having(users.availableUntil, is.above(now())),
  );

interface Result extends Search {
  /** The id or the name of the binding that lists the vendors. */
  list: string;
  /** What a tap on a vendor opens. */
  opens?: ScreenIdentity;
}

/** Open vendors around the place, nearest to the device first, wherever the place is. */
export const openVendorList = ({ list, opens, ...search }: Result): ObjectSource =>
  recordList({
    list,
    records: openNow(search).nearestFirst(users.currentLocation, deviceLocation()),
    firstLine: (vendor) => ({ text: [vendor.field(users.companyName)] }),
    secondLine: (vendor) => ({
      text: [vendor.field(users.currentLocation).field('fullAddress')],
    }),
    left: (vendor) => photoOf(vendor.field(users.profileImage)),
    ...(opens && { onPress: run(go(opens)) }),
    emptyText: NO_VENDORS_HERE,
    visibility: oncePlaceIsPicked(search),
    layout: { marginTop: 16 },
  });

interface MapResult extends Result {
  id?: string;
  height: number;
}

/** The same vendors as markers. Without a place, all that are open. */
export const openVendorMap = ({ list, opens, id, height, ...search }: MapResult): ObjectSource =>
  recordMap({
    id,
    list,
    records: openNow(search),
    nameField: users.companyName,
    locationField: users.currentLocation,
    searchedWith: [search.placeId, search.radiusId],
    ...(opens && { onPress: run(openModal(opens)) }),
    height,
    layout: { marginTop: 18 },
  });
