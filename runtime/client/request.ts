import { getTraceHeaders } from '../../platform/tracing';
import { unsafeGetToken } from '../store/auth';
import { isEmpty, isMap } from '../values/maps';
import { ForeignAnswer, RequestError, responseOf } from './request-error';

/** What the service answered. */
export interface Answer {
  status: number;
  headers: Headers;
  /** The parsed body; its text when it is no JSON, absent when it is empty. */
  // biome-ignore lint/suspicious/noExplicitAny: each caller knows the form of its answer.
  data: any;
}

const listeners = new Set<() => void>();

/** Calls the listener whenever a service has answered, be it with a refusal. */
export function onAnswer(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** In milliseconds. On a dead connection a request would otherwise never end, nor would what waits for it. */
const READING_LIMIT = 20_000;
const WRITING_LIMIT = 30_000;

async function withinLimit<Result>(
  limit: number,
  run: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    if (limit === Number.POSITIVE_INFINITY) return;
    timer = setTimeout(() => {
      controller.abort();
      reject(new Error('Too late'));
    }, limit);
  });
  try {
    return await Promise.race([run(controller.signal), timeout]);
  } finally {
    clearTimeout(timer);
  }
}

interface Manner {
  /** For how long a write may take, in milliseconds; reading has a limit of its own. */
  limit?: number;
  /** Only services of others answer with pages. */
  mayBePage?: boolean;
}

/**
 * Sends one request, with the session token of the datasource when there is one. A page is no answer,
 * whatever its status: guest networks show theirs, and gateways while a service is away.
 */
export async function request(
  datasourceId: string | null,
  url: string,
  method = 'get',
  body?: unknown,
  { limit = WRITING_LIMIT, mayBePage = false }: Manner = {},
): Promise<Answer> {
  if (leavesPath(url)) {
    throw new RequestError('The address is not valid', url, { status: 400, data: null });
  }
  const token = unsafeGetToken(datasourceId);
  const hasBody = body !== undefined && method.toLowerCase() !== 'get';

  const isReading = method.toLowerCase() === 'get';
  let answer: Answer;
  try {
    answer = await withinLimit(isReading ? READING_LIMIT : limit, async (signal) => {
      const response = await fetch(url, {
        method: method.toUpperCase(),
        headers: {
          ...getTraceHeaders(url),
          ...(token && { Authorization: `Bearer ${token}` }),
          ...(hasBody && { 'Content-Type': 'application/json' }),
        },
        body: hasBody ? JSON.stringify(body) : undefined,
        signal,
      });
      const { status, headers } = response;
      return { status, headers, data: parse(await response.text()) };
    });
  } catch {
    throw new RequestError('No answer', url);
  }
  const { status, data } = answer;
  if (isPage(answer) && !mayBePage) throw new ForeignAnswer(url);
  for (const listener of listeners) listener();

  if (status >= 200 && status < 300) return answer;
  throw new RequestError(`Answered with status ${status}`, url, { status, data });
}

/** A 404 without JSON is one, too: "404 page not found" means that a gateway does not find the service. */
const isPage = ({ status, data }: Answer): boolean =>
  status === 404 ? typeof data !== 'object' : typeof data === 'string' && /^\s*</.test(data);

/** Passes on an answer of the expected form. Whatever else comes with a success is no answer. */
export const expecting =
  (isExpected: (data: unknown) => boolean) =>
  (answer: Answer): Answer => {
    if (isExpected(answer.data)) return answer;
    throw new ForeignAnswer('');
  };

export const isRecord = (data: unknown): boolean => isMap(data) && 'id' in data;

/** Who asks the database for records gets them, or `null` for none. An answer without a body is none. */
export const isRecords = (data: unknown): boolean =>
  isMap(data) ? isRecord(data) : data !== undefined && typeof data !== 'string';

/** For the address of one record: without its id it would be that of the whole table. */
export async function requestRecord(
  id: string | number | null | undefined,
  ...[datasourceId, url, method, body]: Parameters<typeof request>
): Promise<Answer> {
  if (!id) throw new RequestError('The record has no id', url, { status: 400, data: null });
  // Deletions and links are answered with an empty map, or with a word such as "OK".
  const isDone = (data: unknown) => typeof data === 'string' || isEmpty(data) || isRecords(data);
  const isExpected = method === 'get' || method === 'put' ? isRecord : isDone;
  return request(datasourceId, url, method, body).then(expecting(isExpected));
}

/** For what cannot wait: only the answer may have been lost. */
export const tryTwice = <Result>(send: () => Promise<Result>): Promise<Result> =>
  send().catch((error) => (responseOf(error) ? Promise.reject(error) : send()));

/** Ids reach addresses from links and messages: one that is ".." would lead to another record. */
const leavesPath = (url: string): boolean => /\/(\.|%2e){1,2}(?=[/?#]|$)/i.test(url);

function parse(text: string): unknown {
  try {
    return text === '' ? undefined : JSON.parse(text);
  } catch {
    return text;
  }
}
