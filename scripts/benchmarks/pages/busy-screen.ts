/**
 * What one change of the store costs on a busy screen: 60 objects that show bound values, and a list
 * of 500 rows with three values each. A frame has 16 ms. Evaluation must stay below 4 ms, and must
 * not grow faster than the number of objects.
 */
import { evaluateBinding } from '../../../runtime/bindings/evaluation';
import {
  bind,
  count,
  currentUser,
  field,
  input,
  list,
  openMarket,
  record,
  related,
  rowOf,
} from '../../../runtime/bindings/fixtures/market';
import { tellTime } from '../../../runtime/store/clock';
import { rememberEach, rememberReads } from '../../../runtime/store/reads';
import type { Source, StoredRecord } from '../../../runtime/types';

const ROWS = 500;
const OBJECTS = 60;
const BUDGET = 4;

const user = record('users', currentUser);
const row = record('users', rowOf('vendors'));

/** Vendors open now around a place, the nearest first. */
const vendors = bind(
  'vendors',
  list('users', {
    options: {
      filter: [
        [
          { fieldId: 'vendor', comparator: 'true' },
          {
            fieldId: 'place',
            comparator: 'distanceLessThan',
            comparison: input('place', 'location'),
            comparatorOptions: { unit: 'miles', radius: '5000' },
          },
          {
            fieldId: 'open',
            comparator: '>',
            comparison: { type: 'dateTime', dataType: 'date' },
          },
        ],
      ],
    },
    sort: {
      type: 'location',
      fieldId: 'place',
      direction: 'asc',
      reference: { source: { type: 'deviceLocation' } },
    },
  }),
);

const rowValues = [
  bind('title', field(row, 'name')),
  bind('subtitle', field(field(row, 'place', 'location'), 'fullAddress')),
  bind('until', field(row, 'open', 'date'), { format: { type: 'time' } }),
];

/** What objects typically show, in turns. */
const shown: ((id: string) => Source)[] = [
  (id) => ['Welcome ', bind(id, field(user, 'name')), '!'],
  (id) => bind(id, field(user, 'open', 'date'), { format: { type: 'relativeDate' } }),
  (id) => bind(id, { type: 'avg', fieldId: 'stars', dataType: 'number', source: list('users') }),
  (id) => bind(id, count(related('manyToManyRelation', 'following', 'users', user))),
  (id) => bind(id, input('search')),
  (id) => ({
    type: 'formula',
    id,
    formula: [],
    outputDataType: 'number',
    parsedFormula: [
      'subtraction',
      bind(id, field(user, 'open', 'date')),
      { type: 'dateTime', dataType: 'date' },
    ],
  }),
];

const place = (index: number) => ({
  fullAddress: `${index} Main Street`,
  coordinates: { latitude: 30 + (index % 97) / 10, longitude: -97 - (index % 89) / 10 },
});

/** A screen whose data have arrived, and one evaluation of everything on it. */
function openScreen(objectCount: number) {
  const market = openMarket();
  const { store, context } = market;
  const users = Array.from({ length: ROWS }, (_, index) => ({
    id: index + 1,
    name: `Truck ${index}`,
    vendor: true,
    stars: index % 6,
    open: '2999-01-01T00:00:00.000Z',
    place: place(index),
  }));
  const ids = Array.from({ length: objectCount }, (_, index) => `object${index}`);
  const objects = ids.map((id, index) => shown[index % shown.length](id));
  market.signIn(1);
  for (const id of ['vendors', ...ids]) market.receive('users', users, id);
  market.moveTo(place(0));
  market.enter('place', place(0));

  // As the components do it: what has read nothing that is new now keeps its value.
  const follow = (source: Source) =>
    rememberReads((state) => evaluateBinding(source, { ...context, state }));
  const followed = objects.map(follow);
  const rememberRows = rememberEach<StoredRecord, unknown[]>();
  const followList = rememberReads((state) => {
    const records = evaluateBinding(vendors, { ...context, state }) as StoredRecord[];
    if (records.length !== ROWS) throw new Error(`${records.length} rows instead of ${ROWS}`);
    return rememberRows(records, state, (record, state) => {
      const inRow = { ...context, state, getBinding: () => record, listItemId: record.id };
      return rowValues.map((value) => evaluateBinding(value, inRow));
    });
  });
  const evaluate = () => {
    const state = store.getState();
    for (const evaluateObject of followed) evaluateObject(state);
    followList(state);
  };
  return { ...market, evaluate };
}

type Screen = ReturnType<typeof openScreen>;

const changes: Record<string, (screen: Screen, turn: number) => void> = {
  'a key typed': ({ enter }, turn) => enter('search', `taco ${turn}`),
  'a record changed': ({ receive }, turn) => receive('users', [{ id: 2, name: `Truck ${turn}` }]),
  'a minute passed': ({ store }, turn) => store.dispatch(tellTime(turn * 60_000)),
};

/** The median, in milliseconds. */
function measure(screen: Screen, change: (screen: Screen, turn: number) => void): number {
  const times = Array.from({ length: 200 }, (_, turn) => {
    change(screen, turn);
    const start = performance.now();
    screen.evaluate();
    return performance.now() - start;
  });
  return times.slice(50).sort((a, b) => a - b)[75];
}

const MORE = 4;
const results = Object.entries(changes).map(([change, apply]) => ({
  change,
  time: measure(openScreen(OBJECTS), apply),
  timeOfMore: measure(openScreen(OBJECTS * MORE), apply),
}));
for (const { change, time, timeOfMore } of results) {
  const isGood = time < BUDGET && timeOfMore < time * MORE;
  if (!isGood) process.exitCode = 1;
  console.log(
    `${change}: ${time.toFixed(1)} ms for ${OBJECTS} objects, ` +
      `${timeOfMore.toFixed(1)} ms for ${OBJECTS * MORE}${isGood ? '' : ' - TOO SLOW'}`,
  );
}
