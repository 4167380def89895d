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

class Span {
  status?: SpanStatus;
  readonly started = Date.now();
  ended?: number;

  constructor(
    readonly op: string | undefined,
    readonly description: string | undefined,
    readonly data: Record<string, unknown> = {},
  ) {}

  setStatus(status: SpanStatus): void {
    this.status = status;
  }

  finish(): void {
    this.ended ??= Date.now();
  }
}

export class Transaction extends Span {
  readonly spans: Span[] = [];

  startChild(op: string, data: Record<string, unknown>): Span {
    const span = new Span(op, op, data);
    this.spans.push(span);
    return span;
  }
}

interface Client {
  endpoint: string | null;
  key: string;
  tracesSampleRate: number;
  errorSampleRate: number;
}

const ERROR_SAMPLE_RATE = 0.1;
const TRACE_SAMPLE_RATE = 0.01;

let client: Client | undefined;
/** One for the whole process: the last transaction started wins. */
let currentSpan: Transaction | undefined;

export function initTracing(
  dsn: string | undefined,
  options: Partial<Pick<Client, 'errorSampleRate'>> = {},
  tracesSampleRate = TRACE_SAMPLE_RATE,
): void {
  client = {
    ...parseDsn(dsn),
    errorSampleRate: ERROR_SAMPLE_RATE,
    tracesSampleRate,
    ...options,
  };
}

export function startTransaction({ name, op, data }: TransactionContext): Transaction {
  if (!client) {
    throw new Error('Tracing has not been initialized. Have you invoked initTracing() yet?');
  }
  currentSpan = new Transaction(op, name, data);
  return currentSpan;
}

export function finishTransaction(transaction: Transaction): void {
  transaction.finish();
  currentSpan = undefined;
  if (client && Math.random() < client.tracesSampleRate) {
    send({
      type: 'transaction',
      transaction: transaction.description,
      start_timestamp: transaction.started / 1000,
      timestamp: (transaction.ended ?? Date.now()) / 1000,
      spans: transaction.spans.map(({ op, description, status, started, ended }) => ({
        op,
        description,
        status,
        start_timestamp: started / 1000,
        timestamp: (ended ?? Date.now()) / 1000,
      })),
    });
  }
}

function startSpan({ op, data }: { op: string; data: Record<string, unknown> }) {
  return currentSpan?.startChild(op, data);
}

/** Wraps an operation in a span of the running transaction. */
export function sentryTracingInterceptor<Args extends unknown[], Result>(
  operation: (...args: Args) => Result | Promise<Result>,
  op = operation.name,
  recordArguments = true,
): (...args: Args) => Promise<Result> {
  return async (...args) => {
    const span = startSpan({
      op,
      data: { function: operation.name, arguments: recordArguments ? args : undefined },
    });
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
  if (!client || Math.random() >= client.errorSampleRate) return;
  const { name, message, stack } = error instanceof Error ? error : new Error(String(error));
  send({ exception: { values: [{ type: name, value: message }] }, extra: { stack } });
}

/** "https://<public key>@<ingest host>/<project number>" */
function parseDsn(dsn: string | undefined): Pick<Client, 'endpoint' | 'key'> {
  const [, key = '', host, project] = /^https:\/\/([^@:]+)@([^/]+)\/(\d+)$/.exec(dsn ?? '') ?? [];
  return { key, endpoint: host ? `https://${host}/api/${project}/events` : null };
}

function send(event: Record<string, unknown>): void {
  if (!client?.endpoint) return;
  const { endpoint, key } = client;
  fetch(`${endpoint}?${new URLSearchParams({ key })}`, {
    method: 'POST',
    body: JSON.stringify(event),
  }).catch(() => {
    // A report that cannot be delivered is dropped: the app must not suffer from its own watching.
  });
}
