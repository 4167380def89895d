// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { initTracing } from '../../../platform/tracing';
import { bind, field, fromRoute, list, record, rowOf } from '../../bindings/fixtures/market';
import { label, link, openApp, screen } from '../../shell/fixtures/open-app';
import type { LayoutNode } from '../../types';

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
  dataBinding: bind(id, list('users'), { bindingType: 'list' }),
  actions: link('vendor').actions,
  children: [label([bind('name', field(record('users', rowOf(id)), 'name'))])],
});

const vendor = screen('vendor', label([bind('name', field(record('users', fromRoute), 'name'))]));

it.each([
  ['as the whole body of a screen', [vendors('trucks')]],
  ['among other objects', [vendors('trucks'), vendors('more')]],
  ['as a grid', [vendors('trucks', { listType: 'grid', columnCount: 2 })]],
  ['in columns', [vendors('trucks', { listType: 'grid', columnCount: 2, masonry: true })]],
])('a list %s shows its records, and hands the tapped one on', async (_, lists) => {
  const { store, text, tap } = await openApp([screen('home', label('Vendors'), ...lists), vendor]);
  await act(async () => {
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: ['Taco', 'Bao', 'Cone'].map((name, index) => ({ id: index + 1, name })) },
      meta: { datasourceId: 'market', tableId: 'users', bindingId: ['trucks'], routeParams: {} },
    });
  });
  expect(text()).toMatch(/^Vendors(TacoBaoCone|TacoConeBao)$/);
  await tap('Bao');
  expect(text()).toBe('Bao');
});
