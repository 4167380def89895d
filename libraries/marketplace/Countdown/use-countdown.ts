import { useEffect, useId, useReducer, useState } from 'react';
import { RETRY_INTERVAL } from '../../../runtime/constants';
import type { RunAction, UntappedGroup } from '../../../runtime/types';

/** The finish group, which no tap starts. */
export type FinishAction = RunAction & Partial<UntappedGroup>;

const SECOND = 1000;

/** Instants that are computed from a clock without fractions differ by up to a second. */
const SAME_INSTANT = 2 * SECOND;

/**
 * For each object, the instant for which its group has run. A refused write shows the countdown again,
 * with the same past instant: the group must not run over and over.
 */
const finished = new Map<string, number>();

/**
 * Counts towards the instant that lay `until` seconds ahead when that number arrived, and runs the
 * finish group once when it has passed. Returns the seconds that are left.
 */
export function useCountdown(
  until: unknown,
  finishAction?: FinishAction | null,
  topScreen = true,
): number {
  const [instant, setInstant] = useState(() => instantOf(until));
  const [lastUntil, setLastUntil] = useState(until);
  if (!Object.is(until, lastUntil)) {
    setLastUntil(until);
    setInstant(instantOf(until));
  }

  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // Second by second: one long timer would overflow after some weeks.
    const wait = () => {
      const left = timeLeft(instant);
      if (left > 0) timer = setTimeout(tick, left % SECOND || SECOND);
    };
    const tick = () => {
      redraw();
      wait();
    };
    wait();
    return () => clearTimeout(timer);
  }, [instant]);

  const [failures, noteFailure] = useReducer((count: number) => count + 1, 0);
  const drawingId = useId();
  const { hasLink } = finishAction ?? {};
  const isOver = instant !== undefined && timeLeft(instant) === 0 && (topScreen || !hasLink);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failure has the group run once more.
  useEffect(() => {
    if (!isOver || !finishAction) return;
    const { objectId = drawingId, once, latestProps } = finishAction;
    if (hasLink && once) {
      void once();
      return;
    }
    // Somebody may have put off the end while another screen covered this one.
    const latest = latestProps?.().until;
    if (latest !== lastUntil && timeLeft(instantOf(latest)) > 0) {
      setInstant(instantOf(latest));
      return;
    }
    if (isSame(instant, finished.get(objectId))) return;
    finished.set(objectId, instant);
    finishAction().then((hasRun) => {
      if (hasRun) return;
      // A device that has slept may find no network yet.
      setTimeout(() => {
        finished.delete(objectId);
        noteFailure();
      }, RETRY_INTERVAL);
    });
  }, [isOver, instant, finishAction, hasLink, lastUntil, drawingId, failures]);

  return Math.ceil(timeLeft(instant) / SECOND);
}

/** Only a number starts a count: a formula over an empty date yields none. */
const instantOf = (until: unknown) =>
  typeof until === 'number' && Number.isFinite(until) ? Date.now() + until * SECOND : undefined;

const isSame = (instant?: number, other?: number) =>
  instant !== undefined && other !== undefined && Math.abs(instant - other) < SAME_INSTANT;

const timeLeft = (instant: number | undefined) =>
  instant === undefined ? 0 : Math.max(0, instant - Date.now());
