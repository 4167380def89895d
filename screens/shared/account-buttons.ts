import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { type ButtonSettings, filledButton, textButton } from '../../language/buttons';
import { transitions } from '../../runtime/constants';

/** The way in for everybody who has no account yet, or is not signed in. */
export const loginOrSignUpButton = (settings: ButtonSettings) =>
  filledButton(
    'LOG IN or SIGN UP',
    { borderRadius: 18, shadow: true, contrastColor: '@contrast:primaryColor', ...settings },
    run(go(SCREENS.login)),
  );

export const vendorSignUpButton = (settings: Omit<ButtonSettings, 'icon' | 'color'> = {}) =>
  textButton(
    'VENDOR SIGN UP',
    { icon: 'fastfood', color: '#000000', borderRadius: 18, ...settings },
    run(go(SCREENS.vendorSignUp, transitions.SLIDE_LEFT)),
  );
