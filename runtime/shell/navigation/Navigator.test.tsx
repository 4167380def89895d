// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { PushListeners } from '../../../platform/push';
import { initTracing } from '../../../platform/tracing';
import { bind, list } from '../../bindings/fixtures/market';
import { fakeService } from '../../client/fixtures/fake-service';
import { transitions } from '../../constants';
import { useServices } from '../../context/services';
import { fakeJWT, loadComplete, setAuthToken, setTemporaryLoginStatus } from '../../store/auth';
import { clickNotification } from '../../store/notifications';
import type { LayoutNode, Services } from '../../types';
import { custom, label, link, openApp, screen } from '../fixtures/open-app';

let listeners: PushListeners;
vi.mock('../../../platform/push', () => ({
  getPushToken: async () => 'device',
  getInitialMessage: async () => null,
  listenForMessages: (given: PushListeners) => {
    listeners = given;
    return () => {};
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  initTracing(undefined);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const Field = () => <input />;

it('keeps the screen directly below as it was left, and opens older ones anew', async () => {
  const { top, tap, goBack } = await openApp(
    [screen('home', custom('Field'), link('a')), screen('a', link('b')), screen('b', label('End'))],
    { components: { Field } },
  );
  const field = () => top().querySelector('input') as HTMLInputElement;
  field().value = 'typed';
  await tap('to a');
  await goBack();
  expect(field().value).toBe('typed');

  await tap('to a');
  await tap('to b');
  await goBack(2);
  expect(field().value).toBe('');
});

it('keeps the data of the screen in use up to date, and lets a closed one rest', async () => {
  const { requests } = fakeService();
  const trucks = bind('trucks', list('users'), { options: { listenForChanges: true } });
  const live = {
    ...screen('live', label('Trucks')),
    objects: [{ id: 'cards', type: 'libraryComponent' as const }],
    dataBindings: { trucks },
  };
  const { tap, goBack } = await openApp([screen('home', link('live')), live]);
  const count = async () => {
    requests.length = 0;
    await act(() => vi.advanceTimersByTimeAsync(25_000));
    return requests.length;
  };
  await tap('to live');
  expect(await count()).toBe(2);
  await goBack();
  expect(await count()).toBe(0);
});

it.each([
  ['stays in its place under a translucent one', 'rgba(0, 0, 0, 0.5)', 'translateX(0px)'],
  ['moves aside under any other', '#fff', 'translateX(-102.4px)'],
])('a screen %s', async (_, backgroundColor, place) => {
  const push = link('next', { transition: transitions.PUSH });
  const next = { ...screen('next', label('Really?')), backgroundColor };
  const { page, tap } = await openApp([screen('home', push), next]);
  await tap('to next');
  const covered = page.querySelector<HTMLElement>('[data-testid="covered-screen"]');
  expect(covered?.style.transform).toBe(place);
});

let services: Services;
const Asker = () => {
  services = useServices();
  return null;
};
const back = { target: 'navigation.back' };
const onward = { target: 'onward' };
it.each<[string, object, string[], string[]]>([
  ['back, in time', back, [], ['to card', 'to list']],
  ['back, after somebody went back', back, ['back'], ['to card', 'to list']],
  ['back, below another screen', back, ['to cover'], ['Cover', 'to card']],
  ['on, in time', onward, [], ['Onward', 'to cover']],
  ['on, after somebody went back', onward, ['back'], ['to card', 'to list']],
  ['on, below another screen', onward, ['to cover'], ['Cover', 'to cover']],
])('a card that wants to lead %s', async (_, route, before, after) => {
  const { text, tap, goBack, settle } = await openApp(
    [
      screen('home', link('list')),
      screen('list', link('card')),
      screen('card', custom('Asker'), link('cover')),
      screen('cover', label('Cover')),
      screen('onward', label('Onward')),
    ],
    { components: { Asker } },
  );
  await tap('to list');
  await tap('to card');
  const { navigate, getOpening } = services;
  for (const step of before) await (step === 'back' ? goBack() : tap(step));
  await act(async () => void navigate(route, getOpening()));
  await settle();
  const seen = [text()];
  await goBack();
  expect([...seen, text()]).toEqual(after);
});

it('can leave a screen that does not exist', async () => {
  const { text, tap } = await openApp([screen('home', link('constructor'))]);
  await tap('to constructor');
  expect(text()).toBe('Screen Missing');
  await tap('Screen Missing');
  expect(text()).toBe('to constructor');
});

it('keeps the failure of one screen from the others', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const broken = screen('broken', null as unknown as LayoutNode);
  const { text, tap, goBack } = await openApp([
    screen('home', link('broken'), link('sound')),
    broken,
    screen('sound', label('All is well')),
  ]);
  const home = text();
  await tap('to broken');
  expect(text()).toMatch(/went wrong/);
  await goBack();
  expect(text()).toBe(home);
  await tap('to sound');
  expect(text()).toBe('All is well');
});

it('draws a home screen that has failed once more, then leads to the start', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const home = screen('home', label('Home'));
  const { layout } = home;
  let isBroken = true;
  Object.defineProperty(home, 'layout', {
    get() {
      if (isBroken) throw new Error('broken');
      return layout;
    },
  });
  const failure = 'Something went wrong. Tap to go back.';
  const { text, tap } = await openApp([screen('start', link('home')), home]);
  await tap('to home');
  await tap(failure);
  expect(text()).toBe(failure);
  await tap(failure);
  expect(text()).toBe('to home');

  await tap('to home');
  isBroken = false;
  await tap(failure);
  expect(text()).toBe('Home');
});

it('asks for a new password after a login with a temporary one, once', async () => {
  const { store, text, tap, goBack } = await openApp([
    screen('login', link('home')),
    screen('home', label('Home')),
  ]);
  store.dispatch(setAuthToken('db', fakeJWT({ userId: 7 })));
  store.dispatch(loadComplete());
  store.dispatch(setTemporaryLoginStatus(true));
  await tap('to home');
  expect(text()).toMatch(/password/i);
  await goBack();
  expect(text()).toBe('Home');
});

it('opens the screen of a message once somebody has tapped it', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const { store, text, settle, tap, goBack } = await openApp(
    [
      screen('home', link('login')),
      screen('login', label('Log in')),
      screen('spot', label(['Spot ', { type: 'param', paramId: 'spot', dataType: 'text' }])),
    ],
    { skipNotifications: false },
  );
  await tap('to login');
  const happen = async (event: () => unknown) => {
    await act(async () => void event());
    await settle();
  };
  const message = (target?: string, spot = '7') => ({
    data: { appId: 'app', spot, ...(target && { target }) } as Record<string, string>,
    notification: { title: 'Taco Bus is open' },
  });

  await happen(() => listeners.onMessage(message('spot')));
  expect(text()).toBe('Log in');
  await happen(() => store.dispatch(clickNotification()));
  expect(text()).toBe('Spot 7');

  await happen(() => listeners.onOpened(message('spot', '8')));
  expect(text()).toBe('Spot 7');
  await goBack();
  expect(text()).toBe('Log in');

  await happen(() => listeners.onOpened(message()));
  expect(text()).toBe('to login');
});
