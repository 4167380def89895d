import { SCREENS } from '../../app-definition/screen-ids';
import { go, logOut, remove, run } from '../../language/actions';
import type { ScreenIdentity } from '../../language/define';
import { confirmDelete } from '../../language/modal-card';
import { screen } from '../../language/screen';
import { own } from '../shared/records';

const accountDeletion = (identity: ScreenIdentity) =>
  screen(identity, {
    frame: 'card',
    body: confirmDelete(
      'ARE YOU SURE YOU WANT TO DELETE YOUR ACCOUNT?',
      // Without the logout, the next start would wait for a record that is gone.
      run(remove(own()), logOut(), go(SCREENS.welcome)),
    ),
  });

export const confirmDeleteUserAccount = accountDeletion(SCREENS.confirmDeleteUserAccount);

export const confirmDeleteVendorAccount = accountDeletion(SCREENS.confirmDeleteVendorAccount);
