import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent } from 'react';
import { onAppActive } from '../app-state';
import { platformName } from '../platform-name';
import type { VideoPlayer, VideoPlayerProps } from './types';

export const getVideoPlayer = (): VideoPlayer => Player;

function Player({
  address,
  isMuted,
  repeats,
  hasControls,
  resizeMode,
  onLoad,
  onError,
}: VideoPlayerProps) {
  const player = useVideoPlayer(address, (player) => {
    player.muted = isMuted;
    player.loop = repeats;
    // On iOS even a silent video would stop the music otherwise.
    player.audioMixingMode = 'auto';
    player.play();
  });
  // It stands still since the app was left, and without controls nobody could start it again.
  useEffect(
    () => (hasControls ? undefined : onAppActive(() => player.play())),
    [player, hasControls],
  );

  const follow = useEffectEvent((status: typeof player.status) => {
    if (status === 'readyToPlay') onLoad();
    if (status === 'error') onError();
  });
  useEffect(() => {
    follow(player.status);
    const subscription = player.addListener('statusChange', ({ status }) => follow(status));
    return () => subscription.remove();
  }, [player]);

  return (
    <VideoView
      player={player}
      nativeControls={hasControls}
      contentFit={resizeMode === 'stretch' ? 'fill' : resizeMode}
      fullscreenOptions={{ enable: platformName() !== 'android' }}
      // Fades and moves with what is around it.
      surfaceType="textureView"
      style={{ width: '100%', height: '100%' }}
    />
  );
}
