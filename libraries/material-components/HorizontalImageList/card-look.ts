import type { TextStyles } from '../../../runtime/types';
import type { CardSizes } from './card-sizes';
import type { BottomBarText, ImageOverlay } from './horizontal-image-list-item';

export interface BarStyle {
  enabled?: unknown;
  bbBackground?: unknown;
  bbBackgroundColor?: string;
  bbBorder?: unknown;
  bbBorderColor?: string;
  bbShadow?: unknown;
}

/** What all cards of a list have in common. */
export interface CardLook {
  sizes: CardSizes;
  spacing: number;
  rounding: number;
  hasPictureShadow: boolean;
  overlay: ImageOverlay;
  bar: BarStyle;
  barText: BottomBarText;
  fontFamily?: string;
  /** Text styles of the screen's author, instead of the colours of the first card. */
  ownStyles?: TextStyles<'title' | 'subtitle' | 'bbTitle' | 'bbSubtitle'>;
}
