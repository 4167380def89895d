/*
 * Creates a customer's account from a form. The hidden values mark it as a consumer and as
 * approved, and the loading screen checks both: without approval its countdown would not run, and
 * without the role it would lead nowhere. The administrator is told before the screen changes.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { emptyRow } from '../../language/icons';
import { screen } from '../../language/screen';
import { vendorSignUpButton } from '../shared/account-buttons';
import { radiusOptions, stateOptions } from '../shared/choices';
import { form } from '../shared/records';
import {
  accountHead,
  emailField,
  legalFooter,
  loginButton,
  passwordField,
  tellAdministrator,
} from './account-form';

/**
 * Column ids, used as fieldId and as computed keys of the hidden values. Note that users.fullName
 * takes only the first name here; the last name goes to users.lastName.
 */
const { users } = FIELDS;

/** Customers need no approval: they go on to their home at once. */
export const signUp = screen(SCREENS.signUp, {
  body: [
    ...accountHead('CONSUMER SIGN UP'),
    form({
      reference: 'signup',
      fields: [
        emailField('Email*'),
        { fieldId: users.fullName, label: 'First Name*', placeholder: 'Enter first name...' },
        { fieldId: users.lastName, label: 'Last Name*', placeholder: 'Enter last name...' },
        {
          fieldId: users.state,
          label: 'Your Location*',
          placeholder: 'Select state...',
          ...stateOptions(),
        },
        {
          fieldId: users.milesRadius,
          label: 'Miles Radius',
          placeholder: 'Select default miles radius...',
          ...radiusOptions(),
        },
        passwordField('Password*'),
      ],
      hidden: { [users.consumer]: true, [users.approved]: true },
      submit: 'SIGN UP',
      after: run(tellAdministrator('New Consumer Sign Up'), go(SCREENS.loadingScreen)),
    }),
    ...legalFooter(),
    loginButton({ layout: { marginTop: 16 } }),
    vendorSignUpButton(),
    emptyRow(),
  ],
});
