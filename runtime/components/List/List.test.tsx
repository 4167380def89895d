// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { initTracing } from '../../../platform/tracing';
import { bind, field, fromRoute, list, record, rowOf } from '../../bindings/fixtures/market';
import { label, link, openApp, screen } from '../../shell/fixtures/open-app';
import type { LayoutNode, Sort } from '../../types';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  initTracing(undefined);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** The name of each vendor; a tap on it leads to the vendor's own screen. */
const vendors = (id: string, attributes = {}): LayoutNode => ({
  id,
  type: 'list',
  attributes,
  dataBinding: bind(id, list('users', { sort: { fieldId: 'name' } as Sort }), {
    bindingType: 'list',
  }),
  actions: link('vendor').actions,
  children: [label([bind('name', field(record('users', rowOf(id)), 'name'))])],
});

const vendor = screen('vendor', label([bind('name', field(record('users', fromRoute), 'name'))]));

const hidden = { deviceVisibility: {} };

it.each([
  ['as the whole body of a screen', [vendors('trucks')], 'BaoConeTaco'],
  ['among other objects', [vendors('trucks'), vendors('more', hidden)], 'BaoConeTaco'],
  ['as a grid', [vendors('trucks', { listType: 'grid', columnCount: 2 })], 'BaoConeTaco'],
  [
    'in columns',
    [vendors('trucks', { listType: 'grid', columnCount: 2, masonry: true })],
    'BaoTacoCone',
  ],
])('a list %s shows its records, and hands the tapped one on', async (_, lists, rows) => {
  const { store, top, text, tap } = await openApp([
    screen('home', label('Vendors'), ...lists, label('Bye')),
    vendor,
  ]);
  const countSpinners = () => top().querySelectorAll('[aria-label="Loading"]').length;
  const spinners = countSpinners();
  expect(text()).toBe('VendorsBye');
  await act(async () => {
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: ['Taco', 'Bao', 'Cone'].map((name, index) => ({ id: index + 1, name })) },
      meta: { datasourceId: 'market', tableId: 'users', bindingId: ['trucks'], routeParams: {} },
    });
  });
  expect(text()).toBe(`Vendors${rows}Bye`);
  expect(countSpinners()).toBe(spinners - 1);
  await tap('Bao');
  expect(text()).toBe('Bao');
});

it('leaves what stands around a hidden list in its place', async () => {
  const { text } = await openApp([
    screen('home', label('Vendors'), vendors('trucks', hidden), label('Bye')),
  ]);
  expect(text()).toBe('VendorsBye');
});
