import type { ComponentType } from 'react';

export interface VideoPlayerProps {
  address: string;
  isMuted: boolean;
  /** Begins again at its end. */
  repeats: boolean;
  hasControls: boolean;
  /** How the video fills its box. */
  resizeMode: 'cover' | 'contain' | 'stretch';
  /** The video can be seen from now on. */
  onLoad(): void;
  onError(): void;
}

/** Plays a video as soon as it is drawn, as large as its box. */
export type VideoPlayer = ComponentType<VideoPlayerProps>;
