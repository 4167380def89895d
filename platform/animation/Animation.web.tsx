import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadLate } from '../late-loading';
import { prefersReducedMotion } from '../reduced-motion';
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
          autoplay: !loop,
          // The player writes into what it plays.
          animationData: structuredClone(source),
        });
        // The frames that were drawn are enough: a cheap phone has little time left beside more of them.
        animation.setSubframe(false);
        animation.addEventListener('complete', handleEnd);
        const sight = new IntersectionObserver((changes) => {
          if (changes.at(-1)?.isIntersecting) animation.play();
          else animation.pause();
        });
        // What goes on for ever rests while nobody sees it, and for those whom it would disturb; what
        // ends may lead somewhere.
        if (loop && !prefersReducedMotion()) sight.observe(box.current);
        stop = () => {
          sight.disconnect();
          animation.destroy();
        };
      })
      .catch((error) => console.error('The animation could not be played', error));
    return () => {
      isGone = true;
      stop();
    };
  }, [source, loop]);

  return (
    <View style={style}>
      <div ref={box} aria-hidden style={StyleSheet.flatten([StyleSheet.absoluteFill]) as object} />
    </View>
  );
}
