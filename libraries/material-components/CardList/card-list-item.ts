import type { ViewStyle } from 'react-native';
import type { ImageSource, ListItem, RunAction, TextStyles } from '../../../runtime/types';
import type { IconSettings } from '../Icon/IconControl';

export interface CardText {
  text?: string;
  enabled?: unknown;
  styles?: TextStyles<'text'>;
}

/** The frame that cards and their buttons can have. */
interface Frame {
  background?: unknown;
  backgroundColor?: string;
  border?: unknown;
  borderColor?: string;
  borderSize?: number;
  rounding?: number;
}

export interface Media {
  image?: ImageSource;
  enabled?: unknown;
  /** "top", "middle" (between title and body) or "right" (beside the texts). */
  position?: string;
  /** "square", "portrait" or "landscape". */
  shape?: string;
}

export interface CardButtonSettings extends CardText, Frame {
  onPress?: RunAction | null;
}

type CardIcon = IconSettings & { color?: string };

/** One record with what its card shows. */
export interface CardListItem extends ListItem {
  onPress?: RunAction | null;
  title?: CardText;
  subtitle?: CardText;
  body?: CardText;
  media?: Media;
  cardStyles?: Frame & { shadow?: unknown };
  button1?: CardButtonSettings;
  button2?: CardButtonSettings;
  icon1?: CardIcon;
  icon2?: CardIcon;
}

export const frameStyle = (frame: Frame): ViewStyle => ({
  borderRadius: frame.rounding,
  ...(frame.background ? { backgroundColor: frame.backgroundColor } : null),
  ...(frame.border ? { borderColor: frame.borderColor, borderWidth: frame.borderSize } : null),
});
