/*
 * Logs people in and offers the ways out for those who cannot: a forgotten password or a missing
 * account. After the login the form asks for the location and then opens the loading screen, which
 * chooses the home by the account's role and holds back accounts that are not approved.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { askForLocation, forgotPassword, go, run } from '../../language/actions';
import { textButton } from '../../language/buttons';
import { screen } from '../../language/screen';
import { vendorSignUpButton } from '../shared/account-buttons';
import { form } from '../shared/records';
import { accountHead, consumerSignUpButton, emailField, passwordField } from './account-form';

export const login = screen(SCREENS.login, {
  body: [
    ...accountHead('LOG IN'),
    form({
      reference: 'login',
      fields: [emailField('Email'), passwordField('Password')],
      submit: 'LOG IN',
      after: run(askForLocation(), go(SCREENS.loadingScreen)),
    }),
    textButton(
      'Forgot PAssword?',
      { color: '#999999', layout: { marginTop: 16 } },
      run(forgotPassword()),
    ),
    consumerSignUpButton({ layout: { marginTop: 24 } }),
    vendorSignUpButton(),
  ],
});
