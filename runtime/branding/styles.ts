import type { TextStyle, ViewStyle } from 'react-native';
import { platformName } from '../../platform/platform-name';
import type { Attributes, Branding, PropDeclaration } from '../types';
import { isMap } from '../values/maps';
import { isColorToken, normalizeColor } from './colors';
import { handleFontSize, normalizeFontFamily, translateFontWeight } from './fonts';

/**
 * Replaces the colour and font tokens in an object's attributes, nested ones included, in place: from
 * its first drawing on, the definition holds what the toolkit can draw. Lists are left as they are.
 */
export function normalizeAttributes(attributes: Attributes, branding?: Branding): Attributes {
  if (!branding) return attributes;

  for (const key of Object.keys(attributes)) {
    const value = attributes[key];
    if (isMap(value)) normalizeAttributes(value, branding);
    else attributes[key] = normalizeAttribute(key, value, attributes, branding);
  }
  // Android draws weights through the family's name, which needed the weight until here.
  if (platformName() === 'android') delete attributes.fontWeight;
  return attributes;
}

function normalizeAttribute(
  key: string,
  value: unknown,
  attributes: Attributes,
  branding: Branding,
): unknown {
  const { fontWeight, fontFamily } = attributes;
  if (isColorToken(value)) return normalizeColor(value, branding, attributes);
  if (value === '@heading' || value === '@body' || (key === 'fontFamily' && value === 'system')) {
    return normalizeFontFamily(value, branding, { fontWeight });
  }
  if (key === 'fontWeight') return translateFontWeight(fontWeight, fontFamily, branding);
  return value;
}

/**
 * The text style of one property of a library component: its manifest's template with the object's
 * overrides. A key that the template lacks takes no override.
 */
export function normalizeStyles(
  prop: Pick<PropDeclaration, 'name' | 'styles'>,
  attributes: Attributes,
  branding?: Branding,
): TextStyle {
  const template: Attributes = prop.styles ?? {};
  const override: Attributes | undefined = attributes.styles?.[prop.name];
  const { fontFamily, fontWeight } = override ?? template;
  const style: Attributes = {};

  for (const key of Object.keys(template)) {
    const value = override?.[key] || attributes[key] || template[key];
    switch (key) {
      case 'fontFamily':
        style.fontFamily = normalizeFontFamily(value, branding, {
          fontWeight: translateFontWeight(fontWeight, value, branding),
        });
        break;
      case 'fontWeight':
        style.fontWeight =
          platformName() === 'android' ? null : translateFontWeight(value, fontFamily, branding);
        break;
      case 'fontSize':
        style.fontSize = handleFontSize(value);
        break;
      case 'color':
        style.color = normalizeColor(value, branding, prop as Attributes, attributes);
        break;
      case 'textAlignment':
        style.textAlign = value;
        break;
      default:
        style[key] = value;
    }
  }
  return style as TextStyle;
}

interface Shadow {
  enabled?: boolean;
  color?: string;
  x?: number;
  y?: number;
  size?: number;
}

export function getShadowStyles(shadow?: Shadow | null): ViewStyle | null {
  if (!shadow?.enabled) return null;
  return {
    shadowColor: shadow.color,
    shadowOffset: { width: shadow.x || 0, height: shadow.y || 0 },
    shadowOpacity: 1,
    shadowRadius: shadow.size || 0,
  };
}
