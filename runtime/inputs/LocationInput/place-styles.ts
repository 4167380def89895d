import type { TextStyle, ViewStyle } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { contrastWithBackground } from '../../branding/colors';
import { backgroundStyles, borderStyles, textStyles } from '../../components/object-styles';
import type { Attributes } from '../../types';
import { getRGBA, parseColor } from '../../values/color-space';
import creditOnDark from './credit-on-dark.png';
import creditOnLight from './credit-on-light.png';

const LINE_HEIGHT = 1.25;
const FOOTER_HEIGHT = 30;
/** What stands in place of suggestions: a refusal, or that there are none. */
export const NOTICE_HEIGHT = 80;

/** The measures and colours that the field and its list take from the object's attributes. */
export function getPlaceStyles(attributes: Attributes) {
  const { padding = 0, borderWidth = 0, errorColor, placeholderColor = '#a9a9a9' } = attributes;
  const text = textStyles(attributes);
  const fontSize = text.fontSize ?? 0;
  const iconSize = 1.5 * fontSize;
  const border = borderStyles(attributes);
  const background = backgroundStyles(attributes).backgroundColor ?? 'white';
  const isDark = contrastWithBackground(attributes.backgroundColor) === '#fff';
  const isIOS = platformName() === 'ios';

  return {
    iconSize,
    placeholderColor,
    iconColor: fade(text.color, 0.3),
    secondaryColor: fade(text.color, 0.7),
    credit: isDark ? creditOnDark : creditOnLight,
    rowHeight: iconSize + 3 * padding + borderWidth,

    fieldText: {
      ...text,
      flex: 1,
      minWidth: 0,
      lineHeight: LINE_HEIGHT * fontSize,
      paddingVertical: isIOS ? 0 : padding - borderWidth,
      ...(isIOS && { maxHeight: LINE_HEIGHT * fontSize }),
      outlineStyle: 'solid',
      outlineWidth: 0,
      ...(platformName() === 'web' && { textOverflow: 'ellipsis' }),
    } as TextStyle,
    rowText: {
      ...textStyles({ ...attributes, fontWeight: '500' }),
      flex: 1,
      paddingLeft: 10,
    } as TextStyle,
    notice: { ...text, textAlign: 'center', color: errorColor ?? text.color } as TextStyle,

    list: { ...border, backgroundColor: background, overflow: 'hidden', marginTop: 4 } as ViewStyle,
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: padding,
      paddingVertical: 1.5 * padding,
    } as ViewStyle,
    separator: {
      height: border.borderWidth,
      marginLeft: 40,
      backgroundColor: border.borderColor,
    } as ViewStyle,
    footer: {
      height: FOOTER_HEIGHT,
      paddingRight: padding,
      alignItems: 'flex-end',
      justifyContent: 'center',
    } as ViewStyle,
  };
}

export type PlaceStyles = ReturnType<typeof getPlaceStyles>;

/** Phones get a list of a fixed height, browsers one that is as high as its rows. */
export function getListHeight(
  { rowHeight }: Pick<PlaceStyles, 'rowHeight'>,
  { hasText, placeCount }: { hasText: boolean; placeCount?: number },
): ViewStyle {
  if (platformName() === 'web') return {};
  const minHeight = FOOTER_HEIGHT + rowHeight;
  if (!hasText || placeCount === undefined) return { minHeight, height: minHeight };
  return { minHeight, height: minHeight + (placeCount * rowHeight || NOTICE_HEIGHT) };
}

function fade(color: unknown, a: number): string {
  const parsed = parseColor(String(color));
  return parsed ? getRGBA({ ...parsed, a }) : String(color);
}
