/*
 * Checks how filter conditions become the encoded text of a request, and which inputs filters and
 * actions depend on. For the column filters, encode() opens a market, puts in records and entered
 * values, builds the filter at a fixed moment and decodes it again, so that the tests compare
 * plain groups of conditions.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import {
  bind,
  currentUser,
  field,
  input,
  list,
  openMarket,
  record,
  related,
  rowOf,
} from '../bindings/fixtures/market';
import { getInputDependencies, getInputs } from '../bindings/inputs';
import type { ActionRecord, FilterCondition, Selector } from '../types';
import { decodeBase64 } from '../values/base64';
import { buildColumnFilter, getAPIFilter } from './column-filters';

// The expected times carry the offset of Chicago, -05:00 in May, so the zone must not come from
// the machine.
beforeAll(() => void vi.stubEnv('TZ', 'America/Chicago'));
afterAll(() => void vi.unstubAllEnvs());

const NOW = Date.parse('2024-05-01T20:07:09Z');
/**
 * The é also checks that text beyond ASCII survives the way into base64 and back.
 */
const place = {
  fullAddress: 'Café, Wichita',
  coordinates: { latitude: 37.6872, longitude: -97.3301 },
};

/** Vendors that are open now within the chosen radius of the chosen place. */
const chosenRadius: Selector = { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'radius' };
const isNear: FilterCondition = {
  fieldId: 'place',
  comparator: 'distanceLessThan',
  comparison: input('place', 'location'),
  comparatorOptions: {
    unit: 'miles',
    radius: field(record('radii', chosenRadius), 'miles', 'number'),
  },
};
const openNow = [
  [
    { fieldId: 'vendor', comparator: 'true' } as const,
    isNear,
    {
      fieldId: 'open',
      comparator: '>',
      comparison: { type: 'dateTime', dataType: 'date' },
    } as const,
  ],
];

function encode(filter: FilterCondition[][], inputs: Record<string, unknown>) {
  const market = openMarket();
  market.receive('radii', [
    { id: 1, miles: 25 },
    { id: 2, miles: null },
  ]);
  for (const [id, value] of Object.entries(inputs)) market.enter(id, value);
  const text = buildColumnFilter(filter, {
    ...market.context,
    state: market.state,
    now: () => NOW,
  });
  // A filter with nothing left is an empty text, which JSON.parse would reject, so it is returned
  // as it is.
  return text && JSON.parse(decodeBase64(text));
}

const vendorTest = { value: 'true', type: 'true', field: 'vendor' };
const nearTest = (radiusKms: unknown) => ({
  field: 'place',
  options: { radiusKms },
  value: place,
  type: 'distanceLessThan',
});
/**
 * NOW is 20:07:09 in UTC, which is 15:07:09 in Chicago.
 */
const openTest = {
  field: 'open',
  value: '2024-05-01T15:07:09-05:00',
  type: '>',
};

// Radius 1 selects the record with 25 miles: 25 × 1.609344 = 40.2336 km. With no record, or one
// whose miles are null, the condition stays with a radius of null; without a place it falls away
// and the others remain.
it.each([
  ['place and radius', { place, radius: 1 }, [vendorTest, nearTest(40.2336), openTest]],
  ['a place and all miles', { place, radius: null }, [vendorTest, nearTest(null), openTest]],
  ['a place and a radius of nothing', { place, radius: 2 }, [vendorTest, nearTest(null), openTest]],
  ['no place yet', { radius: 1 }, [vendorTest, openTest]],
])('asks for the vendors open now with %s', (_, inputs, group) => {
  expect(encode(openNow, inputs)).toStrictEqual([group]);
});

it('names a related field by its way, sends equal groups once, and nothing when nothing is left', () => {
  const cuisine = related(
    'belongsToRelation',
    'cuisine',
    'cuisines',
    record('users', rowOf('all')),
  );
  const isTacos = [
    { fieldId: bind('c', field(cuisine, 'name')), comparator: '==', comparison: 'Tacos' } as const,
  ];
  const targetField = {
    targetTable: 'cuisines',
    mainFieldId: 'cuisine',
    id: 'name',
    dataType: 'text',
  };
  expect(encode([isTacos, isTacos], {})).toStrictEqual([
    [{ field: targetField, value: 'Tacos', type: '==' }],
  ]);

  // An input never entered drops the condition, and here the whole filter with it; one entered as
  // an empty text is a value to compare with.
  const isNamed = [{ fieldId: 'name', comparator: '==', comparison: input('name') } as const];
  expect(encode([isNamed], {})).toBe('');
  expect(encode([isNamed], { name: '' })).toStrictEqual([
    [{ field: 'name', value: '', type: '==' }],
  ]);
});

it('asks for what happens today', () => {
  // The offset counts days: 0 is the midnight that began today, 1 the next one.
  const midnight = (offset: number) =>
    ({ type: 'dateTime', dataType: 'date', options: { startOfDay: true, offset } }) as const;
  const isToday: FilterCondition = {
    fieldId: 'from',
    comparator: 'between',
    comparison: midnight(0),
    comparison2: midnight(1),
  };
  const [value, value2] = ['2024-05-01T00:00:00-05:00', '2024-05-02T00:00:00-05:00'];
  expect(encode([[isToday]], {})).toStrictEqual([
    [{ field: 'from', value, type: 'between', value2 }],
  ]);
});

it('asks for those whose place has no address, and for those that are not ticked', () => {
  const ofRow = field(record('users', rowOf('all')), 'place', 'location');
  const isLost = [
    { fieldId: bind('a', field(ofRow, 'fullAddress')), comparator: '==' } as const,
    { fieldId: 'vendor', comparator: 'false' } as const,
  ];
  // A part of a location is named through its field too, but without a targetTable. The comparison
  // left out above is sent as an empty text.
  const address = { mainFieldId: 'place', id: 'fullAddress', dataType: 'text' };
  expect(encode([isLost], {})).toStrictEqual([
    [
      { field: address, value: '', type: '==' },
      { value: 'false', type: 'false', field: 'vendor' },
    ],
  ]);
});

it('sends parameters to outside APIs, the last of a name', () => {
  const { state, context } = openMarket();
  const params = [
    { name: 'q', value: 'a' },
    { name: '', value: 'b' },
    { name: 'q', value: 'c' },
  ];
  // The later q wins and the parameter without a name is dropped. An empty list still yields a
  // text, an absent one does not.
  expect(decodeBase64(getAPIFilter(params, { ...context, state }))).toBe('{"q":"c"}');
  expect(getAPIFilter([], { ...context, state })).toBe('e30=');
  expect(getAPIFilter(undefined, { ...context, state })).toBe('');
});

it('knows the inputs that make a screen fetch again', () => {
  const byName = { comparator: '==', fieldId: 'name' } as const;
  const dataBindings = {
    near: bind('near', list('users', { options: { filter: openNow } })),
    // Wrapped into a binding, and read from the current user: only the first is an input.
    named: bind(
      'named',
      list('users', {
        options: {
          filter: [
            [
              { ...byName, comparison: bind('typed', input('search')) },
              { ...byName, comparison: field(record('users', currentUser), 'name') },
            ],
          ],
        },
      }),
    ),
    shown: bind('shown', input('unrelated')),
  };
  // The input radius counts although it only selects the record that holds the miles; unrelated
  // stands in no filter.
  expect(getInputDependencies({ dataBindings })).toStrictEqual(['place', 'radius', 'search']);
});

it('knows the inputs that an action waits for', () => {
  const action: ActionRecord = {
    id: 'create',
    actionType: 'createObject',
    options: {
      fields: [
        { fieldId: 'name', source: ['', bind('n', input('name')), ''] },
        { fieldId: 'price', source: input(['menu', 'price'], 'number') },
        { fieldId: 'open', source: input('open', 'date') },
      ],
    },
  };
  // The list menu gives way to its row's id, 7, and the plain texts around name are skipped. The
  // date input is not among those waited for.
  expect(getInputs(action, { getBindingsList: () => [7] })).toStrictEqual(['name', '7.price']);
});
