import type { Event, ReactNativeOptions } from '@sentry/react-native';

type Prepare = <Report extends Event>(report: Report) => Report;

export interface ReportingOptions extends Pick<ReactNativeOptions, 'dsn' | 'release'> {
  /** The share of errors that is reported. */
  sampleRate: number;
  beforeSend: Prepare;
  beforeSendTransaction: Prepare;
}

export interface Reporter {
  captureException(error: unknown): void;
  captureEvent(event: Event): void;
}

/** Reports whatever nobody catches, in the phone's own code too. */
export function startReporting(options: ReportingOptions): Reporter {
  // Only now: a build that reports nothing does not have to start it.
  const library = import('@sentry/react-native').then((sentry) => {
    // Its trail of requests and taps would hold what people have typed.
    sentry.init({ ...options, maxBreadcrumbs: 0, enableAutoSessionTracking: false });
    return sentry;
  });
  return {
    captureException: (error) => library.then((sentry) => sentry.captureException(error)),
    captureEvent: (event) => library.then((sentry) => sentry.captureEvent(event)),
  };
}
