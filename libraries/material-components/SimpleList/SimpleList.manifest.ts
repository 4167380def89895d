import type { LibraryComponentManifest } from '../../../runtime/types';
import {
  actions,
  bodyFont,
  booleans,
  child,
  colors,
  icons,
  images,
  lists,
  numbers,
  perRecordOf,
  styledText,
  texts,
} from '../../declare';
import { toggle } from '../IconToggle/IconToggle.manifest';
import { listEmptyState, listHeader, searchBar } from '../list/list.manifest';

export const simpleList: LibraryComponentManifest = {
  displayName: 'Simple List',
  props: [
    ...lists('items'),
    ...perRecordOf('items', actions('onPress')),
    ...texts('dividerType'),
    ...colors('dividerColor'),
  ],
  childComponents: [
    ...perRecordOf('items', [
      child('firstLine', 'Title', [
        styledText('text', { ...bodyFont, color: '#212121' }),
        ...numbers('titleLineNum'),
      ]),
      child('secondLine', 'Subtitle', [
        styledText('text', { ...bodyFont, color: '#757575' }),
        ...booleans('enabled'),
        ...numbers('subtitleLineNum'),
      ]),
      child('leftSection', 'Left Section', [
        ...booleans('enabled'),
        ...texts('type', 'label'),
        ...icons('icon'),
        ...colors('iconColor'),
        ...images('image'),
        ...actions('onPress'),
      ]),
      child('rightSection', 'Right Section', [
        ...booleans('enabled'),
        ...texts('iconType', 'label'),
        ...icons('icon'),
        ...colors('iconColor'),
        ...actions('onPress'),
        ...toggle(),
      ]),
    ]),
    child('background', 'Background', [
      ...booleans('enabled', 'border', 'shadow'),
      ...colors('backgroundColor', 'borderColor'),
      ...numbers('borderSize', 'rounding'),
    ]),
    listHeader(16),
    searchBar(),
    listEmptyState(),
  ],
};
