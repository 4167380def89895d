import type { StyleProp, ViewStyle } from 'react-native';

export interface AnimationProps {
  /** A vector animation in the Lottie format. */
  source: object;
  loop: boolean;
  /** Called when an animation that does not repeat has come to its end. */
  onEnd?(): void;
  style?: StyleProp<ViewStyle>;
}
