import { expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import { logout, setAuthToken } from '../store/auth';
import type { AppObject } from '../types';
import { fakeService } from './fixtures/fake-service';
import { oauth } from './oauth';
import { getUserValue, setUserValue } from './user-values';

const app = { id: 'app', datasources: { db: {} } } as unknown as AppObject;

it('keeps values at the service for whoever is signed in, and nowhere for guests', async () => {
  const { requests } = fakeService({ body: { '@maps/map': { zoom: 7 } } }, { body: {} });
  const read = () => getUserValue(app, 'db', '@maps/map', 'zoom');
  const write = () => setUserValue(app, 'db', '@maps/map', 'zoom', 8);
  expect(await read()).toBeNull();
  expect(await write()).toEqual({ '@maps/map': {} });
  expect(requests).toEqual([]);

  const { dispatch } = initializeStore();
  dispatch(setAuthToken('db', 'session'));
  expect(await read()).toBe(7);
  await write();
  expect(requests[1]).toMatchObject({ line: 'PUT db/values/@maps/map/zoom', body: { value: 8 } });
  dispatch(logout(['db']));
});

it.each([
  [200, 5],
  [201, -1],
])('signs in with an outside token, answered with %i', async (status, result) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const { requests } = fakeService({ status, body: { token: 'session', retcode: 5 } });
  const store = initializeStore();
  const outcome = await oauth(
    { token: 'outside' },
    {
      getStore: () => store,
      getApp: () => app,
      getBaseURL: () => 'db',
    },
  );
  expect(outcome).toBe(result);
  expect(store.getState().auth.tokens).toEqual({ db: 'session' });
  expect(requests.map(({ line }) => line)).toEqual(['POST db/databases/db/sessions']);
  store.dispatch(logout(['db']));
});
