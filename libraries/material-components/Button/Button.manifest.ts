/*
 * Declares the button's settings under the names that `ButtonLook` and the component read, so a
 * renamed prop has to change in both places.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
import {
  actions,
  bodyFont,
  booleans,
  colors,
  icons,
  numbers,
  styledText,
  texts,
} from '../../declare';

export const button: LibraryComponentManifest = {
  displayName: 'Button',
  resizeY: true,
  props: [
    ...texts('type'),
    styledText('text', { ...bodyFont, fontWeight: '600' }),
    ...icons('icon'),
    ...numbers('sizing', 'borderRadius'),
    ...colors('primaryColor', 'contrastColor'),
    ...booleans('shadow', 'upperCase'),
    ...actions('action'),
  ],
};
