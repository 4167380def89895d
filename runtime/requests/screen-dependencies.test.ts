import { expect, it } from 'vitest';
import { bind, input, list } from '../bindings/fixtures/market';
import type { ScreenDefinition } from '../types';
import { forScreen, getInputsDifferent, isScreenManagedDependency } from './screen-dependencies';

it.each<[string, string[], boolean, string[]]>([
  ['a table alone', ['table'], false, []],
  ['a table, from an outside collection', ['table'], true, ['table']],
  ['a table and a list', ['table', 'list'], false, ['list']],
  ['a table and a library component', ['table', 'cardItems'], false, ['cardItems']],
  ['no table', ['label'], false, ['label']],
])('of what is for %s, the screen fetches its part', (_, bindingId, isExternalCollection, part) => {
  const objects = [
    { type: 'group', id: 'group', children: [{ type: 'table', id: 'table' }] },
    { type: 'list', id: 'list' },
    { type: 'libraryComponent', id: 'cards', attributes: { items: { id: 'cardItems' } } },
  ];
  const screen = { objects } as unknown as ScreenDefinition;
  const entry = { bindingId, isExternalCollection };
  expect(isScreenManagedDependency(screen, entry)).toBe(part.length > 0);
  expect(forScreen(screen, entry).bindingId).toEqual(part);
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
