/*
 * Declares six list components, each around one list prop that holds its records. Declarations
 * passed through `perRecordOf` are tied to that list by its name, and the others belong to the
 * component as a whole. Where a part sits therefore decides whether it can differ from record to
 * record. Small builders produce the parts that repeat within a card or a bottom bar, and the
 * finished manifests are exported together under their component names.
 */
import type { ChildDeclaration, LibraryComponentManifest } from '../../runtime/types';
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
  storedBoolean,
  styledText,
  texts,
} from './declare';
import { listEmptyState, listHeader, searchBar, toggle } from './list-parts';

/**
 * The name given to `perRecordOf` has to be the one declared by `lists`, here `items`. The two
 * text lines and the left and right sections belong to a record, while the background, header,
 * search bar and empty state are declared once for the list. `onPress` occurs on the row and again
 * in both sections; the child's name keeps them apart.
 */
const simpleList: LibraryComponentManifest = {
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

/**
 * The title is made of plain `texts` with a `textColor` prop instead of a `styledText`, so no
 * default font is set here. The image styles sit inside `perRecordOf`, so shape, rounding and
 * shadow can vary by record.
 */
const imageList: LibraryComponentManifest = {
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

/**
 * Spells out the whole default style for a text of a card. The title passes 16 and '600'; the
 * subtitle passes 14 and no weight, so it falls back to '400'. `enabled` lets each text be
 * switched by itself.
 */
const cardText = (name: string, displayName: string, fontSize: number, fontWeight = '400') =>
  child(name, displayName, [
    styledText('text', {
      fontFamily: '@body',
      fontWeight,
      fontSize,
      color: '@text',
      textAlignment: 'left',
    }),
    ...booleans('enabled'),
  ]);

/**
 * Used for both buttons of a card, so a prop added here appears on `button1` and `button2` alike.
 * The weight and colour come after `bodyFont` in the spread and so replace its values.
 */
const cardButton = (name: string, displayName: string) =>
  child(name, displayName, [
    ...booleans('enabled', 'background', 'border'),
    styledText('text', { ...bodyFont, fontWeight: '600', color: '@primary' }),
    ...colors('backgroundColor', 'borderColor'),
    ...numbers('borderSize', 'rounding'),
    ...actions('onPress'),
  ]);

/**
 * Used for both icons of a card. Its colour prop is called `color`, whereas the sections of the
 * simple list use `iconColor`; stored values go by these names, so the two can't be swapped.
 */
const cardIcon = (name: string, displayName: string) =>
  child(name, displayName, [
    ...booleans('enabled'),
    ...texts('iconType', 'label'),
    ...icons('icon'),
    ...colors('color'),
    ...actions('onPress'),
    ...toggle(),
  ]);

/**
 * The card has an `onPress` of its own beside those of its buttons and icons. Everything that
 * makes up a card is per record, its styles included; `columnCount` and `cardLayout` apply to the
 * whole list.
 */
const cardList: LibraryComponentManifest = {
  displayName: 'Card List',
  props: [
    ...lists('items'),
    ...numbers('columnCount'),
    ...texts('cardLayout'),
    ...perRecordOf('items', actions('onPress')),
  ],
  childComponents: [
    listHeader(24, 'left'),
    ...perRecordOf('items', [
      cardText('title', 'Title', 16, '600'),
      cardText('subtitle', 'Subtitle', 14),
      cardText('body', 'Body', 14),
      child('media', 'Media', [
        ...images('image'),
        ...booleans('enabled'),
        ...texts('position', 'shape'),
      ]),
      child('cardStyles', 'Card Styles', [
        ...booleans('background', 'border', 'shadow'),
        ...colors('backgroundColor', 'borderColor'),
        ...numbers('borderSize', 'rounding'),
      ]),
      cardButton('button1', 'Button 1'),
      cardButton('button2', 'Button 2'),
      cardIcon('icon1', 'Icon 1'),
      cardIcon('icon2', 'Icon 2'),
    ]),
    searchBar(),
    listEmptyState(),
  ],
};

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

/**
 * Builds the props of one button in the bottom bar. Both sides are spread into the same child, so
 * the suffix keeps their names apart: 'L' gives `buttonTypeL`, `iconL` and `inputL`. The switch
 * breaks this pattern, being `leftButton` or `rightButton`, and is therefore chosen by a
 * condition. `storedBoolean` returns one declaration and isn't spread.
 */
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

/**
 * The records are in `imageList` here, not `items`, and `perRecordOf` follows that name. The
 * overlay takes in all of `cornerIcons`, whose names are put together from corner and suffix: 'tl'
 * with '2' gives `tl2`, `tlIcon2`, `tlIconColor2` and `tlIconActions2`. Size, rounding and the
 * style of the bottom bar are set once for the list, while the bar's texts and buttons belong to a
 * record.
 */
const horizontalImageList: LibraryComponentManifest = {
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

/**
 * Only the picture, its action and the text vary by record. Size, border and background are in
 * `imageChild`, outside `perRecordOf`, and so are shared by all avatars of the list. The action is
 * named `avatarClickActions`, unlike `clickActions` in the two other lists that use `imageList`.
 */
const avatarList: LibraryComponentManifest = {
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

/**
 * Unlike the avatars, chips carry their styles per record, so size, border and colours can differ
 * within one list. The type argument states that the array holds child declarations instead of
 * leaving it to inference.
 */
const chipList: LibraryComponentManifest = {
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

/**
 * These keys are the component names that end up under the material library in the manifest index,
 * so renaming a constant above is harmless but renaming a key is not.
 */
export const materialLists = {
  SimpleList: simpleList,
  ImageList: imageList,
  CardList: cardList,
  HorizontalImageList: horizontalImageList,
  AvatarList: avatarList,
  ChipList: chipList,
};
