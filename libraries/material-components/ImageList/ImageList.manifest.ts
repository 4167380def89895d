/*
 * Declares what can be set on `ImageList`: the list itself, values for its records, and the
 * header, search bar and empty state around them. Names inside the child components must match the
 * fields that `Cell` reads from an item.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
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
import { listEmptyState, listHeader, searchBar } from '../list/list.manifest';

/**
 * `perRecordOf` appears twice: for an item's direct fields and for its nested settings. The corner
 * icon takes `toggle()` too, since `IconControl` can draw it as a switch.
 */
export const imageList: LibraryComponentManifest = {
  displayName: 'Image List',
  props: [
    ...lists('items'),
    ...numbers('columnCount'),
    ...perRecordOf('items', [...images('image'), ...actions('onPress')]),
  ],
  childComponents: [
    ...perRecordOf('items', [
      child('title', 'Title', [
        ...texts('text', 'subtitle', 'textPosition', 'subtitlePosition', 'backgroundEffect'),
        ...booleans('enabled'),
        ...colors('backgroundColor', 'textColor'),
      ]),
      child('imageStyles', 'Image Styles', [
        ...texts('shape'),
        ...numbers('rounding'),
        ...booleans('shadow'),
      ]),
      child('iconButton', 'Icon', [
        ...booleans('enabled'),
        ...texts('iconType', 'label', 'position'),
        ...icons('icon'),
        ...colors('color'),
        ...actions('onPress'),
        ...toggle(),
      ]),
    ]),
    listHeader(24, 'left'),
    searchBar(),
    listEmptyState(),
  ],
};
