import { BlurView as NativeBlurView } from 'expo-blur';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Blurs what lies behind it; the background of its style tints the blur. */
export function BlurView({ amount, style }: { amount: number; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      <NativeBlurView tint="light" intensity={amount * 5} style={StyleSheet.absoluteFill} />
    </View>
  );
}
