/*
 * Evaluates list bindings in a market fixture and checks which record ids come out, and in which
 * order, after filtering, sorting or limiting. Each case passes through `show`, which opens its
 * own market and sets rows, inputs and place before it evaluates. `filtered` and `sorted` set one
 * part of the binding each.
 */
import { expect, it, vi } from 'vitest';
import type { BindingSource, Filter, FilterCondition, LocationRecord, Sort } from '../types';
import { evaluateBinding } from './evaluation';
import { bind, field, input, list, openMarket, record, related, rowOf } from './fixtures/market';

/**
 * With the longitude fixed at 0, the distance from latitude 0 grows with the latitude alone.
 */
const at = (latitude: number) => ({ coordinates: { latitude, longitude: 0 } });

/**
 * A null vendor passes the "false" test, an absent one does not: rows 3 and 4 match, row 5 does
 * not.
 */
const vendors = [
  {
    id: 1,
    name: 'taco Bus',
    vendor: true,
    stars: 3,
    place: at(3),
    open: '2024-05-01T13:00:00Z',
    cuisine_value: { id: 5, name: 'Tacos', trucks: 10 },
  },
  { id: 2, name: 'Bowl', vendor: true, stars: 5, place: at(1), open: '2024-05-01T14:00:00Z' },
  { id: 3, name: 'Ann', vendor: false, stars: 3, place: null },
  { id: 4, name: 'Tea', vendor: null, stars: 5, place: at(2) },
  // Its cuisine did not come along: the service has judged it.
  { id: 5, name: null, stars: 1, cuisine: 9 },
];

/**
 * Nothing is entered for "new", so an "==" condition on it is left out, whereas "empty" holds ""
 * and is compared.
 */
function show(settings: Partial<BindingSource>, place?: LocationRecord) {
  const market = openMarket();
  market.receive('users', vendors, 'vendors');
  if (place) market.moveTo(place);
  market.enter('empty', '');
  market.enter('choice', 9);
  const shown = evaluateBinding(bind('vendors', list('users', settings)), market.context);
  return (shown as { id: number }[]).map(({ id }) => id);
}

const filtered = (filter: unknown) => show({ options: { filter: filter as Filter } });
const sorted = (sort: Sort, place?: LocationRecord) => show({ sort }, place);

const isVendor: FilterCondition = { fieldId: 'vendor', comparator: 'true' };
const isNoVendor: FilterCondition = { fieldId: 'vendor', comparator: 'false' };
const hasStars = (stars: number): FilterCondition => ({
  fieldId: 'stars',
  comparator: '==',
  comparison: stars,
});

const vendor = record('users', rowOf('vendors'));
const cuisine = related('belongsToRelation', 'cuisine', 'cuisines', vendor);
const chosen = record('cuisines', { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'choice' });

// In the first case group one gives 2, group two adds 4, and group three adds 1 and 3. 08:30 at
// -05:00 is 13:30 UTC, so 14:00 passes and 13:00 does not. As texts, "10" would come before "9"
// and row 1 would fail the untyped test.
it.each<[string, unknown, number[]]>([
  [
    'the groups after one another, each record once',
    [[isVendor, hasStars(5)], [hasStars(5)], [hasStars(3)]],
    [2, 4, 1, 3],
  ],
  ['one group', [isVendor, hasStars(3)], [1]],
  ['one condition', isNoVendor, [3, 4]],
  [
    'a time in another zone',
    { fieldId: 'open', comparator: '>', comparison: '2024-05-01T08:30:00-05:00' },
    [2],
  ],
  ['a tick, whatever is left of a comparison', { ...isVendor, comparison: input('new') }, [1, 2]],
  [
    'an input that holds nothing yet',
    [[isVendor, { fieldId: 'name', comparator: '==', comparison: input('new') }]],
    [1, 2],
  ],
  ['an emptied input', [[{ fieldId: 'name', comparator: '==', comparison: input('empty') }]], [5]],
  ['a condition without a field', [[{ comparator: '==', comparison: 1 }]], [1, 2, 3, 4, 5]],
  [
    'a field of a related record',
    { fieldId: bind('cuisine', field(cuisine, 'name')), comparator: '==', comparison: 'Tacos' },
    [1, 5],
  ],
  ['a chosen record', { fieldId: 'cuisine', comparator: '==', comparison: chosen }, [5]],
  [
    'one of which nobody has said that it is a number',
    {
      fieldId: bind('cuisine', { ...field(cuisine, 'trucks'), dataType: undefined }),
      comparator: '>',
      comparison: 9,
    },
    [1, 5],
  ],
])('filters by %s', (_, filter, ids) => {
  expect(filtered(filter)).toStrictEqual(ids);
});

it('drops only the record that a condition cannot judge', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const condition = {
    fieldId: 'place',
    comparator: 'distanceLessThan',
    comparison: at(0),
    comparatorOptions: { unit: 'miles', radius: 9999 },
  };
  expect(filtered(condition)).toStrictEqual([1, 2, 4]);
  // Rows 3 and 5 have no place and fail without an error. This must come before the next filter,
  // which logs through the same spy.
  expect(log).not.toHaveBeenCalled();
  expect(filtered({ fieldId: 'stars', comparator: 'listContains', comparison: 1 })).toStrictEqual(
    [],
  );
  // The comparison throws for each row; makeTest catches that inside the row's own test, logs once
  // and drops the row.
  expect(log).toHaveBeenCalledTimes(vendors.length);
});

/**
 * There is no fallback, so without a device place the keys are the places themselves: two maps
 * count as equal, and 1, 2 and 4 keep their order.
 */
const byDistance: Sort = {
  type: 'location',
  fieldId: 'place',
  direction: 'asc',
  reference: { source: { type: 'deviceLocation' } },
};

// Lowercased keys put "taco Bus" before "Tea"; otherwise capitals would sort first.
it.each<[string, Sort, LocationRecord | undefined, number[]]>([
  [
    'names without regard to case, nameless first',
    { fieldId: 'name', direction: 'asc' },
    undefined,
    [5, 3, 2, 1, 4],
  ],
  ['descending, nameless last', { fieldId: 'name', direction: 'desc' }, undefined, [4, 1, 2, 3, 5]],
  [
    'equal keys in the order of the service',
    { fieldId: 'stars', direction: 'desc' },
    undefined,
    [2, 4, 1, 3, 5],
  ],
  ['the nearest first, those without a place before', byDistance, at(0), [3, 5, 2, 4, 1]],
  ['no distance while the device is nowhere', byDistance, undefined, [3, 5, 1, 2, 4]],
])('sorts %s', (_, sort, place, ids) => {
  expect(sorted(sort, place)).toStrictEqual(ids);
});

// "3" is read as a number, and 20 exceeds the five rows, so the list comes back whole.
it.each([
  ['3', [1, 2, 3]],
  ['', [1, 2, 3, 4, 5]],
  [20, [1, 2, 3, 4, 5]],
])('limits to %j', (limit, ids) => {
  expect(show({ options: { limit } })).toStrictEqual(ids);
});
