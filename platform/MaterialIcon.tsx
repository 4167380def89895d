/*
 * Draws icons as text: `iconGlyph` turns a name into a character of the icon font, which screen
 * readers skip.
 */
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { iconFont, iconGlyph } from './icon-font';

export function hasIcon(name: string): boolean {
  return iconGlyph(name) !== undefined;
}

/** A Material icon by its name; an unknown name draws nothing. */
export function MaterialIcon({
  name,
  size = 24,
  color,
  style,
}: {
  name: string;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}) {
  const glyph = iconGlyph(name);
  if (!glyph) return null;
  return (
    <Text
      selectable={false}
      allowFontScaling={false}
      accessible={false}
      aria-hidden
      style={[{ fontSize: size, color }, style, { fontFamily: iconFont.family, ...UPRIGHT }]}
    >
      {glyph}
    </Text>
  );
}

/**
 * Spread after the caller's style, so that a bold or italic one cannot change how the glyph is
 * drawn.
 */
const UPRIGHT = { fontWeight: 'normal', fontStyle: 'normal' } as const;
