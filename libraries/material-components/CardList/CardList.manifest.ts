/*
 * Declares the settings of the card list. Three helpers describe the parts that a card has more
 * than once, so that both buttons, both icons and the three texts keep the same fields. What
 * belongs to a single card is wrapped in `perRecordOf`; header, search bar and empty state belong
 * to the list.
 */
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

/**
 * The text setting is named "text" because the card reads both `line.text` and `line.styles.text`.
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
 * The border and background fields sit beside the text, since the whole settings object is passed
 * to `frameStyle`.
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
 * The toggle's own fields are spread into the same level, so one settings object serves a plain
 * icon and a toggle alike.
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

export const cardList: LibraryComponentManifest = {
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
      cardText('title', 'Title', 16, '500'),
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
