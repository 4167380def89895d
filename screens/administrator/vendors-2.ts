import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, update } from '../shared/actions';
import { forAdministrator } from '../shared/administrator';
import { backArrow } from '../shared/icons';
import { row, spacer } from '../shared/objects';
import { screen } from '../shared/screen';
import { every, now } from '../shared/sources';
import { having, is } from '../shared/values';
import { userPicker } from './user-picker';

const { users } = FIELDS;

/** The vendors who have stayed open beyond their closing time. Whoever is selected is closed. */
export const vendors2 = screen(SCREENS.vendors2, {
  body: [
    row([backArrow(24, '#000000'), spacer()], { marginTop: 32, marginLeft: 8 }),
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
    }),
  ],
});
