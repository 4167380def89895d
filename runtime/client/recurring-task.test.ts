import { AppState } from 'react-native';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { scheduleRecurringTask } from './recurring-task';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

describe('a recurring task', () => {
  it('leaves the interval between the end of one run and the next', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const starts: number[] = [];
    const began = Date.now();
    const stop = scheduleRecurringTask(async () => {
      starts.push(Date.now() - began);
      await new Promise((resolve) => setTimeout(resolve, 500));
      throw new Error('a failed run does not end it');
    }, 1000);
    await vi.advanceTimersByTimeAsync(2600);
    stop();
    await vi.advanceTimersByTimeAsync(5000);
    expect(starts).toEqual([1000, 2500]);
  });

  it('waits until the app is active, unless it is stopped meanwhile', async () => {
    const listeners = new Set<(state: string) => void>();
    vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('background');
    vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
      listeners.add(listener as (state: string) => void);
      return { remove: () => listeners.delete(listener as (state: string) => void) } as never;
    });
    const [task, stopped] = [vi.fn(), vi.fn()];
    scheduleRecurringTask(task, 1000, true);
    const stop = scheduleRecurringTask(stopped, 1000, true);
    await vi.advanceTimersByTimeAsync(3000);
    stop();
    expect(task).not.toHaveBeenCalled();
    for (const listener of [...listeners]) listener('active');
    expect(task).toHaveBeenCalledOnce();
    expect(stopped).not.toHaveBeenCalled();
  });
});
