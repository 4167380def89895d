/*
 * Builds the card for one vendor on a map, once for people with an account and once for those
 * without. Both read the vendor from the route and differ in the screens they open and in the
 * cuisine line. The closing time shows only while it lies ahead: at 15:00, one of 14:59 is hidden.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import type { ScreenIdentity } from '../../language/define';
import { GREY } from '../../language/greys';
import { screen } from '../../language/screen';
import { now } from '../../language/sources';
import { dateTime, is, type Piece, shownIf } from '../../language/values';
import { cardLine, recordCard } from '../shared/record-card';
import { routeRecord } from '../shared/records';
import { cuisineOf } from '../shared/vendors';

const { users } = FIELDS;

/**
 * Shared by both cards; whatever opens them has to bring a users record in the route.
 */
const vendor = routeRecord(TABLES.users);

/**
 * The cuisine is taken out for a line of its own; the rest is spread into the record card, so
 * these names must be ones it knows.
 */
interface VendorCard {
  profile: ScreenIdentity;
  directions: ScreenIdentity;
  cuisine: Piece[];
}

/** Who stands behind a marker of a map. */
const vendorCard = (identity: ScreenIdentity, { cuisine, ...opens }: VendorCard) =>
  screen(identity, {
    frame: 'card',
    body: [
      recordCard({
        photo: vendor.field(users.profileImage),
        placeholder: null,
        name: vendor.field(users.companyName),
        phone: vendor.field(users.contactPhoneNumber),
        ...opens,
        lines: [
          cardLine(cuisine, {
            fontSize: 12,
            fontWeight: '500',
            color: GREY,
          }),
          cardLine([vendor.field(users.currentLocation).field('fullAddress')], {
            fontWeight: '700',
          }),
          cardLine(['available until\n', dateTime(vendor.field(users.availableUntil))], {
            fontSize: 13,
            fontWeight: '600',
            visibility: shownIf(vendor.field(users.availableUntil), is.above(now())),
          }),
        ],
      }),
    ],
  });

/**
 * A cuisine of "Thai" reads "Thai Plates" here, held together by a no-break space, and plain
 * "Thai" on the other card.
 */
export const viewVendorOnMapModal = vendorCard(SCREENS.viewVendorOnMapModal, {
  profile: SCREENS.viewVendorProfile,
  directions: SCREENS.chooseNavigation,
  cuisine: [cuisineOf(vendor), '\u00a0Plates'],
});

export const noAccountViewVendorOnMapModal = vendorCard(SCREENS.noAccountViewVendorOnMapModal, {
  profile: SCREENS.noAccountViewVendorProfile,
  directions: SCREENS.noAccountChooseNavigation,
  cuisine: [cuisineOf(vendor)],
});
