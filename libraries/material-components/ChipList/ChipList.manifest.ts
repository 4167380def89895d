import type { ChildDeclaration, LibraryComponentManifest } from '../../../runtime/types';
import {
  actions,
  booleans,
  child,
  colors,
  icons,
  images,
  lists,
  numbers,
  perRecordOf,
  texts,
} from '../../declare';
import { toggle } from '../IconToggle/IconToggle.manifest';
import { listEmptyState } from '../list/list.manifest';

export const chipList: LibraryComponentManifest = {
  displayName: 'Chip List',
  props: [
    ...lists('imageList'),
    ...perRecordOf('imageList', actions('clickActions')),
    ...numbers('imageSpacing'),
  ],
  childComponents: [
    ...perRecordOf<ChildDeclaration>('imageList', [
      child('text', 'Text', [...texts('title'), ...colors('textColor')]),
      child('image', 'Image', [
        ...images('image'),
        ...numbers('imageRounding'),
        ...booleans('enabled'),
      ]),
      child('rightIcon', 'Right Icon', [
        ...booleans('enabled'),
        ...texts('iconType', 'label'),
        ...icons('icon'),
        ...colors('color'),
        ...actions('onPress'),
        ...toggle(),
      ]),
      child('chipStyles', 'Chip Styles', [
        ...numbers('chipSize', 'borderWidth', 'rounding'),
        ...colors('backgroundColor', 'borderColor'),
        ...booleans('border', 'shadow'),
      ]),
    ]),
    listEmptyState(),
  ],
};
