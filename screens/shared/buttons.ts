import type { ObjectSource, Steps } from '../../app-definition/define';
import { SCREENS } from '../../app-definition/screen-ids';
import { transitions } from '../../runtime/constants';
import type { Attributes } from '../../runtime/types';
import { go, run } from './actions';
import { component, MATERIAL, type ObjectSettings } from './objects';

interface ButtonSettings extends Omit<ObjectSettings, 'onTap'> {
  icon?: string;
  color?: string;
  /** The colour of the words on a filled button. */
  contrastColor?: string;
  borderRadius?: number;
  shadow?: boolean;
  /** The font of the words. */
  styles?: { text: Attributes };
  /** Without it the button is as high as its words need. */
  height?: number;
}

const button =
  (type: 'contained' | 'outlined' | 'text') =>
  (
    text: string,
    { color = '@primary', contrastColor = '#fff', icon, ...settings }: ButtonSettings,
    action: Steps,
  ): ObjectSource =>
    component(MATERIAL, 'Button', {
      type,
      text,
      icon: icon ?? null,
      primaryColor: color,
      contrastColor,
      upperCase: true,
      action,
      ...settings,
    });

/** Buttons write their words in capitals, whatever case the source gives them. */
export const filledButton = button('contained');
export const outlinedButton = button('outlined');
export const textButton = button('text');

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

export const consumerSignUpButton = (settings: Omit<ButtonSettings, 'icon'> = {}) =>
  textButton('consumer Sign Up', { icon: 'person', ...settings }, run(go(SCREENS.signUp)));

export const loginButton = (settings: ButtonSettings = {}) =>
  textButton('Log In', settings, run(go(SCREENS.login)));
