import { SCREENS } from '../../app-definition/screen-ids';
import { accountDeletion } from '../shared/account-settings';

export const confirmDeleteUserAccount = accountDeletion(SCREENS.confirmDeleteUserAccount);
