import type { ImageSource, ListItem, RunAction } from '../../../runtime/types';
import type { IconSettings } from '../Icon/IconControl';
import type { ChipFrame } from './chip-styles';

export interface ChipListItem extends ListItem {
  clickActions?: RunAction | null;
  text?: { title?: string; textColor?: string };
  image?: { image?: ImageSource; imageRounding?: number; enabled?: unknown };
  rightIcon?: IconSettings & { color?: string };
  chipStyles?: ChipFrame;
}
