import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadLate } from '../late-loading';
import type { AnimationProps } from './types';

/** Plays a vector animation. The player is loaded with the first one. */
export function Animation({ source, loop, onEnd, style }: AnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const handleEnd = useEffectEvent(() => onEnd?.());

  useEffect(() => {
    let stop = () => {};
    let isGone = false;
    loadLate(() => import('lottie-web/build/player/lottie_light'))
      .then(({ default: player }) => {
        if (isGone || !box.current) return;
        const animation = player.loadAnimation({
          container: box.current,
          renderer: 'svg',
          loop,
          autoplay: true,
          // The player writes into what it plays.
          animationData: structuredClone(source),
        });
        animation.addEventListener('complete', handleEnd);
        stop = () => animation.destroy();
      })
      .catch((error) => console.error('The animation could not be played', error));
    return () => {
      isGone = true;
      stop();
    };
  }, [source, loop]);

  return (
    <View style={style}>
      <div ref={box} style={StyleSheet.flatten([StyleSheet.absoluteFill]) as object} />
    </View>
  );
}
