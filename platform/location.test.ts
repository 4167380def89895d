import { expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ answer: (_: { granted: boolean }) => {} }));
vi.mock('expo-location', () => ({
  hasServicesEnabledAsync: async () => true,
  // As iOS does: whoever asked before gets no answer any more.
  requestForegroundPermissionsAsync: () =>
    new Promise((resolve) => {
      phone.answer = resolve;
    }),
}));

it('answers everybody who asks for the permission while the user thinks', async () => {
  // By its whole name: the browser has another one.
  const location = await vi.importActual<typeof import('./location')>('./location.ts');
  const reply = async (granted: boolean) => {
    await new Promise((resolve) => setTimeout(resolve, 0));
    phone.answer({ granted });
  };

  const both = Promise.all([
    location.requestLocationPermission(),
    location.requestLocationPermission(),
  ]);
  await reply(true);
  expect(await both).toEqual(['granted', 'granted']);

  const later = location.requestLocationPermission();
  await reply(false);
  expect(await later).toBe('denied');
});
