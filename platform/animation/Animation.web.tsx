import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnimationProps } from './types';

/** In milliseconds. */
const RETRY_TIME = 3000;

/** Does not give up while the connection is weak: an animation may be all that a button shows. */
async function loadPlayer() {
  for (;;) {
    try {
      return (await import('lottie-web/build/player/lottie_light')).default;
    } catch (error) {
      console.error('The animation player could not be loaded', error);
      await new Promise((resolve) => setTimeout(resolve, RETRY_TIME));
    }
  }
}

/** Plays a vector animation. The player is loaded with the first one. */
export function Animation({ source, loop, onEnd, style }: AnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const handleEnd = useEffectEvent(() => onEnd?.());

  useEffect(() => {
    let stop = () => {};
    let isGone = false;
    loadPlayer()
      .then((player) => {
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
