import { useMemo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Animation } from '../../../platform/animation/Animation';
import type { RunAction } from '../../../runtime/types';
import { useBusyAction } from '../../parts/loading-states';

interface LottieProps {
  /** The animation, as the text of a Lottie file. */
  json?: string;
  animation?: {
    loop?: boolean;
    clickAction?: RunAction | null;
    animationEndAction?: RunAction | null;
  };
}

/** A vector animation that can be tapped anywhere in its box. */
export function Lottie({ json, animation = {} }: LottieProps) {
  const { loop, clickAction, animationEndAction } = animation;
  const source = useMemo(() => parseAnimation(json), [json]);
  const { run } = useBusyAction(clickAction);
  if (!source) return null;

  const player = (
    <Animation
      source={source}
      loop={Boolean(loop)}
      onEnd={() => void animationEndAction?.()}
      style={styles.box}
    />
  );
  if (!run) return player;
  return (
    <Pressable
      role="button"
      aria-label={source.nm}
      onPress={run}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      {player}
    </Pressable>
  );
}

/** The part of a Lottie file that tells whether it is one, and what it shows. */
interface AnimationFile {
  layers: unknown[];
  nm?: string;
}

function parseAnimation(json?: string): AnimationFile | undefined {
  try {
    const file = json ? JSON.parse(json) : undefined;
    return Array.isArray(file?.layers) ? file : undefined;
  } catch {
    return undefined;
  }
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  pressed: { opacity: 0.8 },
});
