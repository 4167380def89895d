import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { StyleProp, TextStyle } from 'react-native';

type GlyphName = keyof typeof MaterialIcons.glyphMap;

/** Definitions write names with "-" or "_"; the font knows those with "-". */
const glyphName = (name: string) => name.replaceAll('_', '-');

export function hasIcon(name: string): name is GlyphName {
  return Object.hasOwn(MaterialIcons.glyphMap, glyphName(name));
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
  if (!hasIcon(name)) return null;
  return (
    <MaterialIcons
      name={glyphName(name) as GlyphName}
      size={size}
      color={color}
      style={style}
      accessible={false}
      aria-hidden
    />
  );
}
