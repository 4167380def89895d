import type { ImageOverlay } from './horizontal-image-list-item';

/** The largest size of a corner's icon. */
const ICON_LIMIT = 24;

export interface CardSizes {
  picture: { width: number; height: number };
  overlayTitle: number;
  overlaySubtitle: number;
  /** The distance of texts and icons from the edges of the picture. */
  inset: number;
  textInset: number;
  textWidth: number;
  cornerIcon: number;
  /** How many characters the first line of a title takes. */
  overlayLimit: number;
  barLimit: number;
  barTitle: number;
  barSubtitle: number;
  barInset: number;
  barButton: number;
  barButtonsTop: number;
}

/** Every size of a card follows from the size of its picture. */
export function cardSizes(
  size: number,
  shape: number | undefined,
  look: ImageOverlay,
  hasBarBorder: boolean,
): CardSizes {
  const step = (size - 150) / 175;
  const inset = 6 * step + 10;
  const cornerIcon = Math.min(20 * step + 15, ICON_LIMIT);
  const hasIconBesideText = Boolean(look.textPos === 0 ? look.br : look.textPos === 1 && look.tr);
  return {
    picture: { width: size, height: pictureHeight(size, shape) },
    overlayTitle: 6 * step + 12,
    overlaySubtitle: 6 * step + 10,
    inset,
    textInset: 6 * step + 12,
    textWidth: size - 2 * inset - (hasIconBesideText ? cornerIcon : 0),
    cornerIcon,
    overlayLimit: 11 * step + (hasIconBesideText ? 18 : 21),
    barLimit: 11 * step + 21,
    barTitle: 6 * step + 12,
    barSubtitle: 6 * step + 10,
    barInset: hasBarBorder ? inset - 1 : inset,
    barButton: 20 * step + 12,
    barButtonsTop: 8 * step + 12,
  };
}

function pictureHeight(size: number, shape: number | undefined): number {
  if (shape === 0) return size;
  return shape === 1 ? 1.5 * size : (2 * size) / 3;
}

/** The colour behind the texts at 70 %; nothing when it is written in a way that nobody expects. */
export function tintOf(color = ''): string | undefined {
  const digits = /^#?([\da-f]{6})$/i.exec(color)?.[1];
  const channels = digits
    ? [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16))
    : /rgba?.*\((\d{1,3}), ?(\d{1,3}), ?(\d{1,3})/.exec(color)?.slice(1);
  return channels && `rgba(${channels.join(', ')}, .7)`;
}
