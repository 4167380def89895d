import type { Reporter, ReportingOptions } from './error-reporting';
import { loadLate } from './late-loading';

/** Reports whatever nobody catches. */
export function startReporting(options: ReportingOptions): Reporter {
  // As large as a fifth of the app: most visits have nothing to report and never load it.
  let library: Promise<typeof import('@sentry/browser')> | undefined;
  const load = () => {
    library ??= loadLate(async () => {
      const sentry = await import('@sentry/browser');
      const { dedupeIntegration, eventFiltersIntegration, linkedErrorsIntegration } = sentry;
      sentry.init({
        ...options,
        // The others record requests and taps, which would hold what people have typed.
        defaultIntegrations: false,
        integrations: [eventFiltersIntegration(), linkedErrorsIntegration(), dedupeIntegration()],
      });
      return sentry;
    });
    return library;
  };
  const captureException = async (error: unknown, mechanism?: { type: string; handled: false }) => {
    const sentry = await load();
    sentry.captureException(error, { mechanism });
  };

  window.addEventListener('error', ({ error, message }) =>
    captureException(error ?? message, { type: 'onerror', handled: false }),
  );
  window.addEventListener('unhandledrejection', ({ reason }) =>
    captureException(reason, { type: 'onunhandledrejection', handled: false }),
  );
  return {
    captureException: (error) => captureException(error),
    captureEvent: (event) => load().then((sentry) => sentry.captureEvent(event)),
  };
}
