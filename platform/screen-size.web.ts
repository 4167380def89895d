import type { ScreenSize } from './screen-size';

/** A page may keep the app in a frame of a phone's size. */
const FRAME_ID = 'responsive-preview-frame';

/** The room that the app has, in points. */
export function getScreenSize(): ScreenSize {
  const frame = document.getElementById(FRAME_ID);
  if (!frame) return { width: window.innerWidth, height: window.innerHeight };
  const { width, height } = getComputedStyle(frame);
  return { width: Number.parseFloat(width), height: Number.parseFloat(height) };
}
