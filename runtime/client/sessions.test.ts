// @vitest-environment happy-dom
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { protectedStorage } from '../../platform/secure-storage';
import { initializeStore } from '../store';
import {
  fakeJWT,
  getAuthenticated,
  getAuthToken,
  getPayload,
  logout,
  setAuthToken,
  unsafeGetToken,
} from '../store/auth';
import { changeValue, getValue } from '../store/form-inputs';
import type { DataModel } from '../types';
import { fakeService } from './fixtures/fake-service';
import { openServices } from './fixtures/spot-list';
import { fetch } from './records';
import { authenticate, restartSession } from './sessions';
import { checkRecord } from './writes';

const DB = 'https://db.test';
const datasources = { ds: {}, other: {} } as unknown as DataModel;
const token = fakeJWT({ userId: 7, name: 'Zoë' });
const device = new Map<string, string>();

beforeEach(() => {
  device.clear();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(protectedStorage, 'getAllKeys').mockImplementation(async () => [...device.keys()]);
  vi.spyOn(protectedStorage, 'getItem').mockImplementation(async (key) => device.get(key) ?? null);
  vi.spyOn(protectedStorage, 'setItem').mockImplementation(async (key, value) => {
    device.set(key, value);
  });
  vi.spyOn(protectedStorage, 'removeItem').mockImplementation(async (key) => {
    device.delete(key);
  });
});

/** A new run of the app, up to the moment when it knows whether somebody is signed in. */
async function openApp(store = initializeStore()) {
  const isSignedIn = () => getAuthenticated(store.getState(), datasources);
  restartSession(store);
  expect(isSignedIn()).toBeNull();
  await vi.waitFor(() => expect(isSignedIn()).not.toBeNull());
  return { ...store, isSignedIn };
}

it('keeps a login over restarts, and a logout too', async () => {
  const { requests } = fakeService({ body: { token, temporary: true } });
  const first = await openApp();
  expect(first.isSignedIn()).toBe(false);
  await first.dispatch(authenticate(DB, 'ds', { password: 'p', email: 'e' }));
  expect(first.isSignedIn()).toBe(true);
  expect(first.getState().auth.userUsedTemporaryLogin).toBe(true);
  expect(requests).toEqual([
    {
      line: `POST ${DB}/databases/ds/sessions`,
      authorization: undefined,
      body: { password: 'p', email: 'e' },
    },
  ]);

  const second = await openApp();
  expect(second.isSignedIn()).toBe(true);
  second.dispatch(changeValue({ id: '1' }, 'search', 'taco'));
  second.dispatch(logout(['ds', 'other']));
  expect(second.isSignedIn()).toBe(false);
  expect(getValue(second.getState(), { id: '1' }, 'search')).toBeUndefined();
  expect(unsafeGetToken('ds')).toBeUndefined();
  expect((await openApp()).isSignedIn()).toBe(false);
});

it.each([
  ['ends with an account that was deleted elsewhere', { status: 404 }, false],
  ['ends with a new password that was set elsewhere', { status: 401, body: '' }, false],
  ['outlives a failure of the service', { status: 500 }, true],
  ['outlives what a gateway says in its place', { status: 401, body: '<html>' }, true],
  ['outlives a gateway that does not find the service', { status: 404, body: 'Not found' }, true],
  ['outlives one that does not even say so', { status: 404, body: '' }, true],
  ['waits for the record of its user after an empty answer', { body: '' }, true],
])('a session %s', async (_, reply, isSignedIn) => {
  device.set('SESSION_TOKEN-ds', token);
  fakeService(reply);
  const app = await openApp();
  const self = { datasourceId: 'ds', tableId: 'users', id: 7, isCurrentUser: true };
  await expect(app.dispatch(fetch(DB, self))).rejects.toThrow();
  expect(app.isSignedIn()).toBe(isSignedIn);
  expect((await openApp()).isSignedIn()).toBe(isSignedIn);
});

it('ends a session that the service refuses when a form is checked', async () => {
  device.set('SESSION_TOKEN-ds', token);
  fakeService({ status: 401 });
  const app = await openApp();
  const services = openServices({ getStore: () => app });
  const self = { datasourceId: 'ds', tableId: 'users', id: 7 };
  await expect(checkRecord(services, self, { name: 'Zoë' })).rejects.toThrow();
  expect(app.isSignedIn()).toBe(false);
});

it('takes up only what is a session', async () => {
  device.set('SESSION_TOKEN-ds', token);
  device.set('SESSION_TOKEN-a-b', token);
  device.set('SESSION_TOKEN-', token);
  device.set('SESSION_TOKEN-other', '');
  device.set('root', token);
  expect((await openApp()).getState().auth.tokens).toEqual({ ds: token });
});

it.each([
  ['keeps what was typed before a restart', 60, 'Crisp!'],
  ['forgets it when the session has run out meanwhile', -60, undefined],
])('%s', async (_, secondsLeft, expected) => {
  const exp = Math.floor(Date.now() / 1000) + secondsLeft;
  device.set('SESSION_TOKEN-ds', fakeJWT({ userId: 7, exp }));
  const store = initializeStore();
  const review = { id: 'review 1' };
  store.dispatch(changeValue(review, 'comment', 'Crisp!'));
  const { getState } = await openApp(store);
  expect(getValue(getState(), review, 'comment')).toBe(expected);
});

it('opens the app when the storage cannot be read', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(protectedStorage, 'getAllKeys').mockRejectedValue(new Error('locked'));
  expect((await openApp()).isSignedIn()).toBe(false);
});

it.each([
  ['a refusal', { status: 401 }],
  ['an answer without a token', { body: {} }],
])('signs nobody in on %s', async (_, reply) => {
  fakeService(reply);
  const { dispatch, isSignedIn } = await openApp();
  await expect(dispatch(authenticate(DB, 'ds', {}))).rejects.toThrow();
  expect(isSignedIn()).toBe(false);
  expect([...device]).toEqual([]);
});

it('finds the token of the main datasource', () => {
  initializeStore().dispatch(setAuthToken('ds', token));
  expect(unsafeGetToken('', { datasources })).toBe(token);
  expect(unsafeGetToken('')).toBeUndefined();
});

it('refuses to store a session under no name', () => {
  const { dispatch, getState } = initializeStore();
  expect(() => dispatch(setAuthToken('', token))).toThrow('datasourceId cannot be blank');
  expect(getAuthToken(getState(), '')).toBeUndefined();
});

describe('the payload of a token', () => {
  const now = Date.parse('2024-05-01T10:00:00Z');

  it.each([
    ['without an expiry', fakeJWT({ userId: 7 }), true],
    ['with the expiry 0', fakeJWT({ exp: 0 }), true],
    ['that expires now', fakeJWT({ exp: now / 1000 }), true],
    ['that expired a millisecond ago', fakeJWT({ exp: (now - 1) / 1000 }), false],
    ['that is rubbish', 'no.token', false],
    ['that holds no map', `a.${btoa('7')}.b`, false],
    ['that is missing', undefined, false],
  ])('%s', (_, text, isValid) => {
    vi.useFakeTimers({ now });
    expect(getPayload(text) !== null).toBe(isValid);
    vi.useRealTimers();
  });

  it('is read as UTF-8', () => {
    expect(getPayload(token)).toEqual({ userId: 7, name: 'Zoë' });
  });
});

it('ends with a logout in another window, and leaves the next session there alone', async () => {
  device.set('SESSION_TOKEN-ds', token);
  const app = await openApp();
  device.set('SESSION_TOKEN-ds', 'of the next person');
  vi.mocked(protectedStorage.removeItem).mockImplementation(async (key, value) => {
    if (device.get(key) === value) device.delete(key);
  });
  const key = 'SESSION_TOKEN-ds';
  window.dispatchEvent(new StorageEvent('storage', { key, storageArea: localStorage }));
  expect(app.isSignedIn()).toBe(false);
  expect(app.getState().auth.hasLoggedOut).toBe(false);
  expect(device.get(key)).toBe('of the next person');
});
