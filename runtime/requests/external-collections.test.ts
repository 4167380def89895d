/*
 * Checks how bindings inside the settings of tables of type "api" are handled, on one datasource
 * shared by both tests. The first test fills in credentials and addresses directly and looks at
 * what is left of the definitions. The second runs the whole planner, to see that records read by
 * such settings become requests of their own.
 */
import { expect, it } from 'vitest';
import { bind, field, input, list, openMarket, record, rowOf } from '../bindings/fixtures/market';
import type { Datasource } from '../types';
import {
  getExternalCollectionBindings,
  resolveAuth,
  resolveEndpoints,
} from './external-collections';
import { getDependencies } from './planning';

const key = bind('key', input('key'));
const ofRow = bind('row', field(record('users', rowOf('all')), 'name'));
const owner = bind('owner', list('users'));

const outside = (tableId: string, auth: object[]) => ({
  tableId,
  name: tableId,
  type: 'api' as const,
  fields: {},
  orderedFields: [],
  auth,
  endpoints: {
    list: { url: ['https://menus/', key], method: 'get' },
    detail: { url: 'https://menu' },
  },
});

const datasource: Datasource = {
  type: 'vemi-backend',
  auth: { table: 'users' },
  tables: {
    menus: outside('menus', [{ name: 'plain', value: 'a' }, { value: ['Key ', key, ofRow] }]),
    dishes: outside('dishes', [{ value: [owner] }]),
    users: { tableId: 'users', name: 'Users', fields: {}, orderedFields: [] },
  },
};

// The row binding finds no row here and adds nothing, so "Key ", "k1" and the missing name join to
// "Key k1".
it('fills in what is bound and sends the other settings along', () => {
  const { store, context, enter } = openMarket();
  enter('key', 'k1');
  const reader = { ...context, datasource, state: store.getState() };
  const before = JSON.stringify(datasource);

  expect(resolveAuth({ ...reader, tableId: 'menus' })).toStrictEqual([
    { name: 'plain', value: 'a' },
    { value: 'Key k1' },
  ]);
  expect(resolveEndpoints({ ...reader, tableId: 'menus' })).toStrictEqual({
    list: { url: 'https://menus/k1', method: 'get' },
    detail: { url: 'https://menu' },
  });
  // Without auth the result is undefined, while missing endpoints count as an empty set with
  // nothing bound, which gives null.
  expect(resolveAuth({ ...reader, tableId: 'users' })).toBeUndefined();
  expect(resolveEndpoints({ ...reader, tableId: 'users' })).toBeNull();
  // Values are filled into clones; written into the shared definition, "k1" would replace the
  // binding for good.
  expect(JSON.stringify(datasource)).toBe(before);
  // The key binding stands in the auth and in the list address, yet is collected once, by its id.
  expect(
    Object.keys(getExternalCollectionBindings({ datasource, tableId: 'menus' }) ?? {}),
  ).toStrictEqual(['key', 'row']);
});

it('has the records fetched first that the settings of several tables read', () => {
  const { state, context } = openMarket();
  const dataBindings = {
    menus: bind('menus', list('menus')),
    dishes: bind('dishes', list('dishes')),
  };
  const requests = getDependencies(
    { dataBindings, actions: {} },
    { ...context, state, getDatasources: () => ({ market: datasource }) },
  );
  // Only the owner binding of dishes leads to a request: an input is at hand and a row has no
  // request of its own.
  expect(requests).toMatchObject([
    { tableId: 'menus', isExternalCollection: true },
    { tableId: 'dishes', isExternalCollection: true },
    { tableId: 'users', fetchFirst: true, bindingId: ['owner'] },
  ]);
});
