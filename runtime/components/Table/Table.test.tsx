// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { bind, field, fromRoute, input, list, record, rowOf } from '../../bindings/fixtures/market';
import type { DataType } from '../../constants';
import { label, link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { changeValue } from '../../store/form-inputs';
import type { BindingSource, LayoutNode, ScreenDefinition, StoredRecord } from '../../types';
import { getBindingData, type TableField, type TableFormat } from './columns';
import { TableCell } from './TableCell';
import { makeTheme } from './theme';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** One column, and its cell in the row of that record. */
function readCell(
  source: Partial<BindingSource>,
  values: Partial<StoredRecord>,
  format?: TableFormat,
) {
  const binding = { type: 'binding', source, format } as unknown as TableField['binding'];
  const { data } = getBindingData(
    [{ fieldId: 'menu', label: 'Menu', binding }],
    [{ id: 7, ...values } as StoredRecord],
  );
  return data[0].cells[0];
}

const count = { type: 'count', fieldId: 'menu' } as const;
const name = { type: 'field', fieldId: 'name' } as const;

it.each<[string, Partial<BindingSource>, Partial<StoredRecord>, unknown]>([
  ['a count that the service sends', count, { menu_count: 3, menu_value: [{}, {}] }, 3],
  ['a count of the records that are there', count, { menu_value: [{}, {}] }, 2],
  ['a field of its own', name, { menu: 'Lunch' }, 'Lunch'],
  ['a field of the related record', name, { menu: 4, menu_value: { name: 'Lunch' } }, 'Lunch'],
  ['no related record', name, { menu: null, menu_value: null }, ''],
  ['many related records', name, { menu_value: [{ name: 'Lunch' }] }, ''],
])('a cell holds %s', (_, source, values, value) => {
  expect(readCell(source, values).value).toBe(value);
});

const drawCell = async (...cell: Parameters<typeof readCell>) => {
  const theme = makeTheme({ id: 'table', type: 'table' });
  const { page } = await draw(<TableCell cell={readCell(...cell)} theme={theme} />);
  return page;
};

it.each<[DataType, unknown, TableFormat | undefined, string]>([
  ['text', 'Soup', undefined, 'Soup'],
  ['number', 4.5, { type: 'currency' }, '$4.50'],
  ['number', 4.5, undefined, '4.5'],
  ['dateOnly', '', { type: 'absoluteDate' }, ''],
  ['location', { name: 'Old Town' }, { locationFormat: 'name' }, 'Old Town'],
  ['location', { name: 'Old Town' }, undefined, ''],
  ['file', { filename: 'soup.pdf' }, undefined, 'soup.pdf'],
  ['list', ['Soup'], undefined, ''],
])('a cell for a %s shows %o in the format %o as "%s"', async (dataType, menu, format, text) => {
  const page = await drawCell({ type: 'field', dataType }, { menu }, format);
  expect(page.textContent).toBe(text);
});

it('checks what is true, and no text that says so', async () => {
  const source = { type: 'field', dataType: 'boolean' } as const;
  const [yes, text] = [
    await drawCell(source, { menu: true }),
    await drawCell(source, { menu: 'true' }),
  ];
  expect([yes.childElementCount, text.childElementCount]).toEqual([1, 0]);
});

const comparison = bind('term', input('search'));
const vendors = list('users', {
  options: { filter: [[{ fieldId: 'name', comparator: 'contains', comparison }]] },
});
const vendorName = bind('name', field(record('users', rowOf('vendors')), 'name'));
const vendor = screen('vendor', label([bind('chosen', field(record('users', fromRoute), 'name'))]));

const vendorTable = (format: TableFormat = {}): LayoutNode => ({
  id: 'vendors',
  type: 'table',
  attributes: { fields: [{ fieldId: 'name', label: 'Name', binding: { ...vendorName, format } }] },
  dataBinding: bind('vendors', vendors, { bindingType: 'list' }),
  actions: link('vendor').actions,
});

it('acts on the row whose frozen cell is tapped, and a screen reader says it once', async () => {
  const table = vendorTable({ shouldFreezeFirstColumn: true });
  const { store, top, text, tap } = await openApp([screen('home', table), vendor]);
  await act(async () => {
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: ['Taco', 'Bao'].map((name, index) => ({ id: index + 1, name })) },
      meta: { datasourceId: 'market', tableId: 'users', bindingId: ['vendors'], routeParams: {} },
    });
  });
  for (const copy of top().querySelectorAll('[aria-hidden="true"]')) copy.remove();
  expect(text()).toMatch(/^NameTacoBao\W*$/);
  await tap('Bao');
  expect(text()).toBe('Bao');
});

/** A table of 25 vendors with a search, and the service that holds them. */
async function openVendors() {
  const served = Array.from({ length: 25 }, (_, index) => ({ id: index + 1, name: nameOf(index) }));
  const waiting: (() => void)[] = [];
  let isHeldUp = false;
  vi.stubGlobal('fetch', async (url: string) => {
    const { searchParams } = new URL(url, 'http://test');
    const [offset, limit] = ['offset', 'limit'].map((name) => Number(searchParams.get(name)));
    if (isHeldUp) await new Promise<void>((resolve) => waiting.push(resolve));
    return Response.json(served.slice(offset, offset + limit));
  });

  const table = vendorTable();
  const home = {
    ...screen('home', table),
    objects: [table],
    dataBindings: { vendors: table.dataBinding },
  };
  const app = await openApp([home as ScreenDefinition, vendor]);
  const next = () => app.top().querySelector<HTMLButtonElement>('[aria-label="Next page"]');
  return {
    ...app,
    served,
    next,
    rows: () => app.text()?.match(/Taco \d\d/g) ?? [],
    isLoading: () => app.top().querySelector('[aria-label="Loading"]') !== null,
    turn: async () => {
      await act(async () => next()?.click());
      await app.settle();
    },
    holdUp: () => {
      isHeldUp = true;
    },
    /** Lets the oldest request have its answer. */
    answerOne: () => act(async () => waiting.shift()?.()),
    letGo: async () => {
      isHeldUp = false;
      await act(async () => waiting.shift()?.());
      await app.settle();
    },
  };
}

const nameOf = (index: number) => `Taco ${String(index + 1).padStart(2, '0')}`;
const names = (first: number, end: number) =>
  Array.from({ length: end - first }, (_, index) => nameOf(first + index));

it('leaves no page out when somebody goes on right after a search', async () => {
  const { store, next, rows, isLoading, turn, holdUp, answerOne, letGo } = await openVendors();
  expect(rows()).toEqual(names(0, 10));
  holdUp();
  await act(async () => {
    store.dispatch(changeValue(openingOf('home'), 'search', 'Taco'));
  });
  next()?.focus();
  await turn();
  await answerOne();
  expect([rows(), isLoading(), document.activeElement === next()]).toEqual([[], true, true]);
  // Before the page has come, a press does nothing.
  await turn();
  await letGo();
  expect([rows(), isLoading()]).toEqual([names(10, 20), false]);
  await turn();
  expect([rows(), next()?.disabled]).toEqual([names(20, 25), true]);
});

it.each<[string, (market: Awaited<ReturnType<typeof openVendors>>) => void, number]>([
  [
    'deleted',
    ({ served, store }) => {
      const [{ id }] = served.splice(2, 1);
      const meta = { datasourceId: 'market', tableId: 'users', objectId: id };
      store.dispatch({ type: 'DELETE_OBJECT_FULFILLED', payload: { data: {} }, meta });
    },
    24,
  ],
  ['added', ({ served }) => served.unshift({ id: 99, name: 'Taco 00' }), 25],
])('shows every other row once when one is %s', async (_, change, count) => {
  const market = await openVendors();
  const { rows, turn } = market;
  await act(async () => change(market));
  const seen = [...rows()];
  for (let page = 1; page <= 2; page += 1) {
    await turn();
    seen.push(...rows());
  }
  expect(seen).toHaveLength(count);
  expect(new Set(seen).size).toBe(count);
});
