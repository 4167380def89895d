import { afterEach, expect, it, vi } from 'vitest';
import { setPlatformName } from './platform-name';

const phone = vi.hoisted(() => ({
  isAllowed: false,
  isOn: true,
  answer: (_: { granted: boolean; canAskAgain: boolean }) => {},
}));
const getCurrentPositionAsync = vi.hoisted(() =>
  vi.fn(async (_: object) => {
    if (!phone.isOn) throw new Error('The location is switched off');
    return { coords: { latitude: 1, longitude: 2 } };
  }),
);
vi.mock('expo-location', () => ({
  Accuracy: {},
  getCurrentPositionAsync,
  getForegroundPermissionsAsync: async () => ({ granted: phone.isAllowed, canAskAgain: true }),
  getLastKnownPositionAsync: async () => null,
  hasServicesEnabledAsync: async () => true,
  // As iOS does: whoever asked before gets no answer any more.
  requestForegroundPermissionsAsync: () =>
    new Promise((resolve) => {
      phone.answer = resolve;
    }),
}));

/** By its whole name: the browser has another one. */
const location = await vi.importActual<typeof import('./location')>('./location.ts');

const reply = async (granted: boolean) => {
  await new Promise((resolve) => setTimeout(resolve, 0));
  phone.answer({ granted, canAskAgain: true });
};

afterEach(() => setPlatformName(undefined));

it('answers everybody who asks for the permission while the user thinks', async () => {
  const both = Promise.all([
    location.requestLocationPermission(),
    location.requestLocationPermission(),
  ]);
  await reply(true);
  expect(await both).toEqual(['granted', 'granted']);
});

it('takes a no for an answer, until its user or the settings of the phone say something else', async () => {
  const ask = async (wouldAllow: boolean) => {
    const permission = location.requestLocationPermission();
    await reply(wouldAllow);
    return permission;
  };
  setPlatformName('android');
  expect(await ask(false)).toBe('denied');
  expect(await ask(true)).toBe('denied');
  location.forgetRefusals();
  expect(await ask(true)).toBe('granted');

  expect(await ask(false)).toBe('denied');
  phone.isAllowed = true;
  expect(await ask(false)).toBe('granted');

  // Those of iOS have "Ask Next Time".
  setPlatformName('ios');
  expect(await ask(false)).toBe('denied');
  expect(await ask(true)).toBe('granted');
});

it('has the phone offer to switch the location on, once each time that it has been switched off', async () => {
  const offers = [];
  for (const isOn of [true, false, false, true, false]) {
    phone.isOn = isOn;
    await location.getCurrentPosition().catch(() => {});
    offers.push(getCurrentPositionAsync.mock.lastCall?.[0]);
  }
  expect(offers).toMatchObject(
    [true, true, false, false, true].map((mayShowUserSettingsDialog) => ({
      mayShowUserSettingsDialog,
    })),
  );

  location.forgetRefusals();
  await location.getCurrentPosition().catch(() => {});
  expect(getCurrentPositionAsync).toHaveBeenLastCalledWith(offers[0]);
});
