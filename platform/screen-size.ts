import { Dimensions } from 'react-native';

export interface ScreenSize {
  width: number;
  height: number;
}

/** The room that the app has, in points. */
export function getScreenSize(): ScreenSize {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}

/** Browsers alone keep an app in less than the window. */
export function takeWholeWindow(): void {}
