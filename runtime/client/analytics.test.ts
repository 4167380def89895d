import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import { fakeJWT, setAuthToken } from '../store/auth';
import type { ActionContext, ActionRecord, AppObject, ScreenDefinition } from '../types';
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

  const link = (target: string): ActionRecord => ({
    id: 'link',
    actionType: 'navigate',
    options: { target },
  });

  it.each<[ActionRecord, string, object]>([
    [link('map'), 'navigate', { Screen: 'Home', 'Target Screen': 'Map' }],
    [link('navigation.back'), 'Link Back', { Screen: 'Home' }],
    [{ id: 'leave', actionType: 'logout' }, 'logout', { Screen: 'Home' }],
  ])('as an event: %o', async (action, event, screens) => {
    const { requests } = fakeService();
    setAnalyticsURL('https://stats.test');
    initializeStore().dispatch(setAuthToken('ds', fakeJWT({ userId: 7 })));
    logEvent(action, app, home, { appVersion: 'v1' });
    logEvent(action, app, home, { disableAnalytics: true });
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
    const ofOrganization = { ...app, OrganizationId: 1 };
    await logAppAction(link('map'), ofOrganization, { ...context, screen: true });
    await logAppAction({ id: 'add', actionType: 'createObject' }, ofOrganization, context);
    const question: ActionRecord = { id: 'ask', actionType: 'notificationPermission' };
    await logAppAction(question, ofOrganization, context);
    const info = { appId: 'app', orgId: 1 };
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
