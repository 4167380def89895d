// @vitest-environment happy-dom
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../libraries/draw-in-test';
import { protectedStorage } from '../../platform/secure-storage';
import { fakeService } from '../client/fixtures/fake-service';
import { ServicesProvider } from '../context/services';
import { initializeStore } from '../store';
import { fakeJWT, SESSION_KEY } from '../store/auth';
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
afterEach(() => protectedStorage.removeItem(`${SESSION_KEY}db`));

it.each([
  ['nobody', undefined, 'welcome', 'Welcome'],
  ['nobody, in an app that is the same for all', undefined, undefined, 'Home'],
  ['somebody', { userId: 7 }, 'welcome', 'Home'],
  ['somebody whose session has ended', { userId: 7, exp: 1 }, 'welcome', 'Welcome'],
])('opens for %s', async (_, session, authComponentId, first) => {
  const { requests } = fakeService();
  if (session) await protectedStorage.setItem(`${SESSION_KEY}db`, fakeJWT(session));
  const store = initializeStore();
  const app = {
    id: 'app',
    datasources: { db: {} },
    launchComponentId: 'home',
    authComponentId,
    components: {
      home: screen('home', label('Home')),
      welcome: screen('welcome', label('Welcome')),
    },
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
  await vi.waitFor(() => expect(page.textContent).toContain(first));
  // Messages reach the device of whoever is signed in.
  const isSignedIn = session && !('exp' in session);
  await vi.waitFor(() =>
    expect(requests.map(({ line }) => line)).toEqual(isSignedIn ? ['POST /devices'] : []),
  );
});
