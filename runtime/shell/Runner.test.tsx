// @vitest-environment happy-dom
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { draw } from '../../libraries/draw-in-test';
import { protectedStorage } from '../../platform/secure-storage';
import { fakeService } from '../client/fixtures/fake-service';
import { ServicesProvider } from '../context/services';
import { pass } from '../inputs/fixtures/type-into';
import { initializeStore } from '../store';
import { fakeJWT } from '../store/auth';
import { FETCH_COLLECTION, getCollection } from '../store/data';
import type { AppObject } from '../types';
import { label, screen } from './fixtures/open-app';
import { Runner } from './Runner';
import { createRunnerServices } from './RunnerWrapper';

vi.mock('../../platform/push', () => ({
  getPushToken: async () => 'device',
  getInitialMessage: async () => null,
  listenForMessages: () => () => {},
}));

beforeEach(() => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockReturnValue();
});
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/** Opens an app as the device finds it, with the session that it has kept. */
async function openApp(session: object | undefined, screens: AppObject['components']) {
  const { requests } = fakeService();
  if (session) await protectedStorage.setItem('SESSION_TOKEN-db', fakeJWT(session));
  const store = initializeStore();
  const app = {
    id: 'app',
    datasources: { db: {} },
    launchComponentId: 'home',
    authComponentId: screens.welcome && 'welcome',
    components: screens,
  } as unknown as AppObject;
  const urls = { baseURL: '', baseAPIURL: '', notificationsURL: '' };
  const services = { ...createRunnerServices({ ...urls, app }), getStore: () => store };
  const { page } = await draw(
    <Provider store={store as unknown as Store}>
      <ServicesProvider value={services}>
        <Runner app={app} />
      </ServicesProvider>
    </Provider>,
  );
  return { page, requests, store };
}

const home = screen('home', label('Home'));
const welcome = screen('welcome', label('Welcome'));

it.each([
  ['nobody', undefined, { home, welcome }, 'Welcome'],
  ['nobody, in an app that is the same for all', undefined, { home }, 'Home'],
  ['somebody', { userId: 7 }, { home, welcome }, 'Home'],
  ['somebody whose session has ended', { userId: 7, exp: 1 }, { home, welcome }, 'Welcome'],
])('opens for %s', async (_, session, screens, first) => {
  const { page, requests } = await openApp(session, screens);
  await vi.waitFor(() => expect(page.textContent).toContain(first));
  // Messages reach the device of whoever is signed in.
  const isSignedIn = session && !('exp' in session);
  await vi.waitFor(() =>
    expect(requests.map(({ line }) => line)).toEqual(isSignedIn ? ['POST /devices'] : []),
  );
});

it('goes with the time while nothing else happens, and asks for a login when the session ends', async () => {
  vi.useFakeTimers({ now: new Date('2024-05-01T23:50:00Z') });
  onTestFinished(() => void vi.useRealTimers());
  const untilMidnight = {
    bindingType: 'visibility',
    source: { type: 'dateTime', dataType: 'date', options: {} },
    comparator: '<',
    comparison: '2024-05-02T00:00:00Z',
  };
  const screens = {
    home: screen('home', label('Open', { attributes: { visibility: untilMidnight } })),
    welcome,
  };
  const session = { userId: 7, exp: Date.parse('2024-05-02T01:00:00Z') / 1000 };
  const { page, store } = await openApp(session, screens);
  const meta = { datasourceId: 'db', tableId: 'spots', bindingId: ['own spots'] };
  store.dispatch({ type: `${FETCH_COLLECTION}_FULFILLED`, payload: { data: [{ id: 1 }] }, meta });
  const ownSpots = () => getCollection(store.getState(), 'own spots');
  expect(ownSpots()).toHaveLength(1);
  const shown = () => page.querySelector('[data-testid="top-screen"]')?.textContent;
  await pass(60_000);
  expect(shown()).toBe('Open');
  await pass(10 * 60_000);
  expect(shown()).toBe('');
  await pass(60 * 60_000);
  expect(shown()).toBe('Welcome');
  expect(ownSpots()).toBeNull();
});
