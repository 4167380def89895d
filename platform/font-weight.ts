import type { TextStyle } from 'react-native';
import { platformName } from './platform-name';

/** Android knows each weight as a family of its own: "Open Sans" at 700 is "OpenSans-700". */
export function nameInWeight(family: string, weight = '400'): string {
  const name = family.replace(/\s/g, '');
  return weight === '400' ? name : `${name}-${weight}`;
}

/** The style of a text in one of its family's weights. A name that has a weight already keeps it. */
export function inWeight(
  family: string | undefined,
  fontWeight: TextStyle['fontWeight'],
): TextStyle {
  if (!family) return { fontWeight };
  if (platformName() !== 'android') return { fontFamily: family, fontWeight };
  const hasWeight = /-\d+$/.test(family);
  return { fontFamily: hasWeight ? family : nameInWeight(family, String(fontWeight)) };
}
