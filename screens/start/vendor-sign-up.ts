/*
 * Creates a vendor's account from a form and ends on the loading screen. The hidden values set the
 * vendor role and approved to false, so the countdown there stays off until approved becomes true;
 * only then does the role lead on to the vendor's home. The message after the submission tells the
 * administrator that someone is waiting.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { askForLocation, askForNotifications, go, run } from '../../language/actions';
import { emptyRow } from '../../language/icons';
import { screen } from '../../language/screen';
import { cuisineOptions, stateOptions } from '../shared/choices';
import { form } from '../shared/records';
import {
  accountHead,
  consumerSignUpButton,
  emailField,
  legalFooter,
  loginButton,
  passwordField,
  tellAdministrator,
} from './account-form';

/**
 * Column ids for the fields and the hidden values. The star in a label is only text and does not
 * make a field required: what sets users.specializes apart is its `required: false`. A new
 * optional field needs that setting as well as a label without a star.
 */
const { users } = FIELDS;

/** A new vendor waits on the loading screen until the administrator has approved the account. */
export const vendorSignUp = screen(SCREENS.vendorSignUp, {
  body: [
    ...accountHead('VENDOR SIGN UP'),
    form({
      reference: 'signup',
      fields: [
        emailField('Email*'),
        {
          fieldId: users.companyName,
          label: 'Food Truck/Stand Name*',
          placeholder: 'Enter name...',
        },
        {
          fieldId: users.contactPhoneNumber,
          label: 'Contact Phone Number*',
          placeholder: 'Enter phone number...',
        },
        { fieldId: users.city, label: 'City*', placeholder: 'Enter city...' },
        {
          fieldId: users.state,
          label: 'State*',
          placeholder: 'Select state...',
          ...stateOptions(),
        },
        {
          fieldId: users.cuisine,
          label: 'Cuisine*',
          placeholder: 'Select cuisine...',
          ...cuisineOptions(),
        },
        {
          fieldId: users.specializes,
          label: 'Specializes in',
          placeholder: 'Enter specific food or beverage...',
          required: false,
        },
        passwordField('Password*'),
        {
          fieldId: users.profileImage,
          label: 'Photo of Truck/Stand or Logo*',
          placeholder: 'Enter profile image...',
        },
      ],
      hidden: { [users.vendor]: true, [users.approved]: false },
      submit: 'SIGN UP',
      after: run(
        // Before the questions: nobody need answer them.
        tellAdministrator('New Vendor Sign Up'),
        askForLocation(),
        askForNotifications(),
        go(SCREENS.loadingScreen),
      ),
    }),
    ...legalFooter(),
    loginButton({ layout: { marginTop: 16 } }),
    consumerSignUpButton(),
    emptyRow(),
  ],
});
