import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, update } from '../../language/actions';
import { backArrow } from '../../language/icons';
import { spacer } from '../../language/objects';
import { backRow } from '../../language/page';
import { screen } from '../../language/screen';
import { having, is } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { radiusSelect } from '../shared/choices';
import { every, selected } from '../shared/records';
import { userPicker } from './user-picker';

const { users, milesRadius } = FIELDS;

const RADIUS = 'dgeivumwjqbnllkhu70jft6qb';

/** Gives every customer who is selected the chosen radius. No screen opens this one; links do. */
export const setCustomersRadius = screen(SCREENS.setCustomersRadius, {
  body: [
    backRow(backArrow(24), [
      spacer(),
      radiusSelect({
        id: RADIUS,
        options: every(TABLES.milesRadius)
          .where(having(milesRadius.miles, is.equalTo('15')))
          .sortedBy(milesRadius.miles),
        layout: { minWidth: 136, marginRight: 24 },
      }),
      spacer(),
    ]),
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
