/*
 * Supplies the parts that the login and sign-up forms share: the head, two fields, the legal
 * footer, the buttons that lead from one form to another, and the message to the administrator.
 * accountHead uses arrowToWelcome, which is declared further down, so it must not be called while
 * this module is still loading.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { settings } from '../../app-definition/settings';
import { go, run } from '../../language/actions';
import { type ButtonSettings, textButton } from '../../language/buttons';
import type { ObjectSource } from '../../language/define';
import type { FormField } from '../../language/forms';
import { LIGHT_GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { centred, label } from '../../language/objects';
import { backRow, pageMargin, pageTitle } from '../../language/page';
import { having, is } from '../../language/values';
import { tell } from '../shared/messages';
import { every } from '../shared/records';

const { users } = FIELDS;

/** The arrow and the heading over the forms for logging in and signing up. */
export const accountHead = (heading: string): ObjectSource[] => [
  backRow(arrowToWelcome()),
  pageTitle(heading, {
    fontSize: 24,
    layout: { marginTop: 12, marginBottom: 20, ...pageMargin },
  }),
];

/**
 * The label is a parameter because the sign-up forms write 'Email*' and the login form 'Email'.
 * Inside, it hides the imported label function.
 */
export const emailField = (label: string): FormField => ({
  fieldId: users.email,
  label,
  placeholder: 'Enter email...',
});

export const passwordField = (label: string): FormField => ({
  fieldId: users.password,
  label,
  placeholder: 'Enter password...',
});

/** The one who approves vendors and watches the market grow. */
export const tellAdministrator = (body: string) =>
  tell({
    audience: every(TABLES.users).where(
      having(users.email, is.equalTo(settings.administratorEmail)),
    ),
    body: [body],
    opens: SCREENS.loadingScreen,
    isNotice: true,
  });

/**
 * Spread first wherever a label adds a tap or a layout, so that all three labels of the footer
 * look alike.
 */
const smallPrint = { fontSize: 12, color: LIGHT_GREY };

export const legalFooter = (): ObjectSource[] => [
  centred(label('By registering you agree to', smallPrint), { marginTop: 24 }),
  centred([
    label('Terms & Conditions', { ...smallPrint, onTap: run(go(SCREENS.termsAndConditions)) }),
    label('Privacy Policy', {
      ...smallPrint,
      layout: { marginLeft: 12 },
      onTap: run(go(SCREENS.privacyPolicy)),
    }),
  ]),
];

/** Opens "Welcome" anew, whatever screen led here. */
const arrowToWelcome = () => icon('keyboard-arrow-left', { size: 30 }, run(go(SCREENS.welcome)));

/**
 * The icon is left out of the type because the settings are spread after it: one passed in would
 * replace 'person'. Inside, `settings` is this parameter, not the imported app settings.
 */
export const consumerSignUpButton = (settings: Omit<ButtonSettings, 'icon'> = {}) =>
  textButton('consumer Sign Up', { icon: 'person', ...settings }, run(go(SCREENS.signUp)));

export const loginButton = (settings: ButtonSettings = {}) =>
  textButton('Log In', settings, run(go(SCREENS.login)));
