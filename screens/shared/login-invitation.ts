import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { card, centred, columnSpacer, label } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import { borderStyles } from '../../runtime/constants';
import { loginOrSignUpButton } from './account-buttons';
import { tabBar } from './tab-bar';

/** Says what an account is good for, and leads to one. */
const invitation = (words: string): ObjectSource[] => [
  centred(
    label(words, {
      fontWeight: '600',
      textAlignment: 'center',
      // On every phone the lines break at the same words.
      layout: { minWidth: 288, maxWidth: 288 },
    }),
  ),
  centred(loginOrSignUpButton({ height: 36, layout: { minWidth: 246 } }), { marginTop: 24 }),
];

/** A tab of which guests see no more than the way in. */
export const invitingTab = (identity: ScreenIdentity, tab: 2 | 3, words: string) =>
  screen(identity, {
    tabs: tabBar('guest', tab),
    body: [columnSpacer(), ...invitation(words), columnSpacer()],
  });

/** The same at the foot of what guests do see. */
export const invitingCard = (words: string): ObjectSource =>
  card(invitation(words), {
    backgroundColor: '#e0e0e0',
    borderStyle: borderStyles.NONE,
    borderRadius: 50,
    shadow: { enabled: false },
    layout: {
      marginTop: 24,
      marginBottom: 24,
      ...pageMargin,
      paddingTop: 36,
      paddingBottom: 36,
      paddingLeft: 0,
      paddingRight: 0,
    },
  });
