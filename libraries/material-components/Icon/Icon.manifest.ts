/*
 * Declares the properties of `Icon` by kind; their names must match the props that the component
 * reads.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, colors, icons, numbers, texts } from '../../declare';

export const icon: LibraryComponentManifest = {
  displayName: 'Icon',
  resizeY: false,
  props: [
    ...icons('iconName'),
    ...texts('label'),
    ...colors('iconColor'),
    ...numbers('iconSize'),
    ...actions('onPress'),
  ],
};
