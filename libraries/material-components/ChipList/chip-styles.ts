import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

export interface ChipFrame {
  chipSize?: number;
  backgroundColor?: string;
  border?: unknown;
  borderColor?: string;
  borderWidth?: number;
  rounding?: number;
  shadow?: unknown;
}

interface ChipParts {
  spacing: number;
  /** Nothing while chips have no pictures. */
  pictureRounding?: number;
  hasRightIcon: boolean;
  text?: TextStyle;
}

export interface ChipStyles {
  container: ViewStyle;
  background: ViewStyle;
  chipTouch: ViewStyle;
  chip: ViewStyle;
  /** Nothing while chips have no pictures. */
  image?: ImageStyle;
  text: TextStyle;
  hasRightIcon: boolean;
}

const ROW: ViewStyle = { flexDirection: 'row', alignItems: 'center' };

/** Every size of a chip follows from the chip's own. */
export function chipStyles(
  {
    chipSize = 32,
    backgroundColor,
    border,
    borderColor,
    borderWidth = 0,
    rounding,
    shadow,
  }: ChipFrame = {},
  { spacing, pictureRounding, hasRightIcon, text }: ChipParts,
): ChipStyles {
  const step = (chipSize - 24) / 36;
  const hasPicture = pictureRounding !== undefined;
  const pictureSide = 14 * step + 18;
  const end = 10 * step + 10;
  return {
    container: { paddingHorizontal: spacing / 2, paddingVertical: 10 },
    background: {
      ...ROW,
      justifyContent: 'center',
      minWidth: 60,
      height: chipSize + (border ? borderWidth : 0),
      backgroundColor,
      borderRadius: rounding,
      ...(border ? { borderWidth, borderColor } : null),
      ...(shadow ? { boxShadow: '0px 2px 3.84px rgba(0, 0, 0, 0.25)' } : null),
    },
    chipTouch: { ...ROW, paddingRight: hasRightIcon ? 0 : end },
    chip: { ...ROW, paddingLeft: hasPicture ? 4 : end, paddingRight: hasRightIcon ? 4 : 0 },
    image: hasPicture
      ? { width: pictureSide, height: pictureSide, borderRadius: pictureRounding }
      : undefined,
    text: {
      fontSize: 6 * step + 12,
      paddingLeft: hasPicture ? 8 : 0,
      paddingRight: hasRightIcon ? 8 : 0,
      ...text,
    },
    hasRightIcon,
  };
}
