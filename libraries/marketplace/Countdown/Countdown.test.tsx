// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../draw-in-test';
import { Countdown, splitTime } from './Countdown';
import type { FinishAction } from './use-countdown';

// The hook reads both `Date.now()` and `setTimeout`; the fake timers move the two together, from
// the same instant in each test.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2024-05-01T12:00:00Z') }));
afterEach(() => void vi.useRealTimers());

/**
 * `act` has the redraws and effects that the ticks cause finish before the test looks at the
 * result.
 */
const pass = (seconds: number) => act(async () => vi.advanceTimersByTime(seconds * 1000));

/**
 * The hook remembers finished instants by object id in a map that outlives a test. As the clock
 * starts alike each time, a reused id could keep a later test's group from running.
 */
let objects = 0;
function finishGroup(details: Partial<FinishAction> = {}) {
  const run = vi.fn(async () => true);
  objects += 1;
  const finishAction = Object.assign(run, { objectId: `countdown ${objects}`, ...details });
  return {
    run,
    countdown: (until: unknown, topScreen = true) => (
      <Countdown until={until} topScreen={topScreen} actions={{ finishAction }} />
    ),
  };
}

it('runs its group once when the time has passed, however often it is drawn', async () => {
  const { run, countdown } = finishGroup();
  const { redraw } = await draw(countdown(3));
  await pass(2);
  await redraw(countdown(3));
  expect(run).not.toHaveBeenCalled();
  await pass(1);
  expect(run).toHaveBeenCalledTimes(1);
  // Three seconds in, -1 means the instant two seconds after the start. That is one second from
  // the finished instant, within the two that count as the same.
  await redraw(countdown(-1));
  await pass(60);
  expect(run).toHaveBeenCalledTimes(1);
});

it('runs for a time that is past already, but not over and over when the write is refused', async () => {
  const { run, countdown } = finishGroup();
  const first = await draw(countdown(-30));
  expect(run).toHaveBeenCalledTimes(1);
  await first.remove();
  await pass(4);
  // The formula's clock has no fractions of a second.
  await draw(countdown(-33.2));
  // Four seconds later, -33.2 points 0.8 seconds past the first instant, so the group counts as
  // run although the first countdown was removed.
  expect(run).toHaveBeenCalledTimes(1);
  await draw(countdown(1));
  await pass(1);
  expect(run).toHaveBeenCalledTimes(2);
});

it('never runs without a number', async () => {
  const { run, countdown } = finishGroup();
  const { redraw } = await draw(countdown(undefined));
  // None of these gives an instant, so the count is not over even though zero seconds are left.
  for (const until of ['', null, Number.NaN]) await redraw(countdown(until));
  await pass(10);
  expect(run).not.toHaveBeenCalled();
});

it('lets a group that opens a screen wait until its own is on top', async () => {
  const once = vi.fn(async () => true);
  const { run, countdown } = finishGroup({ hasLink: true, once });
  const { redraw } = await draw(countdown(1, false));
  await pass(5);
  expect(once).not.toHaveBeenCalled();
  await redraw(countdown(1, true));
  expect(once).toHaveBeenCalled();
  // For a group with a link, `once` is called in place of the action itself.
  expect(run).not.toHaveBeenCalled();
});

it('goes on counting when the end has been put off while the screen was covered', async () => {
  let closing = Date.now() + 5_000;
  const latestProps = () => ({ until: (closing - Date.now()) / 1000 });
  const { run, countdown } = finishGroup({ latestProps });
  await draw(countdown(5, false));
  closing += 60_000;
  await pass(5);
  // By now `latestProps` gives 60 seconds, not the 5 that were drawn, so the hook takes the later
  // instant instead of running the group.
  expect(run).not.toHaveBeenCalled();
  await pass(61);
  expect(run).toHaveBeenCalledTimes(1);
});

it('runs at once when the end is moved into the past', async () => {
  const { run, countdown } = finishGroup();
  const { redraw } = await draw(countdown(600));
  await pass(60);
  // The new instant lies 30 seconds back, so the effect runs the group on this redraw, without
  // waiting for a timer.
  await redraw(countdown(-30));
  expect(run).toHaveBeenCalledTimes(1);
});

it('runs its group again until it has come to its end', async () => {
  const { run, countdown } = finishGroup();
  // The first run reports failure. After the retry interval the hook forgets the finished instant
  // and starts its effect again; the second run succeeds and ends the retries.
  run.mockResolvedValueOnce(false);
  await draw(countdown(1));
  await pass(5);
  expect(run).toHaveBeenCalledTimes(1);
  await pass(60);
  expect(run).toHaveBeenCalledTimes(2);
});

it.each([
  [0, 'seconds 3725'],
  [1, 'minutes 62, seconds 5'],
  [2, 'hours 1, minutes 2, seconds 5'],
  [3, 'days 0, hours 1, minutes 2, seconds 5'],
  [5, 'minutes 62, seconds 5'],
])('shows the units of format %i', (format, shown) => {
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Format 1 has no hours to carry into, so it
  // shows 62 minutes; format 5 names no unit and falls back to 1.
  const units = splitTime(3725, format).map(({ name, amount }) => `${name} ${amount}`);
  expect(units.join(', ')).toBe(shown);
});
