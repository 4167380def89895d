/*
 * Blurs through the browser's own backdrop filter, with `amount` as radius in pixels.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

export function BlurView({ amount, style }: { amount: number; style?: StyleProp<ViewStyle> }) {
  return <View style={[{ backdropFilter: `blur(${amount}px)` } as ViewStyle, style]} />;
}
