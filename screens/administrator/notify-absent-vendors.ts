import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run } from '../../language/actions';
import { arrowTo } from '../../language/app-bar';
import { screen } from '../../language/screen';
import { now } from '../../language/sources';
import { having, is } from '../../language/values';
import { actionTypes } from '../../runtime/constants';
import { forAdministrator } from '../shared/administrator';
import { every, rowOf } from '../shared/records';
import { letIn } from '../shared/vendors';
import { notifyButton } from './notifying';
import { userPicker } from './user-picker';

const { users } = FIELDS;

const LIST = 'vendors';

const lastAddress = rowOf(TABLES.users, LIST).field(users.lastKnownLocation).field('fullAddress');

/**
 * The vendors who have not been out for half a day, or have never been seen. An unfinished tool that
 * links alone open: nothing reads the selection, and the message has neither words nor receivers.
 */
export const notifyAbsentVendors = screen(SCREENS.notifyAbsentVendors, {
  appBar: { title: 'Vendor Select', left: arrowTo(SCREENS.adminScreen) },
  body: [
    userPicker({
      list: LIST,
      users: every(TABLES.users)
        .where(...letIn(), having(users.availableUntil, is.below(now(-0.5))))
        .orWhere(...letIn(), having(lastAddress, is.missing())),
      label: (vendor) => vendor.field(users.companyName),
    }),
    notifyButton(
      'notify',
      { visibility: forAdministrator() },
      run({ actionType: actionTypes.PUSH_NOTIFICATION, options: {} }),
    ),
  ],
});
