import { expect, it } from 'vitest';
import { bind, input, list } from '../bindings/fixtures/market';
import type { ScreenDefinition } from '../types';
import { getInputsDifferent, isScreenManagedDependency } from './screen-dependencies';

it.each<[string, string[], boolean, boolean]>([
  ['a table alone', ['table'], false, false],
  ['a table, from an outside collection', ['table'], true, true],
  ['a table and a list', ['table', 'list'], false, true],
  ['a table and a library component', ['table', 'cards'], false, true],
  ['no table', ['label'], false, true],
])('the screen fetches what is for %s: %4$s', (_, bindingId, isExternalCollection, isManaged) => {
  const objects = [
    { type: 'group', id: 'group', children: [{ type: 'table', id: 'table' }] },
    { type: 'list', id: 'list' },
    { type: 'libraryComponent', id: 'cards' },
  ];
  const screen = { objects } as unknown as ScreenDefinition;
  expect(isScreenManagedDependency(screen, { bindingId, isExternalCollection })).toBe(isManaged);
});

it('watches the inputs that the data of a screen depend on, and no others', () => {
  const comparison = bind('term', input('search'));
  const filter = [[{ fieldId: 'name', comparator: 'contains' as const, comparison }]];
  const screen = {
    dataBindings: { spots: bind('spots', list('spots', { options: { filter } })) },
  } as unknown as ScreenDefinition;
  const place = { name: 'Austin' };

  expect(getInputsDifferent(screen, {}, { search: '' })).toBe(true);
  expect(getInputsDifferent(screen, { search: 'a' }, { search: 'ab' })).toBe(true);
  expect(getInputsDifferent(screen, { search: place }, { search: { ...place } })).toBe(true);
  expect(getInputsDifferent(screen, { search: place }, { search: place, note: 1 })).toBe(false);
  expect(getInputsDifferent(screen, {}, { search: undefined })).toBe(false);
});
