import LottieView, { type AnimationObject } from 'lottie-react-native';
import type { AnimationProps } from './types';

/** Plays a vector animation, as large as its box allows. */
export function Animation({ source, loop, onEnd, style }: AnimationProps) {
  return (
    <LottieView
      autoPlay
      source={source as AnimationObject}
      loop={loop}
      onAnimationFinish={(isCancelled) => !isCancelled && onEnd?.()}
      style={style}
    />
  );
}
