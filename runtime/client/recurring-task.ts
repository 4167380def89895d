import { isAppActive, onAppActive } from '../../platform/app-state';

/**
 * Runs a task again and again; each interval begins when the run before it has ended. A task that runs
 * only while the app is active makes up for a missed run as soon as the app is active again.
 * Returns what stops it.
 */
export function scheduleRecurringTask(
  task: () => unknown,
  interval: number,
  onlyWhileActive = false,
): () => void {
  let isRunning = true;
  let timer: ReturnType<typeof setTimeout>;
  let stopWaiting: (() => void) | undefined;

  const schedule = () => {
    timer = setTimeout(() => {
      if (!onlyWhileActive || isAppActive()) run();
      else stopWaiting = onAppActive(run);
    }, interval);
  };
  const run = async () => {
    stopWaiting?.();
    try {
      await task();
    } catch (error) {
      console.error('An error occured in scheduled task:', error);
    }
    if (isRunning) schedule();
  };

  schedule();
  return () => {
    isRunning = false;
    clearTimeout(timer);
    stopWaiting?.();
  };
}
