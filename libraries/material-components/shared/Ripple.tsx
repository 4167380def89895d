import type { ReactElement } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TouchableRipple } from 'react-native-paper';

type AccessibilityProps = Pick<
  PressableProps,
  'role' | 'aria-label' | 'aria-checked' | 'aria-selected' | 'aria-busy'
>;

interface RippleProps extends AccessibilityProps {
  onPress?: (() => unknown) | null;
  /** The colour of the wave at its full strength. */
  rippleColor?: string;
  /** The wave starts in the middle instead of under the finger. */
  centered?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactElement;
}

/** A touchable box over whose one child a wave runs when it is pressed. */
export function Ripple({
  onPress,
  rippleColor = 'rgba(0, 0, 0, 0.12)',
  role = 'button',
  style,
  children,
  ...props
}: RippleProps) {
  const isRounded = Boolean(StyleSheet.flatten(style)?.borderRadius);
  return (
    <TouchableRipple
      {...props}
      role={role}
      rippleColor={rippleColor}
      underlayColor={rippleColor}
      // Android would draw the wave behind the child, where a picture hides it.
      background={{ color: rippleColor, foreground: true }}
      borderless={isRounded}
      onPress={onPress ? () => void onPress() : undefined}
      style={style}
    >
      {children}
    </TouchableRipple>
  );
}
