// @vitest-environment happy-dom
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { initializeStore } from '../store';
import { fakeJWT, loadComplete, logout, setAuthToken } from '../store/auth';
import { tellTime } from '../store/clock';
import type { AppObject, RuntimeStore } from '../types';
import { attendRegistration } from './device-registration';
import { fakeService, type Reply } from './fixtures/fake-service';

const app = { id: 'app', datasources: { db: {} } } as unknown as AppObject;
const [ann, ben] = [fakeJWT({ userId: 1 }), fakeJWT({ userId: 2 })];

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'error').mockReturnValue();
  sessionStorage.clear();
});

async function open(store: RuntimeStore, ...replies: Reply[]) {
  const { requests } = fakeService(...replies);
  store.dispatch(loadComplete());
  const stop = attendRegistration({
    getStore: () => store,
    getApp: () => app,
    getNotificationsURL: () => '',
    getDeviceId: () => 'device',
  });
  const pass = (seconds = 0) => vi.advanceTimersByTimeAsync(seconds * 1000);
  await pass();
  const sent = () =>
    requests.map(({ line, body }) => [line.slice(6), (body as { token?: string }).token]);
  return { sent, pass, stop };
}

it('is registered for whoever is signed in, and for nobody else', async () => {
  const store = initializeStore();
  const { sent, pass } = await open(store);
  expect(sent()).toEqual([]);
  store.dispatch(setAuthToken('db', ann));
  await pass();
  store.dispatch(logout(['db']));
  await pass();
  expect(sent()).toEqual([
    ['devices', ann],
    ['devices/unregister', ann],
  ]);
});

it('takes off who has left without a connection, at the next start if need be', async () => {
  const store = initializeStore();
  store.dispatch(setAuthToken('db', ann));
  const { sent, pass, stop } = await open(store, {}, 'lost', { status: 503 });
  store.dispatch(logout(['db']));
  await pass(1);
  // What else happens is no reason to ask sooner.
  store.dispatch(tellTime(0));
  await pass(10);
  expect(sent()).toHaveLength(3);
  stop();

  const next = await open(initializeStore());
  expect(next.sent()).toEqual([['devices/unregister', undefined]]);
  next.stop();
  expect((await open(initializeStore())).sent()).toEqual([]);
});

it('registers for the next person in place of taking off the last one', async () => {
  const store = initializeStore();
  store.dispatch(setAuthToken('db', ann));
  const { sent, pass } = await open(store, {}, 'lost', 'lost');
  store.dispatch(logout(['db']));
  await pass();
  store.dispatch(setAuthToken('db', ben));
  await pass(21);
  expect(sent().slice(1)).toEqual([
    ['devices/unregister', ann],
    ['devices', ben],
    ['devices', ben],
  ]);
});
