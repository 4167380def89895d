import type { ClockState, PlainAction } from '../types';

const TELL_TIME = '@@tag/clock/TELL_TIME';

const MINUTE = 60_000;

/** How long a device must have slept until what it shows of the market is out of date. */
const LONG_SLEEP = 15;

/**
 * Bound values are computed anew when the store changes. Those that depend on the time of day must
 * also change while nothing else does; dates count by the minute, and so does this slice.
 */
export const tellTime = (now: number) => ({ type: TELL_TIME, minute: Math.floor(now / MINUTE) });

export function clock(state: ClockState = {}, action: PlainAction): ClockState {
  if (action.type !== TELL_TIME) return state;
  const { minute } = action as ReturnType<typeof tellTime>;
  return minute === state.minute ? state : { minute };
}

/** Whether nobody has told the time for long: the device slept, or the app lay in the background. */
export const hasSlept = (before: ClockState, now: ClockState): boolean =>
  before !== now && Number(now.minute) - Number(before.minute) >= LONG_SLEEP;
