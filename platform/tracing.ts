import type { Event } from '@sentry/react-native';
import { type Reporter, startReporting } from './error-reporting';
import { randomId } from './random-id';

/**
 * Error reports and traces. Without a DSN nothing is sent; the operations work all the same, so that
 * callers need not ask whether somebody listens.
 */

interface TransactionContext {
  name: string;
  op?: string;
  data?: Record<string, unknown>;
}

type SpanStatus = 'ok' | 'unknown_error';

class Span<Data extends Record<string, unknown>> {
  /** As reports name it. */
  readonly trace: {
    trace_id: string;
    span_id: string;
    parent_span_id?: string;
    op?: string;
    status?: SpanStatus;
    data: Data;
  };
  private readonly started = Date.now();
  private ended?: number;

  constructor(
    readonly description: string | undefined,
    op: string | undefined,
    data: Data,
    parent?: Transaction,
  ) {
    this.trace = {
      trace_id: parent?.trace.trace_id ?? randomHex(),
      span_id: randomHex().slice(16),
      parent_span_id: parent?.trace.span_id,
      op,
      data,
    };
  }

  setStatus(status: SpanStatus): void {
    this.trace.status = status;
  }

  finish(): void {
    this.ended ??= Date.now();
  }

  get times() {
    return { start_timestamp: this.started / 1000, timestamp: (this.ended ?? Date.now()) / 1000 };
  }
}

export class Transaction extends Span<Record<string, unknown>> {
  readonly isSampled = Math.random() < (client?.tracesSampleRate ?? 0);
  readonly spans: Span<{ function: string }>[] = [];

  startChild(op: string, operation: string) {
    const span = new Span(op, op, { function: operation }, this);
    this.spans.push(span);
    return span;
  }
}

/** Only reports name them, and making one takes as long as drawing a text. */
const randomHex = () => (client?.reporter ? randomId().replaceAll('-', '') : '');

interface TracingOptions {
  release?: string;
  errorSampleRate?: number;
  /** Hosts right below these domains continue the traces of the app. */
  traceDomains?: string[];
}

interface Client extends TracingOptions {
  tracesSampleRate: number;
  /** These two are absent without a DSN. */
  publicKey?: string;
  reporter?: Reporter;
}

const ERROR_SAMPLE_RATE = 0.1;
const TRACE_SAMPLE_RATE = 0.01;

let client: Client | undefined;
/** One for the whole process: the last transaction started wins. */
let currentSpan: Transaction | undefined;
/** What errors and requests belong to, also when it has finished. */
let latest: Transaction | undefined;

export function initTracing(
  dsn: string | undefined,
  options: TracingOptions = {},
  tracesSampleRate = TRACE_SAMPLE_RATE,
): void {
  client = { ...options, tracesSampleRate };
  if (!dsn) return;
  client.publicKey = /\/\/(\w+)[:@]/.exec(dsn)?.[1];
  client.reporter = startReporting({
    dsn,
    release: options.release,
    sampleRate: options.errorSampleRate ?? ERROR_SAMPLE_RATE,
    beforeSend: prepare,
    beforeSendTransaction: prepare,
  });
}

/** Says on which screen an error happened, and leaves out what can hold texts that people have typed. */
function prepare<Report extends Event>(report: Report): Report {
  const trace = report.type ? report.contexts?.trace : latest?.trace;
  const { dynamicSamplingContext, ...metadata } = report.sdkProcessingMetadata ?? {};
  return {
    ...report,
    contexts: { ...report.contexts, ...(trace && { trace }) },
    sdkProcessingMetadata: {
      ...metadata,
      dynamicSamplingContext: { ...dynamicSamplingContext, trace_id: trace?.trace_id },
    },
    breadcrumbs: undefined,
    extra: undefined,
    request: undefined,
    user: undefined,
  };
}

export function startTransaction({ name, op, data = {} }: TransactionContext): Transaction {
  if (!client) {
    throw new Error('Tracing has not been initialized. Have you invoked initTracing() yet?');
  }
  latest = new Transaction(name, op, data);
  currentSpan = latest;
  return latest;
}

export function finishTransaction(transaction: Transaction): void {
  transaction.finish();
  currentSpan = undefined;
  if (!transaction.isSampled) return;
  const { description, trace, times, spans } = transaction;
  const event: Event = {
    type: 'transaction',
    transaction: description,
    contexts: { trace },
    spans: spans.map((span) => ({ ...span.trace, ...span.times, description: span.description })),
    ...times,
  };
  client?.reporter?.captureEvent(event);
}

/**
 * Wraps an operation in a span of the running transaction. Its arguments stay here: they can hold tokens
 * and what people have typed.
 */
export function sentryTracingInterceptor<Args extends unknown[], Result>(
  operation: (...args: Args) => Result | Promise<Result>,
  op = operation.name,
): (...args: Args) => Promise<Result> {
  return async (...args) => {
    const span = currentSpan?.startChild(op, operation.name || op);
    try {
      const result = await operation(...args);
      span?.setStatus('ok');
      return result;
    } catch (error) {
      span?.setStatus('unknown_error');
      throw error;
    } finally {
      span?.finish();
    }
  };
}

/** Reports an error that was caught and shown to the user in some other way. */
export function captureException(error: unknown): void {
  client?.reporter?.captureException(error);
}

/** The headers by which a service continues the trace that a request belongs to. */
export function getTraceHeaders(url: string): Record<string, string> {
  if (!client?.publicKey || !latest || !isTraced(url, client.traceDomains)) return {};
  const { isSampled, trace } = latest;
  return {
    'sentry-trace': `${trace.trace_id}-${trace.span_id}-${Number(isSampled)}`,
    baggage: `sentry-trace_id=${trace.trace_id},sentry-public_key=${client.publicKey},sentry-sampled=${isSampled}`,
  };
}

function isTraced(url: string, domains: string[] = []): boolean {
  const [, protocol, host] = /^(https?):\/\/([^/:?#]+)/.exec(url) ?? [];
  if (!host) return url.startsWith('/');
  const domain = host.slice(host.indexOf('.') + 1);
  return host === 'localhost' || (protocol === 'https' && domains.includes(domain));
}
