// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw } from '../../../libraries/draw-in-test';
import { bind, field, fromRoute, list, record, rowOf } from '../../bindings/fixtures/market';
import type { DataType } from '../../constants';
import { label, link, openApp, screen } from '../../shell/fixtures/open-app';
import type { BindingSource, StoredRecord } from '../../types';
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

it('shows the label of a frozen column once, and acts on the row whose cell is tapped', async () => {
  const vendorName = bind('name', field(record('users', rowOf('vendors')), 'name'));
  const table = {
    id: 'vendors',
    type: 'table' as const,
    attributes: {
      fields: [
        {
          fieldId: 'name',
          label: 'Name',
          binding: { ...vendorName, format: { shouldFreezeFirstColumn: true } },
        },
      ],
    },
    dataBinding: bind('vendors', list('users'), { bindingType: 'list' }),
    actions: link('vendor').actions,
  };
  const vendor = screen(
    'vendor',
    label([bind('chosen', field(record('users', fromRoute), 'name'))]),
  );
  const { store, text, tap } = await openApp([screen('home', table), vendor]);
  await act(async () => {
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: ['Taco', 'Bao'].map((name, index) => ({ id: index + 1, name })) },
      meta: { datasourceId: 'market', tableId: 'users', bindingId: ['vendors'], routeParams: {} },
    });
  });
  expect(text()).toMatch(/^NameTacoBao\W*$/);
  await tap('Bao');
  expect(text()).toBe('Bao');
});
