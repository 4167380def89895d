import type { AutosaveInput, ImageSource, ListItem, RunAction } from '../../../runtime/types';

export type Corner = 'tl' | 'tr' | 'br' | 'bl';
/** Icons with a "2" show while the overlay's texts are off. */
type Variant = '' | '2';

/** The six icons in the corners of a picture: their switches, names, colours and actions. */
type CornerSettings = { [Name in `${Corner}${Variant}`]?: unknown } & {
  [Name in `${Corner}${'Icon' | 'IconColor'}${Variant}`]?: string;
} & { [Name in `${Corner}IconActions${Variant}`]?: RunAction | null };

export interface CornerIcon {
  isOn: boolean;
  icon?: string;
  color?: string;
  action?: RunAction | null;
}

export interface ImageOverlay extends CornerSettings {
  enabled?: unknown;
  title?: string;
  subtitle?: string;
  textSwitch?: unknown;
  /** 0 for the lower edge of the picture, else the upper one. */
  textPos?: number;
  subtitlePosition?: 'column' | 'column-reverse' | 'row' | 'row-reverse';
  textColor?: string;
  backgroundColor?: string;
  /** 1 lays a tint behind the texts. */
  backgroundEffect?: number;
}

/** The look of a corner's icon comes from the first picture, its action from each one. */
export function cornerIcon(
  look: ImageOverlay,
  overlay: ImageOverlay | undefined,
  corner: Corner,
): CornerIcon {
  const variant: Variant = look.textSwitch || corner === 'tr' || corner === 'br' ? '' : '2';
  return {
    isOn: Boolean(look.enabled && look[`${corner}${variant}`]),
    icon: look[`${corner}Icon${variant}`],
    color: look[`${corner}IconColor${variant}`],
    action: overlay?.[`${corner}IconActions${variant}`],
  };
}

/** One control of the button row; its settings end in "L" or "R". */
export interface SideSettings {
  /** "button", "toggle", or another value for an icon. */
  buttonType?: string;
  buttonText?: string;
  buttonTextColor?: string;
  buttonBackground?: unknown;
  buttonBackgroundColor?: string;
  buttonBorder?: unknown;
  buttonBorderColor?: string;
  buttonBorderWidth?: number;
  buttonRounding?: number;
  buttonAction?: RunAction | null;
  icon?: string;
  iconColor?: string;
  input?: AutosaveInput<boolean>;
  activeIcon?: string;
  activeColor?: string;
  inactiveIcon?: string;
  inactiveColor?: string;
  activeActions?: RunAction | null;
  inactiveActions?: RunAction | null;
}

type Side = 'L' | 'R';

export type BottomBarButtons = {
  [Name in keyof SideSettings as `${Name}${Side}`]?: SideSettings[Name];
} & {
  enabled?: unknown;
  leftButton?: unknown;
  rightButton?: unknown;
};

export const sideSettings = (buttons: BottomBarButtons, side: Side): SideSettings =>
  Object.fromEntries(
    Object.entries(buttons)
      .filter(([name]) => name.endsWith(side))
      .map(([name, value]) => [name.slice(0, -1), value]),
  );

export interface BottomBarText {
  enabled?: unknown;
  bbTitle?: string;
  bbSubtitle?: string;
  bbSubtitlePos?: ImageOverlay['subtitlePosition'];
  bbTextColor?: string;
}

export interface HorizontalImageListItem extends ListItem {
  image?: ImageSource;
  clickActions?: RunAction | null;
  imageOverlay?: ImageOverlay;
  bottomBarText?: BottomBarText;
  bottomBarButtons?: BottomBarButtons;
}
