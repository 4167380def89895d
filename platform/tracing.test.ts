// @vitest-environment happy-dom
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import {
  captureException,
  finishTransaction,
  getTraceHeaders,
  initTracing,
  sentryTracingInterceptor,
  startTransaction,
} from './tracing';

const typed = 'their secret';
const requests: { url: string; body: string }[] = [];
const send = async (url: string, { body }: { body: string }) => {
  requests.push({ url, body });
  return new Response();
};
// The library looks for the browser's own way to send, past any wrapping.
send.toString = () => 'function fetch() { [native code] }';

async function nextReport() {
  const { url, body } = await vi.waitFor(() => requests.shift() ?? Promise.reject(), 4000);
  expect(url).toMatch('https://errors.example/api/42/envelope/');
  expect(body).not.toContain(typed);
  return JSON.parse(body.trim().split('\n').at(-1) ?? '');
}

beforeAll(() => {
  vi.stubGlobal('fetch', send);
  const options = { errorSampleRate: 1, traceDomains: ['plates.example'] };
  initTracing('https://abc123@errors.example/42', options, 1);
});
afterAll(() => vi.unstubAllGlobals());

it('reports what a screen did and what went wrong on it, without what people have typed', async () => {
  const data = { componentId: 'menu', platform: 'web' };
  const transaction = startTransaction({ name: 'Screen::setup', op: 'Screen::setup', data });
  const signIn = async (_password: string) => Promise.reject(new Error('Refused'));
  await expect(sentryTracingInterceptor(signIn, 'executeAction')(typed)).rejects.toThrow('Refused');
  transaction.setStatus('ok');
  finishTransaction(transaction);

  const { trace } = transaction;
  expect(await nextReport()).toMatchObject({
    type: 'transaction',
    transaction: 'Screen::setup',
    contexts: { trace: { trace_id: trace.trace_id, status: 'ok', data } },
    spans: [{ op: 'executeAction', status: 'unknown_error', parent_span_id: trace.span_id }],
  });

  captureException(new Error('Caught'));
  const rejection = new Event('unhandledrejection');
  window.dispatchEvent(Object.assign(rejection, { reason: { password: typed } }));
  for (const value of ['Caught', expect.stringContaining('keys: password')]) {
    expect(await nextReport()).toMatchObject({
      exception: { values: [{ value }] },
      contexts: { trace: { trace_id: trace.trace_id, data } },
    });
  }
});

it.each([
  ['http://localhost:4100/db/values', true],
  ['https://api.plates.example/db?search=taco', true],
  ['/db/values', true],
  ['https://one.more.plates.example/', false],
  ['http://api.plates.example/', false],
  ['https://api.other.example/?from=localhost', false],
])('sends the trace along to %s: %s', (url, isTraced) => {
  const { trace } = startTransaction({ name: 'Screen::setup' });
  const header = getTraceHeaders(url)['sentry-trace'];
  expect(header).toBe(isTraced ? `${trace.trace_id}-${trace.span_id}-1` : undefined);
});
