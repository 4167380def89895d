import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, booleans, child, colors, icons, texts } from '../../declare';

export const tabNavigator: LibraryComponentManifest = {
  displayName: 'Bottom Navigation',
  props: [...texts('activeTab'), ...colors('activeColor', 'inactiveColor', 'backgroundColor')],
  childComponents: [0, 1, 2, 3, 4].map((tab) =>
    child(`tab${tab}`, `Tab ${tab + 1}`, [
      ...icons('icon'),
      ...texts('label', 'name'),
      ...booleans('enabled'),
      ...actions('action'),
    ]),
  ),
};
