import type { TextStyle, ViewStyle } from 'react-native';
import { inWeight } from '../../platform/font-weight';
import { handleFontSize } from '../branding/fonts';
import { getShadowStyles } from '../branding/styles';
import { backgroundStyles as backgroundKinds, borderStyles as borderKinds } from '../constants';
import type { Attributes, NodeLayout } from '../types';

/** How the attributes that all built-in objects share become styles of the toolkit. */

const DEFAULT_FONT_SIZE = 14;

export type BorderStyles = ViewStyle & { borderWidth: number };

export function borderStyles(attributes: Attributes): BorderStyles {
  const { borderStyle, borderWidth, borderColor } = attributes;
  return {
    borderWidth: borderStyle === borderKinds.NONE ? 0 : borderWidth || 0,
    borderColor,
    borderRadius: getBorderRadius(attributes),
  };
}

/** The corner radius of the border, or of what it encloses. */
export function getBorderRadius(attributes: Attributes, inner = false): number {
  const { borderRadius = 0, borderStyle, borderWidth } = attributes;
  const border = inner && borderStyle !== borderKinds.NONE ? borderWidth || 0 : 0;
  return Math.max(0, (borderRadius || 0) - border);
}

/** How far beyond half its width a border reaches out of the object's box. */
export function getBorderOffset({ borderPosition, borderWidth = 0 }: Attributes): number {
  if (borderPosition === 'inside') return -borderWidth / 2;
  return borderPosition === 'outside' ? borderWidth / 2 : 0;
}

export const shadowStyles = ({ shadow }: Attributes): ViewStyle => getShadowStyles(shadow) ?? {};

export function backgroundStyles({ backgroundStyle, backgroundColor }: Attributes): ViewStyle {
  return backgroundStyle === backgroundKinds.COLOR && backgroundColor ? { backgroundColor } : {};
}

export function textStyles(attributes: Attributes): TextStyle {
  const { fontSize, color, fontFamily, fontWeight, fontStyle, textAlignment } = attributes;
  return {
    fontSize: handleFontSize(fontSize) || DEFAULT_FONT_SIZE,
    color: color ?? '#000',
    ...(fontFamily && { fontFamily }),
    ...(fontWeight && inWeight(fontFamily, fontWeight)),
    ...(fontStyle && { fontStyle }),
    ...(textAlignment && { textAlign: textAlignment }),
  };
}

export const getOpacity = ({ opacity }: Attributes): ViewStyle =>
  opacity === undefined || opacity === null ? {} : { opacity };

/** An object's paddings belong to its content, the rest of its layout to its box. */
export function splitLayout({
  paddingTop,
  paddingLeft,
  paddingRight,
  paddingBottom,
  ...box
}: NodeLayout = {}): { box: ViewStyle; paddings: ViewStyle } {
  return {
    box: box as ViewStyle,
    paddings: { paddingTop, paddingLeft, paddingRight, paddingBottom },
  };
}
