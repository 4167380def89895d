import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { commas } from '../../language/values';
import { own } from '../shared/records';
import { stateOf } from '../shared/vendors';
import { settingsScreen } from './settings-screen';

const { users, milesRadius } = FIELDS;

export const userSettings = settingsScreen(SCREENS.userSettings, {
  profile: SCREENS.userProfile,
  rows: [
    {
      caption: 'Name',
      value: [own().field(users.fullName), '\u00a0', own().field(users.lastName)],
      editor: SCREENS.userNameEdit,
    },
    { caption: 'Email', value: [own().field(users.email)] },
    { caption: 'State', value: [stateOf(own())], editor: SCREENS.userStateEdit },
    {
      caption: 'Miles Radius',
      value: [commas(own().related(users.milesRadius).field(milesRadius.miles))],
      editor: SCREENS.milesRadiusEdit,
    },
  ],
  closingLine: true,
  deletion: SCREENS.confirmDeleteUserAccount,
});
