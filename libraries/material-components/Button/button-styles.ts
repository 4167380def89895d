/*
 * Derives the styles of a button's box, icon and label from its settings. A known `sizing` fixes
 * icon, gap and font size; without one, margins do the spacing and defaults of 20 and 14 apply.
 * Icon and label share one colour.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import type { HostProps, TextStyles } from '../../../runtime/types';
import { fade, saturation } from '../../parts/colors';

export interface ButtonLook extends Pick<HostProps, '_fonts' | '_height'> {
  /** Anything but "outlined" and "contained" draws the label alone. */
  type?: string;
  text?: string;
  icon?: string | null;
  /** One of the names in `SIZES`; without one the box decides. */
  sizing?: string;
  primaryColor?: string;
  contrastColor?: string;
  borderRadius?: number;
  shadow?: boolean;
  upperCase?: boolean;
  styles?: TextStyles<'text'>;
  /** Laid over the style of the box. */
  container?: ViewStyle;
}

const SIZES: Record<string, { icon: number; gap: number; label: number }> = {
  gigantic: { icon: 48, gap: 16, label: 32 },
  extraLarge: { icon: 32, gap: 12, label: 24 },
  large: { icon: 24, gap: 8, label: 18 },
  medium: { icon: 20, gap: 6, label: 14 },
  small: { icon: 18, gap: 4, label: 12 },
  extraSmall: { icon: 16, gap: 2, label: 10 },
};

const RAISED: ViewStyle = { boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.28)' };

interface ButtonStyles {
  box: ViewStyle;
  icon: { size: number; color: string; marginLeft: number };
  label: TextStyle;
}

export function buttonStyles({
  type = 'text',
  text = '',
  icon,
  sizing = '',
  primaryColor = '#6200ee',
  contrastColor = '#fff',
  borderRadius = 2,
  shadow,
  upperCase,
  styles,
  container,
  _fonts,
  _height,
}: ButtonLook): ButtonStyles {
  // `hasOwn` keeps inherited names such as "constructor" from passing as sizes. An unknown name
  // acts like no name.
  const size = Object.hasOwn(SIZES, sizing) ? SIZES[sizing] : undefined;
  const color = type === 'contained' && contrastColor ? contrastColor : primaryColor;
  // Moves 8 points of padding into margins. The left edge still comes to 16, as 8 of padding plus
  // the icon's margin of 8; the right comes to 13, as 8 plus the label's 5.
  const iconSpace = icon && !size ? 8 : 0;

  // Later spreads win: `container` can replace background, border and padding, but the height is
  // set after it. A given `_height` is exact, otherwise the box may grow from 36.
  const box: ViewStyle = {
    ...(size
      ? { paddingHorizontal: 2, gap: icon && text ? size.gap : 0 }
      : // What stands beside an icon has margins of its own.
        { paddingHorizontal: 16 - iconSpace }),
    ...(type === 'contained' && { backgroundColor: primaryColor, borderRadius }),
    ...(type === 'contained' && shadow !== false && RAISED),
    ...(type === 'outlined' && {
      borderWidth: 1,
      borderColor: outline(primaryColor),
      borderRadius,
    }),
    ...container,
    ...(_height === undefined ? { minHeight: 36 } : { height: _height }),
  };

  // Given `styles`, just family and weight are taken from it, and a missing weight overwrites the
  // 600 with undefined. Colour and size stay as computed here.
  const label: TextStyle = {
    color,
    fontSize: size?.label ?? 14,
    fontWeight: '600',
    ...(styles
      ? { fontFamily: styles.text?.fontFamily, fontWeight: styles.text?.fontWeight }
      : { fontFamily: _fonts?.body }),
    marginLeft: iconSpace,
    marginRight: iconSpace && 5,
    ...(upperCase && { textTransform: 'uppercase', letterSpacing: size ? 0.6 : 1 }),
  };

  return { box, icon: { size: size?.icon ?? 20, color, marginLeft: iconSpace }, label };
}

/** Greys need less strength than colours to be seen as a line. */
const outline = (color: string) => fade(color, saturation(color) <= 10 ? 0.23 : 0.5);
