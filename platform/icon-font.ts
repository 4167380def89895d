import file from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialIcons.ttf';
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json';

/** A browser's build holds only the icons that the app names: see scripts/named-icons.js. */
export const iconFont = { family: 'material', file };

/** The character that draws an icon. Definitions write names with "-" or "_"; the font knows those with "-". */
export function iconGlyph(name: string): string | undefined {
  const key = name.replaceAll('_', '-');
  return Object.hasOwn(glyphs, key)
    ? String.fromCodePoint(glyphs[key as keyof typeof glyphs])
    : undefined;
}
