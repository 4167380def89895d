/*
 * Builds the start screen from top to bottom: logo with its heading, tagline, then three ways on.
 * These are the shared login or sign-up button, browsing without an account, and vendor sign-up,
 * which slides in from the right-hand screen order given by its transition.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { outlinedButton, textButton } from '../../language/buttons';
import { LIGHT_GREY } from '../../language/greys';
import { centred, columnSpacer, label } from '../../language/objects';
import { screen } from '../../language/screen';
import { transitions } from '../../runtime/constants';
import { loginOrSignUpButton } from '../shared/account-buttons';
import { logo } from './logo';

/**
 * Shared by the login button and the vendor button so that both keep one size. The vendor button
 * spreads it first and adds its icon. In a row 375 wide, the two margins of 37.5 leave 300 for the
 * button.
 */
const wide = {
  height: 44,
  borderRadius: 18,
  layout: { marginTop: 12, marginLeft: 37.5, marginRight: 37.5 },
};

/** The first screen of everybody who is not signed in. */
export const welcome = screen(SCREENS.welcome, {
  body: [
    columnSpacer(),
    logo({ layout: { height: 280, paddingTop: 236 } }, [
      label('ROVING PLATES', {
        isHeading: true,
        fontSize: 25,
        fontWeight: '800',
        textAlignment: 'center',
      }),
    ]),
    centred(label('roll with us', { fontSize: 12, color: LIGHT_GREY, textAlignment: 'center' })),
    columnSpacer(),
    loginOrSignUpButton(wide),
    centred(
      textButton('explore first', { color: '@text' }, run(go(SCREENS.noAccountHomeListSearch))),
      { marginTop: 12 },
    ),
    outlinedButton(
      'VENDOR Sign up',
      { ...wide, icon: 'fastfood' },
      run(go(SCREENS.vendorSignUp, transitions.SLIDE_LEFT)),
    ),
    columnSpacer(),
  ],
});
