import LottieView, { type AnimationObject } from 'lottie-react-native';
import { prefersReducedMotion } from '../reduced-motion';
import type { AnimationProps } from './types';

/** Plays a vector animation, as large as its box allows. */
export function Animation({ source, loop, onEnd, style }: AnimationProps) {
  return (
    <LottieView
      // What goes on for ever rests for those whom it would disturb; what ends may lead somewhere.
      autoPlay={!(loop && prefersReducedMotion())}
      source={source as AnimationObject}
      loop={loop}
      onAnimationFinish={(isCancelled) => !isCancelled && onEnd?.()}
      style={style}
    />
  );
}
