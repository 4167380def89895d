import { beforeEach, expect, it } from 'vitest';
import type { Source } from '../types';
import { getActionSourceValue, getSingleActionDependencies } from './action-values';
import { evaluateBinding } from './evaluation';
import {
  bind,
  currentUser,
  field,
  fromRoute,
  input,
  list,
  type Market,
  openMarket,
  record,
} from './fixtures/market';

const vendor = record('users', fromRoute);
const place = {
  id: 'found by the search',
  fullAddress: 'Wichita',
  coordinates: { latitude: 37, longitude: -97 },
};

let market: Market;
beforeEach(() => {
  market = openMarket({ 'market.users': 7 });
  market.receive('users', [{ id: 7, place, stars: 4 }], 'vendors');
  market.enter('price', '3,5');
  market.enter('photo', { _pending: true, preview: 'file:a.jpg' });
});

it.each<[string, Source, unknown]>([
  ['of a record its id', bind('vendor', vendor), 7],
  ['nothing of a user who is not signed in', record('users', currentUser), undefined],
  ['of a list the ids', bind('vendors', list('users')), [7]],
  ['a place whole', field(vendor, 'place', 'location'), place],
  ['a typed number as a number', input('price', 'number'), 3.5],
  ['nothing of a running upload', input('photo', 'image'), null],
  ['false', false, false],
  ['0', 0, 0],
  ['null', null, null],
  ['an empty text', '', ''],
])('sends %s', (_, source, value) => {
  const context = { ...market.context, state: market.state };
  expect(getActionSourceValue(source, context).value).toStrictEqual(value);
});

it('sends the time in UTC, where a text shows that of the device', () => {
  const clock: Source = { type: 'dateTime', dataType: 'date' };
  const context = { ...market.context, now: () => Date.parse('2024-05-01T12:00:00Z') };
  expect(getActionSourceValue(clock, context).value).toBe('2024-05-01T12:00:00Z');
  expect(evaluateBinding(clock, context)).toBe('2024-05-01T07:00:00-05:00');
});

it('sends the id of a record that has not arrived while others have', () => {
  const { getParams } = openMarket({ 'market.users': 9 }).context;
  const late = { ...market.context, getParams };
  expect(evaluateBinding(vendor, late)).toBeUndefined();
  expect(getActionSourceValue(vendor, late).value).toBe(9);
});

it('sends an uploaded file with the name that it had on the device', () => {
  const fields = [{ fieldId: 'menu', source: 'a1.pdf', fileName: 'Menu.pdf' }];
  const write = { id: 'write', actionType: 'updateObject', options: { fields } } as const;
  const [values] = getSingleActionDependencies(write, market.context);
  const file = { url: 'a1.pdf', filename: 'Menu.pdf' };
  expect(values).toStrictEqual({ fields: { menu: { value: file } } });
});
