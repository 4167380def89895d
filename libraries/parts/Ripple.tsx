import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { platformName } from '../../platform/platform-name';
import { pressWave } from '../../platform/press-wave';
import { pressedBySpace } from '../../platform/space-key';
import { fade } from './colors';

type AccessibilityProps = Pick<
  PressableProps,
  'role' | 'aria-label' | 'aria-checked' | 'aria-selected' | 'aria-busy'
>;

interface RippleProps extends AccessibilityProps, Pick<PressableProps, 'hitSlop'> {
  onPress?: (() => unknown) | null;
  /** The colour of the wave at its full strength. */
  rippleColor?: string;
  /** The wave starts in the middle instead of under the finger. */
  centered?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A touchable box over whose content a wave runs when it is pressed. */
export function Ripple({
  onPress,
  rippleColor = 'rgba(0, 0, 0, 0.12)',
  centered,
  role = 'button',
  style,
  children,
  ...props
}: RippleProps) {
  const isIOS = platformName() === 'ios';
  const isInert = !onPress;
  const press = () => void onPress?.();
  return (
    <Pressable
      {...props}
      {...pressWave(rippleColor, centered)}
      {...(role !== 'button' && pressedBySpace(isInert ? null : press))}
      role={role}
      disabled={isInert}
      onPress={press}
      style={({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
        { overflow: 'hidden' },
        hovered && { backgroundColor: fade(rippleColor, 0.5) },
        style,
        isIOS && pressed && { opacity: 0.6 },
      ]}
    >
      {children}
    </Pressable>
  );
}
