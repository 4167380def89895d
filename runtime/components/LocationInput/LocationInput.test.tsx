// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openApp, screen } from '../../shell/fixtures/open-app';
import { changeValue, getRawValue } from '../../store/form-inputs';
import { SET_CURRENT_LOCATION } from '../../store/location';
import type { Attributes } from '../../types';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function openPlaceInput(attributes: Attributes) {
  const { page, store } = await openApp([
    screen('home', { id: 'place', type: 'location-input', attributes }),
  ]);
  return {
    input: page.querySelector('input') as HTMLInputElement,
    stored: () => getRawValue(store.getState(), 'place'),
    choose: (place: unknown) => act(async () => void store.dispatch(changeValue('place', place))),
    moveTo: (fullAddress: string) =>
      act(async () => {
        store.dispatch({ type: SET_CURRENT_LOCATION, payload: { fullAddress } });
      }),
  };
}

it('follows the device until somebody chooses a place', async () => {
  const { input, stored, choose, moveTo } = await openPlaceInput({
    defaultValue: { defaultType: 'device', value: { type: 'deviceLocation' } },
  });
  await moveTo('1 Main St');
  await moveTo('2 Main St');
  expect(input.value).toBe('2 Main St');
  expect(stored()).toEqual({ fullAddress: '2 Main St' });

  await choose({ fullAddress: 'Market' });
  await moveTo('3 Main St');
  expect(input.value).toBe('Market');
  await choose(null);
  expect(input.value).toBe('');
});

it('is no stop of the Tab key while it cannot be seen', async () => {
  const { input } = await openPlaceInput({ opacity: 0 });
  expect(input.tabIndex).toBe(-1);
});
