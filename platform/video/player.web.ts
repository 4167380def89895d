import type { VideoPlayer } from './types';

/** Videos play on phones only. */
export function getVideoPlayer(): VideoPlayer {
  throw new Error('unsupported platform');
}
