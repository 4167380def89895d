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
  storedBoolean,
  texts,
} from '../../declare';
import { listEmptyState } from '../list/list.manifest';

/** The six icons in the corners of a picture; the last two take the place of its text. */
const cornerIcons = [
  ['tl', ''],
  ['tr', ''],
  ['br', ''],
  ['bl', ''],
  ['tl', '2'],
  ['bl', '2'],
].flatMap(([corner, second]) => [
  ...booleans(corner + second),
  ...icons(`${corner}Icon${second}`),
  ...colors(`${corner}IconColor${second}`),
  ...actions(`${corner}IconActions${second}`),
]);

const bottomBarButton = (side: 'L' | 'R') => [
  ...booleans(side === 'L' ? 'leftButton' : 'rightButton'),
  ...texts(`buttonType${side}`, `buttonText${side}`),
  ...booleans(`buttonBackground${side}`, `buttonBorder${side}`),
  ...colors(
    `buttonTextColor${side}`,
    `buttonBackgroundColor${side}`,
    `buttonBorderColor${side}`,
    `iconColor${side}`,
    `activeColor${side}`,
    `inactiveColor${side}`,
  ),
  ...numbers(`buttonBorderWidth${side}`, `buttonRounding${side}`),
  ...icons(`icon${side}`, `activeIcon${side}`, `inactiveIcon${side}`),
  storedBoolean(`input${side}`),
  ...actions(`buttonAction${side}`, `activeActions${side}`, `inactiveActions${side}`),
];

export const horizontalImageList: LibraryComponentManifest = {
  displayName: 'Horizontal Image List',
  props: [
    ...lists('imageList'),
    ...perRecordOf('imageList', [...images('image'), ...actions('clickActions')]),
    ...numbers('imageSpacing'),
  ],
  childComponents: [
    ...perRecordOf('imageList', [
      child('imageOverlay', 'Image Overlay', [
        ...booleans('enabled', 'textSwitch'),
        ...texts('title', 'subtitle', 'subtitlePosition'),
        ...numbers('textPos', 'backgroundEffect'),
        ...colors('textColor', 'backgroundColor'),
        ...cornerIcons,
      ]),
      child('bottomBarText', 'Bottom Bar Text', [
        ...booleans('enabled'),
        ...texts('bbTitle', 'bbSubtitle', 'bbSubtitlePos'),
        ...colors('bbTextColor'),
      ]),
      child('bottomBarButtons', 'Bottom Bar Buttons', [
        ...booleans('enabled'),
        ...bottomBarButton('L'),
        ...bottomBarButton('R'),
      ]),
    ]),
    child('imageChild', 'Image', [
      ...numbers('imageSize', 'imageRounding', 'shape'),
      ...booleans('shadow'),
    ]),
    child('bottomBarStyle', 'Bottom Bar Style', [
      ...booleans('enabled', 'bbBackground', 'bbBorder', 'bbShadow'),
      ...colors('bbBackgroundColor', 'bbBorderColor'),
    ]),
    listEmptyState(),
  ],
};
