import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, update } from '../shared/actions';
import { forAdministrator } from '../shared/administrator';
import { backArrow } from '../shared/icons';
import { radiusSelect } from '../shared/inputs';
import { row, spacer } from '../shared/objects';
import { screen } from '../shared/screen';
import { every, selected } from '../shared/sources';
import { having, is } from '../shared/values';
import { userPicker } from './user-picker';

const { users, milesRadius } = FIELDS;

const RADIUS = 'dgeivumwjqbnllkhu70jft6qb';

/**
 * Gives every customer who is selected the chosen radius. No screen opens this one, whose name is
 * older than its purpose; links do.
 */
export const vendors = screen(SCREENS.vendors, {
  body: [
    row(
      [
        backArrow(24),
        spacer(),
        radiusSelect({
          id: RADIUS,
          options: every(TABLES.milesRadius)
            .where(having(milesRadius.miles, is.equalTo('15')))
            .sortedBy(milesRadius.miles),
          layout: { minWidth: 136 },
        }),
        spacer(),
      ],
      { marginTop: 32, marginLeft: 8, marginRight: 32 },
    ),
    userPicker({
      list: '2zrxpkxd9o8dxmdkpiadajbmp',
      users: every(TABLES.users).where(having(users.consumer, is.true())),
      label: (customer) => customer.field(users.email),
      onSelect: (customer) =>
        run(update(customer, { [users.milesRadius]: selected(TABLES.milesRadius, RADIUS) })),
      visibility: forAdministrator(),
    }),
  ],
});
