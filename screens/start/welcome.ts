import { SCREENS } from '../../app-definition/screen-ids';
import { transitions } from '../../runtime/constants';
import { go, run } from '../shared/actions';
import { filledButton, outlinedButton, textButton } from '../shared/buttons';
import { centred, label } from '../shared/objects';
import { logo } from '../shared/pictures';
import { screen } from '../shared/screen';

/** The first screen of everybody who is not signed in. */
export const welcome = screen(SCREENS.welcome, {
  body: [
    logo({ layout: { height: 320, marginTop: 48, paddingTop: 258 } }, [
      label('ROVING PLATES', { fontSize: 25, fontWeight: '800', textAlignment: 'center' }),
    ]),
    centred(label('roll with us', { fontSize: 12, color: '#9e9e9e', textAlignment: 'center' })),
    centred(
      filledButton(
        'LOG IN or SIGN UP',
        { shadow: true, height: 44, contrastColor: '@contrast:primaryColor', layout: { flex: 8 } },
        run(go(SCREENS.login)),
      ),
      { marginTop: 56 },
    ),
    centred(
      textButton('explore first', { color: '@text' }, run(go(SCREENS.noAccountHomeListSearch))),
      { marginTop: 12 },
    ),
    outlinedButton(
      'VENDOR Sign up',
      { icon: 'fastfood', layout: { marginTop: 12, marginLeft: 37.5, marginRight: 37.5 } },
      run(go(SCREENS.vendorSignUp, transitions.SLIDE_LEFT)),
    ),
  ],
});
