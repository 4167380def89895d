import { SCREENS } from '../../app-definition/screen-ids';
import { go, logOut, remove, run } from '../shared/actions';
import { confirmDelete } from '../shared/modal-card';
import { screen } from '../shared/screen';
import { own } from '../shared/sources';

export const confirmDeleteVendorAccount = screen(SCREENS.confirmDeleteVendorAccount, {
  frame: 'card',
  body: confirmDelete(
    'ARE YOU SURE YOU WANT TO DELETE YOUR ACCOUNT?',
    // Without the logout, the next start would wait for a record that is gone.
    run(remove(own()), logOut(), go(SCREENS.welcome)),
  ),
});
