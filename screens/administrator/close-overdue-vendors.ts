import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, update } from '../../language/actions';
import { backArrow } from '../../language/icons';
import { backRow, pageSpan } from '../../language/page';
import { screen } from '../../language/screen';
import { now } from '../../language/sources';
import { having, is } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { every } from '../shared/records';
import { userPicker } from './user-picker';

const { users } = FIELDS;

/** The vendors who have stayed open beyond their closing time. Whoever is selected is closed. */
export const closeOverdueVendors = screen(SCREENS.closeOverdueVendors, {
  body: [
    backRow(backArrow(24, '#000000')),
    userPicker({
      list: 'open vendors',
      users: every(TABLES.users).where(
        having(users.vendor, is.true()),
        having(users.currentlyOpen, is.true()),
        having(users.availableUntil, is.below(now())),
      ),
      label: (vendor) => vendor.field(users.email),
      onSelect: (vendor) => run(update(vendor, { [users.currentlyOpen]: false })),
      visibility: forAdministrator(),
      layout: pageSpan(300),
    }),
  ],
});
