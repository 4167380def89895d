/*
 * Makes the two legal screens from plain strings, with one shared layout of arrow, title, date and
 * text.
 */
import { SCREENS } from '../../../app-definition/screen-ids';
import { back, named, run } from '../../../language/actions';
import type { ScreenIdentity } from '../../../language/define';
import { icon } from '../../../language/icons';
import { label } from '../../../language/objects';
import { backRow, pageMargin, pageTitle } from '../../../language/page';
import { screen } from '../../../language/screen';
import { privacyNotice } from './privacy-notice';
import { termsOfUse } from './terms-of-use';

/**
 * The title is the name in the screen's identity, so renaming the screen changes the heading too.
 * Both texts refer to the date at the top, which is fixed here for the two of them: a change to
 * either wording needs a new date, and that shows on both screens.
 */
const legalText = (identity: ScreenIdentity, text: string, backId: string) =>
  screen(identity, {
    body: [
      backRow(icon('keyboard-arrow-left', {}, named(backId, run(back())))),
      pageTitle(identity.name, { layout: { marginTop: 12, ...pageMargin } }),
      label('Last Updated July 13, 2023', {
        fontSize: 14,
        fontWeight: '500',
        layout: { marginTop: 4, ...pageMargin },
      }),
      label(text, { fontSize: 16, fontWeight: '500', layout: { marginTop: 24, ...pageMargin } }),
    ],
  });

export const privacyPolicy = legalText(
  SCREENS.privacyPolicy,
  privacyNotice,
  '0zl9u5suj15ue7a2d1erkhwxr',
);

export const termsAndConditions = legalText(
  SCREENS.termsAndConditions,
  termsOfUse,
  'bdho6iacwu34k1wtcdns2inhz',
);
