import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { dismissKeyboard } from '../../../platform/keyboard';
import { setPlatformName } from '../../../platform/platform-name';
import { setCurrentLocation } from '../../client/device-location';
import { fakeService } from '../../client/fixtures/fake-service';
import { fetchAutocompleteResults, fetchPlaceDetails } from '../../client/places';
import { DEBOUNCE_TIME } from '../../constants';
import { initializeStore } from '../../store';
import { DEVICE_LOCATION_REJECTED, SET_CURRENT_LOCATION } from '../../store/location';
import type { AppObject, LayoutNode, ScreenDefinition } from '../../types';
import { getEndInForm } from './form-position';
import { PlaceSearch } from './place-search';
import { getListHeight, getPlaceStyles } from './place-styles';

vi.mock('../../client/places', () => ({
  fetchAutocompleteResults: vi.fn(),
  fetchPlaceDetails: vi.fn(),
  isPlace: () => true,
}));
vi.mock('../../../platform/keyboard', () => ({ dismissKeyboard: vi.fn() }));

const suggest = vi.mocked(fetchAutocompleteResults);
const findDetails = vi.mocked(fetchPlaceDetails);

const depot = { id: 'depot', primaryText: 'Depot' };
const HERE = { name: 'Here', coordinates: { latitude: 38, longitude: -98 } };
const DEPOT = { fullAddress: '1 Depot St', coordinates: { latitude: 37, longitude: -97 } };

beforeEach(() => {
  vi.useFakeTimers();
  suggest.mockReset().mockResolvedValue({ places: [depot] });
  findDetails.mockReset().mockResolvedValue(DEPOT);
  vi.mocked(dismissKeyboard).mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  setPlatformName(undefined);
});

function openSearch() {
  const store = initializeStore();
  const onChoose = vi.fn();
  const search = new PlaceSearch(
    {
      getApp: () => ({ id: 'app' }) as AppObject,
      getBaseAPIURL: () => 'api',
      getBaseURL: () => 'db',
      getStore: () => store,
    },
    onChoose,
  );
  search.focus();
  return { store, search, onChoose };
}

const pause = () => vi.advanceTimersByTimeAsync(DEBOUNCE_TIME);
const searches = () => suggest.mock.calls.map(([, , , text]) => text);
const tokens = () => suggest.mock.calls.map(([, , token]) => token);

describe('a search for places', () => {
  it('asks once for each pause, and takes the place with all its details', async () => {
    const { search, store, onChoose } = openSearch();
    store.dispatch({ type: SET_CURRENT_LOCATION, payload: HERE });
    for (const text of ['d', 'de', 'dep']) search.type(text);
    await pause();
    expect(searches()).toEqual(['dep']);
    expect(suggest.mock.lastCall?.at(-1)).toEqual(HERE.coordinates);
    await search.choose(depot);
    expect(search.getState()).toMatchObject({ place: DEPOT, text: '1 Depot St', isOpen: false });
    expect(onChoose.mock.calls).toEqual([[DEPOT]]);

    // Typing on gives the place up and starts another search, at once.
    search.type('1 Depot S');
    expect(onChoose).toHaveBeenLastCalledWith(null);
    expect(searches()).toEqual(['dep', '1 Depot S']);
    expect(new Set(tokens()).size).toBe(2);
  });

  it('takes a chosen place that comes late, and leaves people alone who type elsewhere', async () => {
    let answer = (_: typeof DEPOT) => {};
    findDetails.mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const { search, onChoose } = openSearch();
    search.type('dep');
    await pause();
    search.choose(depot);
    search.blur();
    await pause();
    expect(search.getState()).toMatchObject({ text: 'dep', isOpen: false });
    answer(DEPOT);
    await pause();
    expect(onChoose).toHaveBeenCalledWith(DEPOT);
    expect(dismissKeyboard).not.toHaveBeenCalled();

    // There is nothing more to wait for.
    search.focus();
    search.blur();
    await pause();
    expect(search.getState()).toMatchObject({ place: DEPOT, isLoading: false });
  });

  it('is emptied by a refusal of the details, and goes on', async () => {
    findDetails.mockResolvedValue(undefined);
    const { search, store, onChoose } = openSearch();
    search.type('dep');
    await pause();
    await search.choose(depot);
    expect(search.getState()).toMatchObject({ text: '', isLoading: false });
    expect(store.getState().toasts.toast?.body).toBe('Location Data Is Not Available');
    expect(onChoose).toHaveBeenCalledWith(null);
    search.type('dep');
    await pause();
    expect(new Set(tokens()).size).toBe(1);
  });

  it.each<[string, (search: PlaceSearch) => void]>([
    ['a newer search', (search) => search.type('market')],
    ['an emptied field', (search) => search.type('')],
    ['another field', (search) => search.blur()],
    [
      'another letter and another field',
      (search) => {
        search.type('depo');
        search.blur();
      },
    ],
    ['a place from elsewhere', (search) => search.show(DEPOT)],
  ])('has no use for an answer that comes after %s', async (_, goOn) => {
    let answer = (_: { places: (typeof depot)[] }) => {};
    suggest.mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const { search } = openSearch();
    search.type('dep');
    await pause();
    goOn(search);
    answer({ places: [depot] });
    await vi.advanceTimersByTimeAsync(0);
    expect(search.getState().suggestions).toBeUndefined();
    await pause();
    expect(search.getState().isLoading).toBe(false);
  });

  it('keeps no text that names no place, but lets a click below the list land first', async () => {
    const { search, onChoose } = openSearch();
    search.type('dep');
    await pause();
    search.blur();
    expect(search.getState().isOpen).toBe(true);
    await pause();
    expect(search.getState()).toMatchObject({ text: '', isOpen: false });
    expect(onChoose).not.toHaveBeenCalled();
  });

  it('knows the place of the device, when there is one', async () => {
    const { search, store, onChoose } = openSearch();
    await search.chooseDeviceLocation();
    expect(onChoose).toHaveBeenLastCalledWith('');
    expect(store.getState().toasts.toast?.body).toBe('Location Data Is Not Available');

    store.dispatch({ type: SET_CURRENT_LOCATION, payload: HERE });
    search.chooseDeviceLocation();
    expect(search.getState()).toMatchObject({ text: 'Here', isDeviceLocation: true });

    // The device has moved on, and cannot tell where to.
    store.dispatch({ type: DEVICE_LOCATION_REJECTED, payload: { code: 2 } });
    await search.chooseDeviceLocation();
    expect(onChoose).toHaveBeenLastCalledWith('');
  });

  it('finds out anew where a truck stands that has driven on', async () => {
    fakeService({ body: HERE }, { body: DEPOT });
    const getCurrentPosition = (succeed: (found: object) => void) => succeed({ coords: {} });
    vi.stubGlobal('navigator', { language: 'en', geolocation: { getCurrentPosition } });
    const { search } = openSearch();
    for (const text of ['Here', 'Here', '1 Depot St']) {
      await search.chooseDeviceLocation();
      expect(search.getState()).toMatchObject({ text, isLoading: false });
      vi.setSystemTime(Date.now() + 40_000);
    }
  });

  it.each([
    ['tells so', (fail: (error: object) => void) => fail({ code: 1 })],
    ['does not', () => {}],
  ])('asks again whoever has closed the question of a browser that %s', async (_, close) => {
    fakeService({ body: HERE });
    const ask = vi.fn((succeed: (found: object) => void, _: (error: object) => void) =>
      succeed({ coords: {} }),
    );
    ask.mockImplementationOnce((_, fail) => close(fail));
    const permissions = { query: async () => ({ state: 'prompt' }) };
    vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: ask }, permissions });
    const { search, store } = openSearch();
    for (const isForScreen of [true, true, false]) {
      store.dispatch(setCurrentLocation('db', 'app', isForScreen));
      await vi.advanceTimersByTimeAsync(0);
    }
    expect(ask).toHaveBeenCalledOnce();
    await search.chooseDeviceLocation();
    expect(search.getState()).toMatchObject({ text: 'Here', isLoading: false });
  });

  it('waits for the place of the device no longer than people do', async () => {
    // A browser whose question stands unanswered.
    vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => {} } });
    const { search, store, onChoose } = openSearch();
    search.chooseDeviceLocation();
    search.type('dep');
    await pause();
    await search.choose(depot);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(onChoose.mock.calls).toEqual([[DEPOT]]);

    search.chooseDeviceLocation();
    await vi.advanceTimersByTimeAsync(15_000);
    expect(search.getState().isLoading).toBe(false);
    expect(store.getState().toasts.toast?.body).toBe('Location Data Is Not Available');
  });

  it('can be led by keys', async () => {
    const { search, onChoose } = openSearch();
    expect(search.pressKey('Enter')).toBe(false);
    search.type('dep');
    await pause();
    // The list is that of another text for a moment.
    search.type('depo');
    expect(search.pressKey('Enter')).toBe(true);
    await pause();
    expect(findDetails).not.toHaveBeenCalled();
    search.pressKey('Escape');
    expect(search.getState().isOpen).toBe(false);
    for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'Enter']) {
      search.pressKey(key);
    }
    await pause();
    expect(onChoose).toHaveBeenCalledWith(DEPOT);
  });
});

it('makes room for its list on phones', () => {
  const styles = getPlaceStyles({ fontSize: 12, padding: 10, borderWidth: 1 });
  const heightOf = (hasText: boolean, placeCount?: number) =>
    getListHeight(styles, { hasText, placeCount }).height;
  expect(heightOf(true, 5)).toBeUndefined();
  setPlatformName('android');
  expect([heightOf(true, 5), heightOf(true, 0), heightOf(false)]).toEqual([324, 159, 79]);
});

it('finds its place in a form', () => {
  const form = {
    id: 'form',
    type: 'form',
    fields: [{ fieldId: 'place', type: 'location' }],
  };
  const field: LayoutNode = {
    id: 'form-place',
    type: 'location-input',
    layout: { marginTop: 10 },
    attributes: { height: 40.8 },
  };
  const screen = { objects: [form] } as unknown as ScreenDefinition;
  expect(getEndInForm(field, screen)).toBeCloseTo(79.8);
});
