// biome-ignore lint/suspicious/noExplicitAny: wraps functions of every signature.
type AnyFunction = (...args: any[]) => void;

interface Debounced<F extends AnyFunction> {
  (...args: Parameters<F>): void;
  /** Drops a waiting call. */
  cancel(): void;
  /** Runs a waiting call now. */
  flush(): void;
}

/** Runs the last call once no further one has come for the given time. */
export function debounce<F extends AnyFunction>(run: F, milliseconds: number): Debounced<F> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: Parameters<F> | undefined;

  const cancel = () => {
    clearTimeout(timer);
    waiting = undefined;
  };
  const flush = () => {
    const args = waiting;
    cancel();
    if (args) run(...args);
  };
  const debounced = (...args: Parameters<F>) => {
    cancel();
    waiting = args;
    timer = setTimeout(flush, milliseconds);
  };
  return Object.assign(debounced, { cancel, flush });
}

/** Runs the first call at once, and the last of those that follow when the time is over. */
export function throttle<F extends AnyFunction>(run: F, milliseconds: number): Debounced<F> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: Parameters<F> | undefined;

  const runNow = (args: Parameters<F>) => {
    waiting = undefined;
    timer = setTimeout(() => {
      timer = undefined;
      if (waiting) runNow(waiting);
    }, milliseconds);
    run(...args);
  };
  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
    waiting = undefined;
  };
  const flush = () => {
    const args = waiting;
    cancel();
    if (args) runNow(args);
  };
  const throttled = (...args: Parameters<F>) => {
    if (timer === undefined) runNow(args);
    else waiting = args;
  };
  return Object.assign(throttled, { cancel, flush });
}
