// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { input } from '../../bindings/fixtures/market';
import { fakeService } from '../../client/fixtures/fake-service';
import { DEBOUNCE_TIME } from '../../constants';
import { label, link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { changeValue, getRawValue } from '../../store/form-inputs';
import { SET_CURRENT_LOCATION } from '../../store/location';
import { RESTORE } from '../../store/persistence';
import type { Attributes, LocationRecord } from '../../types';
import { pass, typeInto } from '../fixtures/type-into';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const place = { fieldId: 'place', source: input('place', 'location') };
const sendPlace = label('Send', {
  actions: {
    tap: {
      eventType: 'tap',
      actions: [
        {
          id: 'send',
          actionType: 'createObject',
          options: { datasourceId: 'db', tableId: 'spots', fields: [place] },
        },
        { id: 'go', actionType: 'navigate', options: { target: 'home' } },
      ],
    },
  },
});

/** @param kept what the device has kept from the last time that the app ran */
async function openPlaceInput(attributes: Attributes, kept?: LocationRecord) {
  const { top, tap, goBack, store } = await openApp([
    screen('home', link('search')),
    screen('search', { id: 'place', type: 'location-input', attributes }, sendPlace),
  ]);
  if (kept) {
    const inputs = { values: { place: kept }, defaultValues: {}, restored: { place: true } };
    store.dispatch({ type: RESTORE, stored: { formInputs: { [openingOf('search').id]: inputs } } });
  }
  await tap('to search');
  const input = top().querySelector('input') as HTMLInputElement;
  return {
    input,
    top,
    tap,
    goBack,
    stored: () => getRawValue(store.getState(), openingOf('search'), 'place'),
    choose: (place: unknown) =>
      act(async () => void store.dispatch(changeValue(openingOf('search'), 'place', place))),
    moveTo: (fullAddress: string) =>
      act(async () => {
        store.dispatch({ type: SET_CURRENT_LOCATION, payload: { fullAddress } });
      }),
  };
}

const startsAtDevice = {
  defaultValue: { defaultType: 'device', value: { type: 'deviceLocation' } },
};

it('follows the device until somebody chooses a place', async () => {
  const { input, stored, choose, moveTo } = await openPlaceInput(startsAtDevice);
  await typeInto(input, 'mar');
  await moveTo('1 Main St');
  expect(input.value).toBe('mar');
  await typeInto(input, '');
  await moveTo('2 Main St');
  expect(input.value).toBe('2 Main St');
  expect(stored()).toEqual({ fullAddress: '2 Main St' });

  await choose({ fullAddress: 'Market' });
  await moveTo('3 Main St');
  expect(input.value).toBe('Market');
  // That is where the device is.
  await choose({ fullAddress: '3 Main St' });
  await moveTo('4 Main St');
  expect(input.value).toBe('4 Main St');
  await choose(null);
  expect(input.value).toBe('');
});

it('finds out anew where the device is when the app has been started again', async () => {
  const { input, moveTo } = await openPlaceInput(startsAtDevice, { fullAddress: 'Yesterday' });
  expect(input.value).toBe('Yesterday');
  await moveTo('1 Main St');
  expect(input.value).toBe('1 Main St');
});

it.each([
  ['stores a chosen place', false],
  ['forgets a chosen place when people go back at once', true],
])('%s', async (_, isLeft) => {
  const { input, top, stored, moveTo, goBack } = await openPlaceInput({});
  await moveTo('1 Main St');
  await act(async () => input.focus());
  await act(async () => top().querySelector<HTMLElement>('[role="option"]')?.click());
  if (isLeft) await goBack();
  else await pass(DEBOUNCE_TIME);
  expect(stored()).toEqual(isLeft ? undefined : { fullAddress: '1 Main St' });
});

it('forgets a chosen place that comes after people have left', async () => {
  let answer = (_: Response) => {};
  vi.stubGlobal('fetch', (url: string) =>
    url.includes('search=')
      ? Promise.resolve(new Response('[{ "id": "1", "primaryText": "Market" }]'))
      : new Promise<Response>((resolve) => {
          answer = resolve;
        }),
  );
  const { input, top, stored, goBack } = await openPlaceInput({});
  await act(async () => input.focus());
  await typeInto(input, 'mar');
  await pass(DEBOUNCE_TIME);
  await act(async () => [...top().querySelectorAll<HTMLElement>('[role="option"]')][1].click());
  await goBack();
  answer(new Response('{ "fullAddress": "Market" }'));
  await pass(2 * DEBOUNCE_TIME);
  expect(stored()).toBeUndefined();
});

it('is empty when people come back after its place was sent', async () => {
  fakeService({ body: { id: 7 } });
  const { input, stored, choose, tap, goBack } = await openPlaceInput({});
  await choose({ fullAddress: 'Market' });
  await tap('Send');
  await goBack();
  expect(input.value).toBe('');
  expect(stored()).toBeUndefined();
});

it('whose device could not be found still begins at its place; the list opens at the next tap', async () => {
  const { input, top, moveTo } = await openPlaceInput(startsAtDevice);
  const row = () => top().querySelector<HTMLElement>('[role="option"]');
  await act(async () => input.focus());
  await act(async () => row()?.click());
  await pass(DEBOUNCE_TIME);
  expect(row()).toBeNull();
  await act(async () => input.focus());
  expect(row()).not.toBeNull();
  await moveTo('1 Main St');
  expect(input.value).toBe('1 Main St');
});

it.each([
  ['chooses the highlighted place', {}, { fullAddress: '1 Main St' }],
  ['chooses none for a key that picks characters', { isComposing: true }, undefined],
  ['chooses none for the last such key in Safari', { keyCode: 229 }, undefined],
])('%s', async (_, writing, chosen) => {
  const { input, stored, moveTo } = await openPlaceInput({});
  await moveTo('1 Main St');
  await act(async () => input.focus());
  const press = (key: string, more: KeyboardEventInit = {}) =>
    act(async () => {
      input.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, ...more }));
    });
  await press('ArrowDown');
  await press('Enter', writing);
  await pass(DEBOUNCE_TIME);
  expect(stored()).toEqual(chosen);
});

it('is no stop of the Tab key while it cannot be seen', async () => {
  const { input } = await openPlaceInput({ opacity: 0 });
  expect(input.tabIndex).toBe(-1);
});
