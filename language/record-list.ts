import type { ImageBinding } from '../runtime/types';
import type { ObjectSource, Steps } from './define';
import { DARK_GREY, GREY } from './greys';
import { component, MATERIAL, type ObjectSettings } from './objects';
import { pageMargin } from './page';
import type { Chain } from './sources';
import { bound, type Piece, text } from './values';

interface Line {
  text: Piece[];
  /** More than two let a text be as long as it is. */
  lines?: 1 | 2 | 3;
}

interface SideIcon {
  icon: string;
  /** What a tap does, where the icon's own name does not tell. */
  label?: string;
  color?: string;
  onPress?: Steps;
}

/** An icon that shows and changes a stored truth. */
export interface SideToggle {
  input: Chain;
  activeIcon: string;
  inactiveIcon: string;
  activeActions?: Steps;
  inactiveActions?: Steps;
}

export interface RecordList extends Omit<ObjectSettings, 'onTap'> {
  /** The id or the name of the list's binding. */
  list: string;
  records: Chain;
  firstLine(record: Chain): Line;
  secondLine?(record: Chain): Line;
  /** A round picture, or an icon. */
  left?(record: Chain): ImageBinding | SideIcon;
  right?(record: Chain): SideIcon | SideToggle;
  onPress?: Steps;
  header?: Piece[];
  headerLook?: { fontSize?: number; color?: string };
  hasSearch?: boolean | 'plain';
  /** Without words, an empty list shows nothing. */
  emptyText?: string | Piece[];
  emptyTextSize?: number;
  /** Fetched again while the screen is open. */
  isLive?: boolean;
  /** false lets the rows stand on the screen itself. */
  hasCard?: boolean;
  rounding?: number;
}

/**
 * A white card with one row for each record, fetched in pages. Lines and sides are given the row's
 * record:
 *
 *     recordList({
 *       list: 'spots',
 *       records: own().related(users.scheduledSpots),
 *       firstLine: (spot) => ({ text: [spot.field(scheduledSpots.spotName)] }),
 *       emptyText: 'You have nothing scheduled upcoming',
 *     })
 */
export function recordList({
  list,
  records,
  firstLine,
  secondLine,
  left,
  right,
  onPress,
  header,
  headerLook,
  hasSearch = false,
  emptyText,
  emptyTextSize = 15,
  isLive = false,
  hasCard = true,
  rounding = 30,
  layout,
  ...settings
}: RecordList): ObjectSource {
  const record = records.row(list);
  const first = firstLine(record);
  const second = secondLine?.(record);
  return component(MATERIAL, 'SimpleList', {
    items: bound(records, { id: list, paginate: true, listenForChanges: isLive }),
    ...(onPress && { onPress }),
    firstLine: { text: text(...first.text), titleLineNum: first.lines ?? 3 },
    secondLine: second
      ? { enabled: true, text: text(...second.text), subtitleLineNum: second.lines ?? 3 }
      : { enabled: false },
    leftSection: leftSection(left?.(record)),
    rightSection: rightSection(right?.(record)),
    dividerType: 'inset',
    dividerColor: '#e0e0e0',
    background: {
      enabled: hasCard,
      backgroundColor: '#FFFFFF',
      border: true,
      borderSize: 1,
      borderColor: '#e0e0e0',
      rounding,
      shadow: true,
    },
    listHeader: header
      ? {
          enabled: true,
          header: text(...header),
          // A look of one's own takes the place of the whole look, also of what it does not say.
          ...(headerLook && {
            styles: { header: { fontFamily: '@heading', fontWeight: '600', ...headerLook } },
          }),
        }
      : { enabled: false },
    searchBar: searchBar(hasSearch),
    listEmptyState: emptyState(emptyText, emptyTextSize),
    layout: { ...pageMargin, ...layout },
    ...settings,
  });
}

function leftSection(side?: ImageBinding | SideIcon) {
  if (!side) return { enabled: false };
  if ('imageType' in side) return { enabled: true, type: 'avatar', image: side };
  return { enabled: true, type: 'icon', ...iconOf(side) };
}

function rightSection(side?: SideIcon | SideToggle) {
  if (!side) return { enabled: false };
  if ('icon' in side) return { enabled: true, iconType: 'icon', ...iconOf(side) };
  return {
    enabled: true,
    iconType: 'toggle',
    activeColor: '@primary',
    inactiveColor: '#bbb',
    ...side,
  };
}

const iconOf = ({ icon, label, color = '@text', onPress }: SideIcon) => ({
  icon,
  ...(label && { label }),
  iconColor: color,
  ...(onPress && { onPress }),
});

/** Narrows the loaded rows to those whose lines hold the typed text. */
export function searchBar(look: boolean | 'plain') {
  if (!look) return { enabled: false };
  const words = { enabled: true, placeholderText: 'Search...' };
  if (look === 'plain') {
    return { ...words, customStyles: 'simple', notFoundText: 'No Results', hasIcon: false };
  }
  return {
    ...words,
    customStyles: 'custom',
    notFoundText: 'nothing to see here',
    hasIcon: true,
    icon: 'search',
    iconColor: GREY,
    backgroundColor: '#f5f5f5',
    rounding: 20,
    hasBorder: true,
    borderSize: 1,
    borderColor: '@text',
    inputTextColor: DARK_GREY,
    placeholderTextColor: GREY,
    styles: { notFoundText: { fontSize: 15 } },
  };
}

/** What stands in the place of a list without records: the words, or nothing. */
export const emptyState = (words?: string | Piece[], fontSize = 15) => ({
  title: Array.isArray(words) ? text(...words) : words,
  textTitleDisplay: words ? 'titleOnly' : 'noText',
  emptyStateImageStatus: 'noImage',
  buttonType: 'noButton',
  styles: {
    title: { fontSize, fontFamily: '@body', fontWeight: '500', color: GREY },
  },
});
