import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import type { ScreenIdentity } from '../../app-definition/screen-ids';
import { go, openModal, run } from './actions';
import { placeInput, radiusSelect } from './inputs';
import { recordMap } from './maps';
import { row, spacer } from './objects';
import { photoOf } from './pictures';
import { NO_VENDORS_HERE, recordList } from './record-list';
import { type Chain, deviceLocation, every, now, own, placeOf, selected } from './sources';
import { having, is, shownIf } from './values';

/**
 * The search for what is near a place: a place, how far around it, and the result as a list or on a
 * map. Each of its screens has inputs of its own, named by a `Search`.
 */
export interface Search {
  placeId: string;
  radiusId: string;
}

const { users, scheduledSpots, milesRadius } = FIELDS;

interface PlaceAndRadius extends Search {
  /** The device's place, or a stored one. */
  startsAt?: 'device' | Chain;
  radiusStartsAt?: Chain;
  radiusOptionsId?: string;
  /** The choices of the radius are fetched again while the screen is open. */
  isLive?: boolean;
  /** An icon at the left end of the second row. */
  left?: ObjectSource;
  /** Leads to the other form of the result: `mapIcon(screen)` or `listIcon(screen)`. */
  switchIcon: ObjectSource;
}

/** The inputs of a search, in two rows. */
export const placeAndRadius = ({
  placeId,
  radiusId,
  startsAt = 'device',
  radiusStartsAt,
  radiusOptionsId,
  isLive = true,
  left,
  switchIcon,
}: PlaceAndRadius): ObjectSource[] => [
  placeInput({
    id: placeId,
    startsAt,
    layout: { marginTop: 12, marginLeft: 16, marginRight: 16, zIndex: 10 },
  }),
  row(
    [
      ...(left ? [left] : []),
      spacer(),
      radiusSelect({
        id: radiusId,
        startsAt: radiusStartsAt,
        optionsId: radiusOptionsId,
        isLive,
        layout: { minWidth: 136, marginTop: 1, marginRight: 12 },
      }),
      switchIcon,
    ],
    { marginTop: 12, marginLeft: 16, marginRight: 16 },
  ),
];

/** The radius that the signed-in customer prefers. */
export const ownRadius = () => own().related(users.milesRadius);

const near = ({ placeId, radiusId }: Search) =>
  is.within(selected(TABLES.milesRadius, radiusId).field(milesRadius.miles), placeOf(placeId));

/** Vendors near the place whose closing time lies ahead, whatever "Currently Open?" says. */
export const openNow = (search: Search): Chain =>
  every(TABLES.users).where(
    having(users.vendor, is.true()),
    having(users.currentLocation, near(search)),
    having(users.availableUntil, is.above(now())),
  );

/** Scheduled spots that have not ended. */
export const upcomingNear = (search: Search): Chain =>
  every(TABLES.scheduledSpots).where(
    having(scheduledSpots.scheduledTimeUntil, is.above(now())),
    having(scheduledSpots.scheduledLocation, near(search)),
  );

/** For lists, which wait for a place that was picked and not only typed. */
export const oncePlaceIsPicked = ({ placeId }: Search) =>
  shownIf(placeOf(placeId).field('fullAddress'), is.filled());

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
    ...(opens && { onPress: run(openModal(opens)) }),
    height,
    layout: { marginTop: 18 },
  });
