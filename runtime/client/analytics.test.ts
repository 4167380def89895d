import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { actionTypes } from '../constants';
import { initializeStore } from '../store';
import { fakeJWT, setAuthToken } from '../store/auth';
import type { ActionContext, AppObject, ScreenDefinition } from '../types';
import { logAppAction, logEvent, setAnalyticsURL } from './analytics';
import { fakeService } from './fixtures/fake-service';
import { fetch } from './records';

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse('2024-05-01T10:00:00Z') });
  vi.stubGlobal('window', { innerWidth: 768, innerHeight: 1024 });
  vi.stubGlobal('document', { getElementById: () => null });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

describe('an action is reported', () => {
  const home = { id: 'home', name: 'Home' } as ScreenDefinition;
  const map = { id: 'map', name: 'Map' } as ScreenDefinition;
  const app = {
    id: 'app',
    datasources: { ds: {} },
    components: { home, map },
  } as unknown as AppObject;

  it.each([
    [
      actionTypes.NAVIGATE,
      { target: 'map' },
      'navigate',
      { Screen: 'Home', 'Target Screen': 'Map' },
    ],
    [actionTypes.NAVIGATE, { target: 'navigation.back' }, 'Link Back', { Screen: 'Home' }],
    [actionTypes.LOGOUT, {}, 'logout', { Screen: 'Home' }],
  ])('as an event: %s %o', async (type, options, event, screens) => {
    const { requests } = fakeService();
    setAnalyticsURL('https://stats.test');
    initializeStore().dispatch(setAuthToken('ds', fakeJWT({ userId: 7 })));
    logEvent(type, app, home, options, { appVersion: 'v1' });
    logEvent(type, app, home, options, { disableAnalytics: true });
    await vi.runAllTimersAsync();
    expect(requests).toMatchObject([{ line: 'POST https://stats.test/events' }]);
    expect(requests[0].body).toEqual({
      appId: 'app',
      userId: 7,
      event,
      metadata: {
        ...screens,
        appVersion: 'v1',
        platform: 'web',
        windowSize: { width: 768, height: 1024 },
        device: 'tablet',
        afterAppActions: true,
      },
    });
  });

  it('in the log of the service, which may fail', async () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const { requests } = fakeService({}, 'lost');
    const context = {
      getBaseURL: () => 'https://db.test',
      getDatasources: () => ({}),
    } as Partial<ActionContext> as ActionContext;
    const info = { appId: 'app', orgId: 1 };
    await logAppAction({ ...info, actionType: 'navigate' }, {}, { ...context, screen: true });
    await logAppAction({ ...info, actionType: 'createObject' }, {}, context);
    await logAppAction({ ...info, actionType: 'notificationPermission' }, {}, context);
    const date = '2024-05-01T10:00:00.000Z';
    expect(requests.map(({ body }) => body)).toEqual([
      { actionType: 'navigate', sourceType: 'screen', date, ...info },
      { actionType: 'createObject', sourceType: 'component', date, ...info },
    ]);
    expect(error).toHaveBeenCalledOnce();
  });
});

it('tells who the users are as their own record is fetched', async () => {
  const user = { id: 7, name: 'Casey', email: 'casey@plates.test', radius: 25 };
  const { requests } = fakeService({ body: user }, { body: user });
  setAnalyticsURL('https://stats.test');
  const { dispatch } = initializeStore();
  const place = { appId: 'app', datasourceId: 'ds', tableId: 'users', id: 7 };
  await dispatch(fetch('https://db.test', place));
  await dispatch(fetch('https://db.test', { ...place, isCurrentUser: true }));
  await vi.runAllTimersAsync();
  expect(requests.slice(2)).toMatchObject([{ line: 'POST https://stats.test/users' }]);
  expect(requests[2].body).toEqual({
    appId: 'app',
    userId: 7,
    name: 'Casey',
    email: 'casey@plates.test',
  });
});
