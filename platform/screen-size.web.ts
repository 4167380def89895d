import { getPageFrame } from './page-frame';
import type { ScreenSize } from './screen-size';

/** The room that the app has, in points. */
export function getScreenSize(): ScreenSize {
  const frame = getPageFrame();
  if (!frame) return { width: window.innerWidth, height: window.innerHeight };
  const { width, height } = getComputedStyle(frame);
  return { width: Number.parseFloat(width), height: Number.parseFloat(height) };
}

/** The page keeps an app in the size of a phone, unless it is laid out for every window. */
export function takeWholeWindow(): void {
  const frame = getPageFrame();
  if (frame) frame.style.maxWidth = 'none';
}
