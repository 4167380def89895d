/*
 * Computes the shared measures of an avatar list from its frame settings. The outer side, the
 * picture and the font size derive from `imageSize`, so one number scales the whole avatar.
 */
import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

/** The look that all avatars of a list have in common. */
export interface AvatarFrame {
  imageSize?: number;
  imageRounding?: number;
  borderBool?: unknown;
  borderSize?: number;
  borderColor?: string;
  background?: unknown;
  backgroundColor?: string;
  /** "center" shows the picture smaller and whole in its frame. */
  cropMenu?: string;
}

export interface AvatarStyles {
  view: ViewStyle;
  background: ViewStyle;
  image: ImageStyle;
  text: TextStyle;
}

export function avatarStyles(
  {
    imageSize = 68,
    imageRounding = 0,
    borderBool,
    borderSize = 0,
    borderColor,
    background,
    backgroundColor,
    cropMenu,
  }: AvatarFrame,
  spacing: number,
  text: TextStyle,
): AvatarStyles {
  // React Native draws borders inside the width, so the frame grows by both borders to leave the
  // picture its size: 72 with a border of 2 gives 76.
  const side = imageSize + (borderBool ? 2 * borderSize : 0);
  const isCentred = cropMenu === 'center';
  // A centred picture shrinks within an unchanged frame: 68 - 68 / 3.4 = 48.
  const pictureSide = isCentred ? imageSize - imageSize / 3.4 : imageSize;
  // A border of 2 turns a rounding of 38 into 36 for the picture. A negative result falls back to
  // the full rounding below.
  const innerRounding = imageRounding - borderSize;
  return {
    view: { paddingLeft: spacing, paddingVertical: 3 },
    background: {
      width: side,
      height: side,
      borderRadius: imageRounding,
      backgroundColor: background ? backgroundColor : '#ffffff00',
      alignItems: 'center',
      justifyContent: 'center',
      ...(borderBool ? { borderWidth: borderSize, borderColor } : null),
    },
    image: {
      width: pictureSide,
      height: pictureSide,
      ...(!isCentred && { borderRadius: innerRounding >= 0 ? innerRounding : imageRounding }),
    },
    text: { fontSize: ((imageSize - 30) / 170) * 6 + 10, paddingVertical: 4, ...text },
  };
}

/** How many characters a caption has room for. */
export const captionLimit = (imageSize: number): number => ((imageSize - 30) / 170) * 21 + 6;
