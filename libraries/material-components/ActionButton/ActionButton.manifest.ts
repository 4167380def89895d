import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, bodyFont, colors, icons, styledText, texts } from '../../declare';

export const actionButton: LibraryComponentManifest = {
  displayName: 'Action Button',
  props: [
    styledText('text', { ...bodyFont, fontWeight: '600' }),
    ...icons('icon'),
    ...colors('color', 'backgroundColor'),
    ...texts('buttonType', 'resizeMethod'),
    ...actions('action'),
  ],
};
