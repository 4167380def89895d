import type { PressableProps } from 'react-native';

type PressWave = Pick<PressableProps, 'android_ripple' | 'onPressIn' | 'onPressOut'>;

/**
 * What makes a wave of this colour run over a pressed box, from under the finger or from the middle.
 * iOS knows no such waves.
 */
export const pressWave = (color: string, _isCentered?: boolean): PressWave => ({
  // Behind the content, a picture would hide it.
  android_ripple: { color, foreground: true },
});
