/*
 * Joins the colours into a CSS gradient from top to bottom.
 */
import type { ViewStyle } from 'react-native';

export const verticalGradient = (colors: readonly string[]): ViewStyle =>
  ({ backgroundImage: `linear-gradient(to bottom, ${colors.join(', ')})` }) as ViewStyle;
