/*
 * Draws the time that is left as a row of two-digit units, with a label under each if wanted.
 * `useCountdown` keeps the clock and starts the finish action itself; the component only hands it
 * `until`, the action and `topScreen`, and gets whole seconds back. `splitTime` turns these into
 * units, whose names also pick the texts from `labels`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { HostProps, RunAction } from '../../../runtime/types';
import { isInvisible } from '../../parts/colors';
import { type FinishAction, useCountdown } from './use-countdown';

type FontWeight = 'normal' | 'bold';

export interface CountdownProps extends Pick<HostProps, 'topScreen' | '_height'> {
  /** Seconds to count down from. */
  until?: unknown;
  /** How many units above the seconds are shown: 0 to 3. */
  format?: number;
  timer?: {
    size?: number;
    backgroundColor?: string;
    borderColor?: string;
    borderWidth?: number;
    fontColor?: string;
    fontWeight?: FontWeight;
  };
  labels?: {
    enabled?: boolean;
    fontColor?: string;
    fontWeight?: FontWeight;
    seconds?: string;
    minutes?: string;
    hours?: string;
    days?: string;
  };
  actions?: { clickAction?: RunAction | null; finishAction?: FinishAction | null };
}

/**
 * The order matters: a unit's index is the format in which it is the largest, and `splitTime`
 * takes the next entry as the next larger unit. The names must be keys of `labels`.
 */
const UNITS = [
  { name: 'seconds', length: 1 },
  { name: 'minutes', length: 60 },
  { name: 'hours', length: 60 * 60 },
  { name: 'days', length: 24 * 60 * 60 },
] as const;

/** Counts down and acts when the time has passed; with invisible colours it is a mere timer. */
export function Countdown({
  until,
  format,
  timer = {},
  labels = {},
  actions = {},
  topScreen,
  _height,
}: CountdownProps) {
  // Without a finite number in `until` this is 0, and the units show 00.
  const left = useCountdown(until, actions.finishAction, topScreen);
  const { clickAction } = actions;
  // What remains in `box`, the background and border, goes to the view as style and overrides the
  // padding and radius set before it. A new field in `timer` that is no style has to be taken out
  // here.
  const { size = 15, fontColor, fontWeight, ...box } = timer;
  const digits = { fontSize: size, lineHeight: size * 1.3, color: fontColor, fontWeight };

  return (
    <Pressable
      role="timer"
      aria-hidden={isInvisible(fontColor)}
      disabled={!clickAction}
      onPress={() => clickAction?.()}
      style={[styles.row, { height: _height }]}
    >
      {splitTime(left, format).map(({ name, amount }) => (
        <View key={name} style={styles.unit}>
          <View style={[{ padding: size / 2, borderRadius: size / 3 }, box]}>
            <Text style={[styles.digits, digits]}>{String(amount).padStart(2, '0')}</Text>
          </View>
          {labels.enabled && (
            <Text
              style={[styles.label, { color: labels.fontColor, fontWeight: labels.fontWeight }]}
            >
              {labels[name]}
            </Text>
          )}
        </View>
      ))}
    </Pressable>
  );
}

/** The units of a format, the largest first; that one takes all the time above it. */
export function splitTime(seconds: number, format = 1) {
  // A format without an entry in `UNITS`, such as 5 or -1, counts as 1: minutes and seconds.
  const largest = UNITS[format] ? format : 1;
  return UNITS.slice(0, largest + 1)
    .map(({ name, length }, index) => {
      // 3725 seconds in format 2 make 62 whole minutes, of which 62 % (3600 / 60) = 2 are shown,
      // as the hour takes the rest. The largest unit skips the remainder, so `next` is never read
      // past the days.
      const amount = Math.floor(seconds / length);
      const next = UNITS[index + 1];
      return { name, amount: index < largest ? amount % (next.length / length) : amount };
    })
    .reverse();
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  unit: { alignItems: 'center', gap: 4 },
  digits: { fontVariant: ['tabular-nums'], textAlign: 'center' },
  label: { fontSize: 12 },
});
