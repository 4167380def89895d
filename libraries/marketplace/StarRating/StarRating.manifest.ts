import type { LibraryComponentManifest } from '../../../runtime/types';
import { booleans, colors, icons, numbers, texts } from '../../declare';

export const starRating: LibraryComponentManifest = {
  displayName: 'Rating',
  props: [
    ...booleans('editable'),
    ...numbers('rating', 'numberOfStars', 'starSize'),
    { name: 'ratingEditable', type: 'number', role: 'autosaveInput' },
    ...texts('iconType'),
    ...icons('setIcon', 'unsetIcon'),
    ...colors('activeColor', 'inactiveColor'),
    {
      name: 'action',
      type: 'action',
      arguments: [{ type: 'number', displayName: 'New Rating' }],
    },
  ],
};
