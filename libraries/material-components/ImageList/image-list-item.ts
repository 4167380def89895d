import type { ImageSource, ListItem, RunAction, TextStyles } from '../../../runtime/types';
import type { IconSettings } from '../Icon/IconControl';

export interface Title {
  text?: string;
  subtitle?: string;
  enabled?: unknown;
  textPosition?: string;
  subtitlePosition?: string;
  backgroundEffect?: string;
  backgroundColor?: string;
  textColor?: string;
  styles?: TextStyles<'text' | 'subtitle'>;
}

interface ImageStyles {
  /** "square", "portrait" or "landscape". */
  shape?: string;
  rounding?: number;
  shadow?: unknown;
}

export type CornerIcon = IconSettings & { color?: string; position?: string };

/** One record with its picture and what lies over it. */
export interface ImageListItem extends ListItem {
  image?: ImageSource;
  onPress?: RunAction | null;
  title?: Title;
  /** A text that only the search reads. */
  subtitle?: { text?: string };
  imageStyles?: ImageStyles;
  iconButton?: CornerIcon;
}
