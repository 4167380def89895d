import type { TextStyle, ViewStyle } from 'react-native';
import { platformName } from '../../../platform/platform-name';

export interface BarLook {
  /** Anything but "translucent" and "backgroundImage" draws a solid bar. */
  barType?: string;
  backgroundColor?: string;
  shadow?: boolean;
  bottomBorder?: boolean;
  borderColor?: string;
  borderWidth?: number;
  hasDynamicIslandOrNotch?: boolean;
}

const HEIGHT = 106;
const PICTURE_HEIGHT = 180;

/** The bar reaches above its place in the layout, up to the edge of the screen. */
export const raise = (hasDynamicIslandOrNotch?: boolean) => (hasDynamicIslandOrNotch ? -40 : -30);

export function barStyle({
  barType,
  backgroundColor,
  shadow,
  bottomBorder,
  borderColor,
  borderWidth = 1,
  hasDynamicIslandOrNotch,
}: BarLook): ViewStyle {
  const height = barType === 'backgroundImage' ? PICTURE_HEIGHT : HEIGHT;
  return {
    ...(barType === 'backgroundImage' ? { width: '100%' } : { backgroundColor }),
    height,
    paddingTop: 50,
    marginTop: raise(hasDynamicIslandOrNotch),
    justifyContent: 'space-between',
    ...(bottomBorder && {
      height: height + borderWidth,
      borderBottomWidth: borderWidth,
      borderBottomColor: borderColor,
    }),
    ...(shadow && shadowStyle()),
  };
}

function shadowStyle(): ViewStyle {
  switch (platformName()) {
    case 'android':
      return {};
    case 'ios':
      return { boxShadow: '0px 2px 3px rgba(0, 0, 0, 0.5)' };
    default:
      return { boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.3)' };
  }
}

interface EnabledIcons {
  left: boolean;
  right1: boolean;
  right2: boolean;
}

/** Keeps the title clear of the icons; a centred one stands in the middle of the whole bar. */
export function titleMargins(
  { left, right1, right2 }: EnabledIcons,
  align?: string,
): Pick<TextStyle, 'marginLeft' | 'marginRight'> {
  const marginRight = right1 && right2 ? 100 : left || right1 || right2 ? 72 : 12;
  if (align === 'center') return { marginLeft: marginRight, marginRight };
  return { marginLeft: left ? 72 : 12, marginRight };
}
