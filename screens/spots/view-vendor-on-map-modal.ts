/*
 * Shows one vendor as a card: photo, name and phone number, ways to the profile and to directions,
 * and three lines of details. All values are read from the single record in `vendor`. The last
 * line depends on the time: with availableUntil at 14:00 it shows at 13:00 and is gone at 15:00,
 * while the rest of the card stays.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { cardLine, recordCard } from '../shared/record-card';
import { screen } from '../shared/screen';
import { now, routeRecord } from '../shared/sources';
import { dateTime, is, shownIf } from '../shared/values';
import { cuisineOf } from '../shared/vendors';

const { users } = FIELDS;

/**
 * Taken from the route, so whatever opens this card has to hand over a users record, not a spot.
 */
const vendor = routeRecord(TABLES.users);

/** Who stands behind a marker of the customer's map. */
export const viewVendorOnMapModal = screen(SCREENS.viewVendorOnMapModal, {
  frame: 'card',
  body: [
    recordCard({
      photo: vendor.field(users.profileImage),
      placeholder: null,
      name: vendor.field(users.companyName),
      phone: vendor.field(users.contactPhoneNumber),
      profile: SCREENS.viewVendorProfile,
      directions: SCREENS.chooseNavigation,
      lines: [
        cardLine([cuisineOf(vendor), '\u00a0Plates'], {
          fontSize: 12,
          fontWeight: '500',
          color: 'rgba(117, 117, 117, 1)',
        }),
        cardLine([vendor.field(users.currentLocation).field('fullAddress')], { fontWeight: '700' }),
        cardLine(['available until\n', dateTime(vendor.field(users.availableUntil))], {
          fontSize: 13,
          fontWeight: '600',
          visibility: shownIf(vendor.field(users.availableUntil), is.above(now())),
        }),
      ],
    }),
  ],
});
