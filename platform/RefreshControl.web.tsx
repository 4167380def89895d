import { type ReactNode, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type RefreshControlProps,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

const SIZE = 40;
/** How far the sign has come down when letting go brings the list up to date, in points. */
const REST = 60;
const FARTHEST = 90;
/** The sign follows at half the finger's way, as if it were held back. */
const RESISTANCE = 0.5;
/** Before it has gone this far, nobody knows what the finger is up to. */
const SLOP = 8;

/**
 * What phones have built in. It only watches the finger: scrolling and taps stay with the browser.
 *
 * @param children the scrolling list, which the toolkit puts in here
 */
export function RefreshControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const start = useRef<Finger>(undefined);
  const [pulled, setPulled] = useState(0);

  const startFrom = (finger?: Finger) => {
    start.current = finger;
    setPulled(0);
  };

  const follow = (event: GestureResponderEvent) => {
    const finger = findFinger(event);
    if (!start.current || !finger) return startFrom(undefined);
    const [x, y] = [finger.x - start.current.x, finger.y - start.current.y];
    if (pulled === 0 && Math.hypot(x, y) < SLOP) return;
    // Whoever goes up or sideways first scrolls the list, or something in it.
    if (pulled === 0 && y < Math.abs(x)) return startFrom(undefined);
    setPulled(Math.min(FARTHEST, Math.max(0, y * RESISTANCE)));
  };

  const letGo = () => {
    if (pulled >= REST) onRefresh?.();
    startFrom(undefined);
  };

  const distance = refreshing ? REST : pulled;
  const place: ViewStyle = {
    top: progressViewOffset - SIZE,
    transform: [{ translateY: distance }, { rotate: `${4 * distance}deg` }],
    opacity: Math.min(1, distance / REST),
  };
  return (
    <View
      style={style}
      onTouchStart={(event) => startFrom(refreshing ? undefined : findFinger(event))}
      onTouchMove={follow}
      onTouchEnd={letGo}
      onTouchCancel={() => startFrom(undefined)}
      // Whatever lies under the finger is no longer pressed.
      onMoveShouldSetResponderCapture={() => pulled > 0}
    >
      {children}
      <View
        style={[styles.sign, place, pulled === 0 && styles.gliding, distance === 0 && styles.away]}
      >
        <ActivityIndicator
          animating={refreshing}
          hidesWhenStopped={false}
          color="#616161"
          accessibilityLabel="Loading"
        />
      </View>
    </View>
  );
}

interface Finger {
  x: number;
  y: number;
}

/** The only finger on a list that stands at its top, as does everything that scrolls in it. */
function findFinger({ nativeEvent, currentTarget }: GestureResponderEvent): Finger | undefined {
  const { touches, target } = nativeEvent as unknown as TouchEvent;
  if (touches.length !== 1) return undefined;
  const list = currentTarget as unknown as Element;
  for (let box = target as Element | null; box && box !== list; box = box.parentElement) {
    if (box.scrollTop > 0) return undefined;
  }
  return { x: touches[0].clientX, y: touches[0].clientY };
}

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: '#fff',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
  gliding: {
    transitionProperty: 'transform, opacity, visibility',
    transitionDuration: '200ms',
  } as ViewStyle,
  away: { visibility: 'hidden' } as ViewStyle,
});
