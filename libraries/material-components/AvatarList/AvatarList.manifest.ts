/*
 * Declares the settings of the avatar list in two groups: those that vary by record and those that
 * hold for the whole list.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
import {
  actions,
  booleans,
  child,
  colors,
  images,
  lists,
  numbers,
  perRecordOf,
  texts,
} from '../../declare';
import { listEmptyState } from '../list/list.manifest';

/**
 * Picture, action and caption are wrapped in `perRecordOf`, since the component reads them from
 * each item; `imageChild` stands outside because one frame serves the whole list.
 */
export const avatarList: LibraryComponentManifest = {
  displayName: 'Avatar List',
  props: [
    ...lists('imageList'),
    ...perRecordOf('imageList', [...images('image'), ...actions('avatarClickActions')]),
    ...numbers('imageSpacing'),
  ],
  childComponents: [
    ...perRecordOf('imageList', [
      child('textChild', 'Text', [
        ...booleans('enabled'),
        ...texts('title', 'textAlign'),
        ...numbers('textPos'),
        ...colors('textColor'),
      ]),
    ]),
    child('imageChild', 'Image', [
      ...numbers('imageSize', 'imageRounding', 'borderSize'),
      ...booleans('borderBool', 'background'),
      ...colors('borderColor', 'backgroundColor'),
      ...texts('cropMenu'),
    ]),
    listEmptyState(),
  ],
};
