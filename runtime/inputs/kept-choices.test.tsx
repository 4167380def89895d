// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { link, openApp, openingOf, screen } from '../shell/fixtures/open-app';
import { changeValue, getRawValue } from '../store/form-inputs';
import { SET_CURRENT_LOCATION } from '../store/location';
import type { LayoutNode } from '../types';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const place: LayoutNode = {
  id: 'place',
  type: 'location-input',
  attributes: { defaultValue: { defaultType: 'device', value: { type: 'deviceLocation' } } },
};
const note: LayoutNode = { id: 'note', type: 'input', attributes: {} };
const radius: LayoutNode = { id: 'radius', type: 'select', attributes: {} };

it('a screen that was open all the time still has what was chosen and typed on it, another opening does not', async () => {
  const { store, top, tap, goBack } = await openApp([
    screen('home', place, radius, note, link('vendor')),
    screen('vendor', link('photo')),
    screen('photo', link('home')),
  ]);
  const dispatch = (action: { type: string }) => act(async () => void store.dispatch(action));
  const moveTo = (fullAddress: string) =>
    dispatch({ type: SET_CURRENT_LOCATION, payload: { fullAddress } } as { type: string });
  const search = (opening = openingOf('home')) => ({
    shown: top().querySelector('input')?.value,
    place: getRawValue(store.getState(), opening, 'place'),
    radius: getRawValue(store.getState(), opening, 'radius'),
    note: [...top().querySelectorAll('input')].at(-1)?.value,
  });
  const lookAtPhoto = async () => {
    await tap('to vendor');
    await tap('to photo');
    await goBack(2);
  };

  await moveTo('1 Main St');
  await lookAtPhoto();
  await moveTo('2 Main St');
  expect(search().shown).toBe('2 Main St');

  await dispatch(changeValue(openingOf('home'), 'place', { fullAddress: 'Derby' }));
  await dispatch(changeValue(openingOf('home'), 'radius', 5));
  await dispatch(changeValue(openingOf('home'), 'note', 'Tacos'));
  await lookAtPhoto();
  expect(search()).toEqual({
    shown: 'Derby',
    place: { fullAddress: 'Derby' },
    radius: 5,
    note: 'Tacos',
  });

  await tap('to vendor');
  await tap('to photo');
  await tap('to home');
  expect(search(openingOf('home', 2))).toMatchObject({ shown: '2 Main St', radius: undefined });
  await goBack(3);
  expect(search()).toMatchObject({ shown: 'Derby', radius: 5 });
});

it('a choice gives way to a default that has changed while its screen was not drawn', async () => {
  const defaultValue = { type: 'binding', source: { type: 'input', objectId: 'usual' } };
  const { store, tap, goBack } = await openApp([
    screen('home', { ...radius, attributes: { defaultValue } }, link('vendor')),
    screen('vendor', link('settings')),
    screen('settings'),
  ]);
  const write = (inputId: string, value: unknown) =>
    act(async () => void store.dispatch(changeValue(openingOf('home'), inputId, value)));
  const lookAtSettings = async (usual: number) => {
    await tap('to vendor');
    await tap('to settings');
    await write('usual', { id: usual });
    await goBack(2);
    return getRawValue(store.getState(), openingOf('home'), 'radius');
  };

  await write('usual', { id: 10 });
  await write('radius', 5);
  expect(await lookAtSettings(10)).toBe(5);
  expect(await lookAtSettings(25)).toBe(25);
});
