import type { LeftSection, SimpleListItem } from './simple-list-item';

/** The distance of everything in a row from the edges of the list. */
export const SIDE = 16;

/** The room beside the texts: that of a leading section by its type, and that of a trailing icon. */
const LEADING: Record<string, number> = { icon: 56, avatar: 56, image: 72 };
const TRAILING = 36;

/** The width and height of a leading picture. */
export const PICTURE_SIZE: Record<string, number> = { avatar: 40, image: 56 };

/** A trailing icon has the middle of this height, also where the row is higher. */
export const TRAILING_HEIGHT = 72;

export interface RowLayout {
  paddingLeft: number;
  paddingRight: number;
  minHeight: number;
  /** The width that is left for the texts. */
  textWidth: number;
  firstLineCount: number;
  secondLineCount: number;
  /** Rows of many lines have their sections at the top instead of in the middle. */
  isTopAligned: boolean;
  pictureTop: number;
}

export function rowLayout(item: SimpleListItem, fullWidth: number): RowLayout {
  const { firstLine, secondLine, leftSection, rightSection } = item;
  const firstLineCount = Number(firstLine?.titleLineNum ?? 0);
  const secondLineCount = Number(secondLine?.subtitleLineNum ?? 0);
  const hasManyLines = firstLineCount > 2 || secondLineCount > 2;

  const { type = '' } = leftSection ?? {};
  const leading = leftSection?.enabled ? (LEADING[type] ?? LEADING.icon) : 0;
  const trailing = rightSection?.enabled ? TRAILING : 0;
  const pictureTop = hasManyLines ? 18 : type === 'image' ? 8 : 16;

  return {
    paddingLeft: SIDE + leading,
    paddingRight: SIDE + trailing,
    minHeight: Math.max(
      leftSection?.enabled ? leadingHeight(type, pictureTop) : 0,
      rightSection?.enabled && rightSection.iconType !== 'toggle' ? TRAILING_HEIGHT : 0,
    ),
    textWidth: fullWidth - leading - trailing - 2 * SIDE,
    firstLineCount,
    secondLineCount,
    isTopAligned: hasManyLines && firstLineCount > 0 && secondLineCount > 0,
    pictureTop,
  };
}

const leadingHeight = (type: string, pictureTop: number) =>
  type in PICTURE_SIZE ? pictureTop + PICTURE_SIZE[type] + 8 : 56;

/** Where the divider under a row begins; nothing where there is none. */
export function dividerInset(
  leftSection: LeftSection | undefined,
  dividerType: string | undefined,
): number | undefined {
  if (!dividerType || dividerType === 'none') return undefined;
  if (dividerType !== 'inset') return 0;
  if (!leftSection?.enabled) return SIDE;
  const leading = LEADING[leftSection.type ?? ''];
  return leading ? SIDE + leading : 0;
}
