import type { ViewStyle } from 'react-native';

/** The style of a box whose background runs through these colours, the first at the top. */
export const verticalGradient = (colors: readonly string[]): ViewStyle => ({
  experimental_backgroundImage: `linear-gradient(to bottom, ${colors.join(', ')})`,
});
