import { beforeEach, describe, expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import { getCurrentLocation } from '../store/location';
import { setCurrentLocation } from './device-location';
import { fakeService, type Reply } from './fixtures/fake-service';

const DB = 'https://db.test';
const coordinates = { latitude: 37.6872, longitude: -97.3301 };
const wichita = { fullAddress: 'Wichita, Kansas', coordinates };
const position = { coords: coordinates };

/** The browser's geolocation: a position, or the code of its failure. */
let found: typeof position | number;
const read = vi.fn((succeed: (found: unknown) => void, fail: (error: unknown) => void) =>
  typeof found === 'number' ? fail({ code: found, message: 'no position' }) : succeed(found),
);

beforeEach(() => {
  vi.stubGlobal('navigator', { language: 'en', geolocation: { getCurrentPosition: read } });
  read.mockClear();
});

describe('the location', () => {
  const toast = 'Location Data Is Not Available';

  it.each<[string, typeof found, Reply, object, string | undefined, boolean]>([
    [
      'is what the service finds',
      position,
      { body: wichita },
      { location: wichita },
      undefined,
      true,
    ],
    [
      'stays unknown when the user refuses',
      1,
      {},
      { code: 1, message: 'User denied geolocation' },
      undefined,
      true,
    ],
    [
      'stays unknown after a time-out',
      3,
      {},
      { code: 3, message: 'no position' },
      undefined,
      false,
    ],
    [
      'stays unknown when the service fails',
      position,
      { status: 404, body: { message: 'nowhere' } },
      { code: 404, message: 'nowhere' },
      toast,
      false,
    ],
    [
      'stays unknown without a connection',
      position,
      'lost',
      { code: 2, message: 'No answer' },
      toast,
      false,
    ],
  ])('%s', async (_, device, reply, expected, message, resolves) => {
    found = device;
    fakeService(reply);
    const { dispatch, getState } = initializeStore();
    const outcome = Promise.resolve(dispatch(setCurrentLocation(DB, 'app', true)));
    expect(
      await outcome.then(
        () => true,
        () => false,
      ),
    ).toBe(resolves);
    expect(getCurrentLocation(getState())).toEqual(expected);
    expect(getState().toasts.toast?.body).toBe(message);
  });
});

it('that the service cannot tell is told of once, however many screens ask for it', async () => {
  fakeService('lost', 'lost', 'lost');
  const { dispatch, getState } = initializeStore();
  found = position;
  const ask = (isForScreen: boolean) =>
    Promise.resolve(dispatch(setCurrentLocation(DB, 'app', isForScreen))).catch(() => {});
  await ask(true);
  const { toast } = getState().toasts;
  await ask(true);
  expect(getState().toasts.toast).toBe(toast);
  await ask(false);
  expect(getState().toasts.toast).not.toBe(toast);
});

it('is read once a minute for screens, and anew for later actions; a success forgets the last failure', async () => {
  const { requests } = fakeService(...Array(4).fill({ body: wichita }));
  const { dispatch, getState } = initializeStore();
  found = position;
  const search = dispatch(setCurrentLocation(DB, 'app', true));
  await Promise.all([search, dispatch(setCurrentLocation(DB, 'app', false))]);
  expect(dispatch(setCurrentLocation(DB, 'app', true))).toBeUndefined();
  expect(read).toHaveBeenCalledOnce();
  // A clock that was set back must not keep a place for hours.
  for (const passed of [61_000, -3_600_000]) {
    read.mockClear();
    vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + passed);
    await dispatch(setCurrentLocation(DB, 'app', true));
    expect(read).toHaveBeenCalledOnce();
  }

  found = 1;
  await dispatch(setCurrentLocation(DB, 'app', false));
  expect(getCurrentLocation(getState())).toMatchObject({ location: wichita, code: 1 });
  found = position;
  await dispatch(setCurrentLocation(DB, 'app', false));
  expect(getCurrentLocation(getState())).toEqual({ location: wichita });
  expect(requests.map(({ line }) => line)).toEqual(
    Array(4).fill(
      `GET ${DB}/device-location?latitude=37.6872&longitude=-97.3301&appId=app&language=en`,
    ),
  );
});

it('keeps no action waiting for an answer of the user, and is found whenever that comes', async () => {
  vi.useFakeTimers();
  fakeService({ body: wichita });
  const { dispatch, getState } = initializeStore();
  let allow = () => {};
  read.mockImplementationOnce((succeed) => {
    allow = () => succeed(position);
  });
  const forScreen = dispatch(setCurrentLocation(DB, 'app', true));
  const forAction = dispatch(setCurrentLocation(DB, 'app', false));
  await vi.advanceTimersByTimeAsync(15_000);
  await forAction;
  expect(getCurrentLocation(getState())).toEqual({});
  allow();
  await forScreen;
  expect(getCurrentLocation(getState())).toEqual({ location: wichita });
  vi.useRealTimers();
});

it('is not asked for again in a browser once the question was closed', async () => {
  fakeService({ body: wichita });
  const permission = { state: 'prompt' };
  vi.stubGlobal('navigator', { ...navigator, permissions: { query: async () => permission } });
  const { dispatch, getState } = initializeStore();
  found = 1;
  await dispatch(setCurrentLocation(DB, 'app', true));
  found = position;
  await dispatch(setCurrentLocation(DB, 'app', false));
  expect(read).toHaveBeenCalledOnce();
  expect(getCurrentLocation(getState())).toMatchObject({ code: 1 });
  permission.state = 'granted';
  await dispatch(setCurrentLocation(DB, 'app', true));
  expect(getCurrentLocation(getState())).toEqual({ location: wichita });
});
