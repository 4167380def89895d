/*
 * Declares the properties of `IconToggle`. Those of the switch itself come from `toggle()`, which
 * the manifest of `ImageList` spreads into its icon settings as well; `toggleSize` stays outside.
 */
import type { LibraryComponentManifest, PropDeclaration } from '../../../runtime/types';
import { actions, colors, icons, numbers, storedBoolean } from '../../declare';

/** What an icon takes that can be a switch. */
export const toggle = (): PropDeclaration[] => [
  storedBoolean('input'),
  ...icons('activeIcon', 'inactiveIcon'),
  ...colors('activeColor', 'inactiveColor'),
  ...actions('activeActions', 'inactiveActions', 'clickActions'),
];

export const iconToggle: LibraryComponentManifest = {
  displayName: 'Icon Toggle',
  props: [...toggle(), ...numbers('toggleSize')],
};
