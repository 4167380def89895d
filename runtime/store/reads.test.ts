import { expect, it, vi } from 'vitest';
import { openMarket } from '../bindings/fixtures/market';
import type { RootState } from '../types';
import { tellTime } from './clock';
import { getCollection, getItemById, getTableData } from './data';
import { getValue } from './form-inputs';
import { rememberReads } from './reads';

type Market = ReturnType<typeof openMarket>;
const rename = (id: number) => (market: Market) =>
  market.receive('users', [{ id, name: `Truck ${Math.random()}` }]);

it.each<[string, (state: RootState) => unknown, (market: Market) => void, boolean]>([
  ['its record', (state) => getItemById(state, 'users', 7), rename(7), true],
  ['another record', (state) => getItemById(state, 'users', 7), rename(8), false],
  ['a record that comes', (state) => getItemById(state, 'users', 9), rename(9), true],
  ['a record of its list', (state) => getCollection(state, 'vendors'), rename(8), true],
  ['any record of its table', (state) => getTableData(state, 'users'), rename(8), true],
  [
    'its input',
    (state) => getValue(state, { id: 'market' }, 'city'),
    ({ enter }) => enter('city', 'Derby'),
    true,
  ],
  [
    'another input',
    (state) => getValue(state, { id: 'market' }, 'city'),
    ({ enter }) => enter('name', 'x'),
    false,
  ],
  ['the minute', () => 'text', ({ store }) => store.dispatch(tellTime(123)), true],
])('%s makes a value be computed anew only where it was read', (_, read, change, isComputed) => {
  const market = openMarket();
  market.receive('users', [{ id: 7 }, { id: 8 }], 'vendors');
  market.enter('street', 'Main St');
  const compute = vi.fn(read);
  const remembered = rememberReads(compute);
  remembered(market.state);
  remembered(market.state);
  expect(compute).toHaveBeenCalledTimes(1);

  change(market);
  expect(remembered(market.state)).toEqual(read(market.state));
  expect(compute).toHaveBeenCalledTimes(isComputed ? 2 : 1);
});
