import type { ImageSource, ListItem, RunAction, TextStyles } from '../../../runtime/types';
import type { IconSettings } from '../Icon/IconControl';

/** 1, 2, or more for no limit. */
type LineCount = number | string | null;

export interface Line {
  text?: string;
  color?: string;
  styles?: TextStyles<'text'>;
}

/** One record with what its row shows. */
export interface SimpleListItem extends ListItem {
  onPress?: RunAction | null;
  firstLine?: Line & { titleLineNum?: LineCount };
  secondLine?: Line & { enabled?: unknown; subtitleLineNum?: LineCount };
  leftSection?: LeftSection;
  rightSection?: RightSection;
}

export interface LeftSection {
  enabled?: unknown;
  /** "icon", "avatar" or "image". */
  type?: string;
  icon?: string;
  label?: string;
  iconColor?: string;
  image?: ImageSource;
  onPress?: RunAction | null;
}

export type RightSection = IconSettings & { iconColor?: string };
