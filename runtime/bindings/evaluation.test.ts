/*
 * Runs bindings through evaluateBinding against a store that each test fills step by step, as if
 * answers, inputs and sign-ins came in one after another. A fresh market is opened before each
 * test, and the helper evaluate reads its context at the time of the call, so the same binding can
 * be evaluated again after a change. Many tests rely on this order: they check what is absent
 * first, then let data arrive and check again. The last two call getConditionValue directly, with
 * a value that is already evaluated.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fakeJWT, loadSuccess } from '../store/auth';
import { setDefaultValue } from '../store/form-inputs';
import type { BindingSource, EvaluationContext, Source } from '../types';
import { evaluateBinding, getConditionValue } from './evaluation';
import {
  bind,
  count,
  currentUser,
  field,
  fromRoute,
  input,
  list,
  type Market,
  openMarket,
  record,
  related,
  rowOf,
} from './fixtures/market';

let market: Market;
beforeEach(() => {
  market = openMarket({ 'market.users': 7 });
});

/**
 * What a test passes goes over the market's own context, so a row or a service can be put in for a
 * single call.
 */
const evaluate = (source: Source, context: EvaluationContext = {}) =>
  evaluateBinding(source, { ...market.context, ...context });

const vendor = record('users', fromRoute);

describe('a record', () => {
  it('is known by its id until its table has arrived, then is there or not', () => {
    const binding = bind('vendor', vendor);
    // No users have arrived, so the id 7 from the route stands in for the record. Once the table
    // holds just record 8, the same id means that 7 does not exist.
    expect(evaluate(binding)).toStrictEqual({ id: 7 });
    market.receive('users', [{ id: 8, name: 'Bo' }]);
    expect(evaluate(binding)).toBeUndefined();
    market.receive('users', [{ id: 7, name: 'Ann', cuisine: null }]);
    // Compared with toBe: the stored object itself is handed out, not a copy, so it stays
    // identical as long as the store keeps it.
    expect(evaluate(binding)).toBe(market.state.data.tables.users[7]);
  });

  it('of the current user is gone when the session has expired', () => {
    market.receive('users', [{ id: 3, name: 'Ann' }]);
    const name = bind('name', field(record('users', currentUser), 'name'));
    market.signIn(3);
    expect(evaluate(name)).toBe('Ann');
    // The expiry is in seconds, here one second ago. The record of user 3 is still in the table,
    // so the name disappears because of the session alone.
    market.signIn(3, Date.now() / 1000 - 1);
    expect(evaluate(name)).toBeUndefined();
  });

  it('is the one that a select in the same row of a list has chosen', () => {
    market.receive('cuisines', [{ id: 5, name: 'Tacos' }]);
    market.enter('7.choice', 5);
    const chosen = record('cuisines', {
      type: 'SELECT_VALUE_SELECTOR',
      selectObjectId: ['vendors', 'choice'],
    });
    // The choice was entered under 7.choice, and 7 is the first id given here. Without these ids,
    // as in the last check, the same path reads the plain key choice.
    const getBindingsList = () => [7, 9];
    expect(evaluate(bind('cuisine', field(chosen, 'name')), { getBindingsList })).toBe('Tacos');
    market.enter('choice', 'outside');
    expect(evaluate(input(['vendors', 'choice']))).toBe('outside');
  });

  it('shows fields of the record that a relation holds, embedded or as a bare id', () => {
    market.receive('cuisines', [{ id: 5, name: 'Tacos' }]);
    const cuisine = related('belongsToRelation', 'cuisine', 'cuisines', vendor);
    const name = bind('name', field(cuisine, 'name'));
    market.receive('users', [{ id: 7, cuisine: 5 }]);
    expect(evaluate(name)).toBe('Tacos');
    // Cuisine 5 is still called Tacos in its own table, so Burritos proves that the embedded
    // record goes before the one found by id.
    market.receive('users', [{ id: 7, cuisine: 5, cuisine_value: { id: 5, name: 'Burritos' } }]);
    expect(evaluate(name)).toBe('Burritos');
    // A write has chosen another one, and its answer is still to come.
    market.receive('cuisines', [{ id: 6, name: 'Pizza' }]);
    // The id is now 6, so the name has to come from the table of cuisines and no longer from the
    // record embedded for 5.
    market.receive('users', [{ id: 7, cuisine: 6 }]);
    expect(evaluate(name)).toBe('Pizza');
    market.receive('users', [{ id: 7, cuisine: null }]);
    expect(evaluate(name)).toBeUndefined();
  });
});

describe('other sources', () => {
  const place = { fullAddress: '1 Main St', coordinates: { latitude: 37, longitude: -97 } };
  const device = { type: 'deviceLocation', dataType: 'location' } as const;
  const picked = field(vendor, 'picked', 'image');
  const photo = field(vendor, 'photo', 'image');
  // Runs after the outer beforeEach and replaces its market, since these sources need more route
  // parameters, a token, a place and pictures.
  beforeEach(() => {
    market = openMarket({ 'market.users': 7, vendor: 7, code: 'A1' });
    market.store.dispatch(loadSuccess('market', fakeJWT({ id: 'x1', authToken: 'x2' })));
    market.moveTo(place);
    // The first picture has both a uri and a url, and its uri is expected to win; the second has
    // just a url, which is completed with the base URL and "?orient".
    const pictures = { picked: { uri: 'file:a.jpg', url: 'a.jpg' }, photo: { url: 'b.jpg' } };
    market.receive('users', [{ id: 7, ...pictures }]);
  });
  const services: EvaluationContext = {
    getActionArguments: (index) => ['first', 'second'][index],
    // The answer repeats both arguments, so "k of a" shows that the action's id and the key arrive
    // in the right order.
    getCustomActionOutput: (action, key) => `${key} of ${action}`,
    getImageUploadsBaseURL: () => 'https://pictures',
  };

  it.each<[string, BindingSource, unknown]>([
    ['the stored records', list('users'), [expect.objectContaining({ id: 7 })]],
    ['where the device is', device, place],
    ['its address, where the place has no name', { ...device, fieldId: 'name' }, '1 Main St'],
    ['its latitude', { ...device, fieldId: 'coordinates.latitude' }, 37],
    ['a route parameter', { type: 'param', paramId: 'code' }, 'A1'],
    [
      'the record of a route parameter',
      { type: 'param', paramId: 'vendor', tableId: 'users', dataType: 'object' },
      expect.objectContaining({ id: 7 }),
    ],
    ['what a component passed', { type: 'actionArgument', argumentIndex: 1 }, 'second'],
    ['what another action gave', { type: 'customAction', customActionId: 'a', key: 'k' }, 'k of a'],
    ['the outside user', { type: 'externalUsersId', datasourceId: 'market' }, 'x1'],
    ['that user’s token', { type: 'externalUsersToken', datasourceId: 'market' }, 'x2'],
    ['a picture on the device', field(picked, 'url'), 'file:a.jpg'],
    [
      'a stored picture',
      { ...field(photo, 'url'), isUploadURL: true },
      'https://pictures/b.jpg?orient',
    ],
  ])('%s', (_, source, value) => {
    expect(evaluate(source, services)).toStrictEqual(value);
  });
});

it('tells the choices in an input from one another, whatever the default is by now', () => {
  const choice: BindingSource = { ...input('place'), options: { isChoice: true } };
  const begin = (value: string) =>
    market.store.dispatch(setDefaultValue(market.context.getOpening(), 'place', value));
  const unknown = evaluate(choice);
  begin('1 Main St');
  const first = evaluate(choice);
  begin('2 Main St');
  // An untouched input counts as the same choice although its default has changed from one address
  // to another.
  expect(evaluate(choice)).toBe(first);
  market.enter('place', 'Derby');
  const picked = evaluate(choice);
  market.enter('place', '');
  // Four states must differ: no default known yet, the default left alone, a typed value, and an
  // input that was emptied by hand. Emptying it is a choice too and must not fall back to the
  // default.
  expect(new Set([unknown, first, picked, evaluate(choice)]).size).toBe(4);
});

describe('a text with bindings', () => {
  // Missing and null parts vanish from the text, but the number 0 is kept, although it is falsy as
  // well.
  it.each([
    [{}, 'Hi !'],
    [{ name: null }, 'Hi !'],
    [{ name: 0 }, 'Hi 0!'],
    [{ name: 'Ann' }, 'Hi Ann!'],
  ])('with the record %j', (values, text) => {
    market.receive('users', [{ id: 7, ...values }]);
    expect(evaluate(['Hi ', bind('name', field(vendor, 'name')), '!'])).toBe(text);
  });
});

it('shows a placeholder for a picture whose address is incomplete', () => {
  const picture: Source = {
    type: 'imageBinding',
    imageType: 'dynamic',
    binding: bind('picture', ['https://pictures/', bind('name', field(vendor, 'name'))]),
    options: { placeholderImageEnabled: true, placeholderImage: 'truck.jpg' },
  };
  const getAssetURL = (name: unknown) => `https://assets/${name}`;
  market.receive('users', [{ id: 7 }]);
  expect(evaluate(picture, { getAssetURL })).toBe('https://assets/truck.jpg');
  market.receive('users', [{ id: 7, name: 'a.jpg' }]);
  expect(evaluate(picture, { getAssetURL })).toBe('https://pictures/a.jpg');
});

describe('a fetched list', () => {
  const vendors = bind('vendors', list('users'));
  const meta = { tableId: 'users', bindingId: 'vendors', routeParams: { 'market.users': 7 } };

  it('is absent until the service has answered, and empty for those who may not see it', () => {
    // A user in the table is no answer for this binding: nothing has been fetched under the id
    // vendors, so the list stays absent.
    market.receive('users', [{ id: 1 }]);
    const fail = (status?: number) =>
      market.store.dispatch({
        type: 'FETCH_COLLECTION_REJECTED',
        meta,
        payload: status ? { response: { status } } : {},
      });
    // A failure without a response, too many requests and an unavailable service say nothing about
    // the records, so the list remains unknown. A 403 is an answer and leaves an empty list.
    for (const status of [undefined, 429, 503]) fail(status);
    expect(evaluate(vendors)).toBeUndefined();
    fail(403);
    expect(evaluate(vendors)).toStrictEqual([]);
  });

  it('gives a field of its first record', () => {
    const name = bind('vendors', field(list('users'), 'name'));
    expect(evaluate(name)).toBeUndefined();
    // The third argument names the binding that the list was fetched for. An empty list has no
    // first record, so the field is still undefined.
    market.receive('users', [], 'vendors');
    expect(evaluate(name)).toBeUndefined();
    market.receive('users', [{ id: 1, name: 'Ann' }, { id: 2 }], 'vendors');
    expect(evaluate(name)).toBe('Ann');
  });

  it('stands in for the related records of which only the number came', () => {
    const row = record('users', rowOf('vendors'));
    const ofRow = related('hasManyRelation', 'spots', 'spots', row);
    const spots = bind('spots', { ...ofRow, sort: { fieldId: 'id', direction: 'desc' } });
    // Reading the relation gives the integer 2 instead of a list. That makes getObjectBinding look
    // for the list stored under the binding's own id, which is absent until spots are received for
    // it.
    const getBinding = () => ({ id: 7, spots_count: 2 });
    expect(evaluate(spots, { getBinding })).toBeUndefined();
    market.receive('spots', [{ id: 1 }, { id: 2 }], 'spots');
    expect(evaluate(spots, { getBinding })).toMatchObject([{ id: 2 }, { id: 1 }]);
  });

  it('stays the same object, filtered and sorted, while its records do', () => {
    const sorted = list('users', {
      options: { filter: [[{ fieldId: 'vendor', comparator: 'true' }]] },
      sort: { fieldId: 'name', direction: 'asc' },
    });
    market.receive('users', [{ id: 1, name: 'B', vendor: true }, { id: 2 }], 'vendors');
    const before = evaluate(bind('vendors', sorted));
    expect(before).toMatchObject([{ id: 1 }]);
    market.enter('unrelated', 'typed');
    // The binding is built anew for each call while the list inside it is the same object, and
    // typing has changed the state but no record. A new array here would make whatever compares by
    // identity see a change.
    expect(evaluate(bind('vendors', sorted))).toBe(before);
    // This reaches the record through its table, without naming the binding. Record 1 still passes
    // the filter because its vendor field is kept from before.
    market.receive('users', [{ id: 1, name: 'C' }]);
    expect(evaluate(bind('vendors', sorted))).toMatchObject([{ id: 1, name: 'C' }]);
  });

  it('follows the related records that it is filtered by', () => {
    const row = record('users', rowOf('vendors'));
    const cuisine = field(related('belongsToRelation', 'cuisine', 'cuisines', row), 'name');
    const isTacos = { fieldId: bind('c', cuisine), comparator: '==', comparison: 'Tacos' } as const;
    const found = bind('vendors', list('users', { options: { filter: [[isTacos]] } }));
    market.receive('users', [{ id: 1, cuisine: 5 }], 'vendors');
    market.receive('cuisines', [{ id: 5, name: 'Burritos' }]);
    expect(evaluate(found)).toStrictEqual([]);
    // The user has not changed, just the cuisine it points to. A filtered list that was kept for
    // as long as the users stay the same would remain empty here.
    market.receive('cuisines', [{ id: 5, name: 'Tacos' }]);
    expect(evaluate(found)).toMatchObject([{ id: 1 }]);
  });

  it('follows the inputs that it is filtered by', () => {
    const comparison = input('search');
    const filter = [[{ fieldId: 'name', comparator: 'contains' as const, comparison }]];
    const found = bind('vendors', list('users', { options: { filter } }));
    market.receive(
      'users',
      [
        { id: 1, name: 'Tacos' },
        { id: 2, name: 'Tea' },
      ],
      'vendors',
    );
    market.enter('search', 't');
    expect(evaluate(found)).toMatchObject([{ id: 1 }, { id: 2 }]);
    // Case does not matter: "t" fits both names, "te" fits Tea alone. The records stay the same in
    // between, so the result must depend on the input as well.
    market.enter('search', 'te');
    expect(evaluate(found)).toMatchObject([{ id: 2 }]);
  });
});

describe('aggregates', () => {
  const aggregate = (type: BindingSource['type'], source: BindingSource) =>
    bind('sum', { type, fieldId: 'stars', dataType: 'number', source });

  // Null is left out rather than counted as zero: 4, 5 and null give 9 / 2 = 4.5, not 3. With no
  // number at all the average is an empty text, and a range whose ends are equal shrinks to one
  // number.
  it.each([
    ['avg', [4, 5, null], 4.5],
    ['avg', [4], 4],
    ['avg', [null], ''],
    ['max', [1, 5], 5],
    ['minMax', [3, 3], 3],
    ['minMax', [5, 1], '1 - 5'],
  ] as const)('%s of %j', (type, stars, value) => {
    market.receive(
      'users',
      stars.map((stars, id) => ({ id: id + 1, stars })),
      'sum',
    );
    expect(evaluate(aggregate(type, list('users')))).toBe(value);
  });

  it('take the value that the service has computed', () => {
    // The row has no stars to average. Its id joins the aggregate's type and the binding's id, and
    // its users_avg is taken as the result.
    market.receive('users', [{ id: 'avg_sum', users_avg: 4.5 }], 'sum');
    expect(evaluate(aggregate('avg', list('users')))).toBe(4.5);
  });

  it('count the related records of one record, not the whole table', () => {
    const row = record('users', rowOf('vendors'));
    const ofRow = bind('n', count(related('hasManyRelation', 'spots', 'spots', row)));
    market.receive('spots', [{ id: 1 }, { id: 2 }, { id: 3 }]);
    const counted = (values: object) =>
      evaluate(ofRow, { getBinding: () => ({ id: 7, ...values }) });
    // The table holds three spots, yet the row's embedded list decides, even when it is empty and
    // the row's count says 4. With neither list nor count the result is null, which keeps unknown
    // apart from zero.
    expect(counted({ spots_value: [{ id: 1 }] })).toBe(1);
    expect(counted({ spots_value: [], spots_count: 4 })).toBe(0);
    expect(counted({ spots_count: 0 })).toBe(0);
    expect(counted({})).toBeNull();
  });
});

it('tells whether a record is among those of a relation', () => {
  market.signIn(3);
  market.receive('users', [{ id: 3, following_value: [{ id: 7 }] }, { id: 7 }, { id: 8 }]);
  const following = related(
    'manyToManyRelation',
    'following',
    'users',
    record('users', currentUser),
  );
  // The source is the list to search and the value is the record looked for. User 3 follows 7 but
  // not 8, so the rows give true and false.
  const follows = bind('follows', {
    type: 'autosave',
    source: following,
    value: record('users', rowOf('all')),
  });
  const of = (id: number) =>
    evaluate(follows, { getBinding: () => market.state.data.tables.users[id] });
  expect([of(7), of(8)]).toStrictEqual([true, false]);
});

it('hides what shows from a time on that nobody has set', () => {
  // The source serves to tell that dates are compared; the value itself is the null passed below.
  // In dates.ts an absent operand means now, while null reads as NaN, which is after nothing.
  const isLater = { source: field(vendor, 'open', 'date'), comparator: '>' } as const;
  const context = { ...market.context, state: market.state };
  expect(getConditionValue(null, isLater, context)).toBe(false);
});

it('hides what a failing condition decides about', () => {
  // The unit "yards" is one that asKilometers throws for. getConditionValue catches errors,
  // reports them on the console and answers false, so the expected report is silenced once.
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  const condition = { comparator: 'distanceLessThan', comparison: {} as Source } as const;
  const options = { comparatorOptions: { unit: 'yards', radius: 1 } };
  const context = { ...market.context, state: market.state };
  expect(getConditionValue({ id: 1 }, { ...condition, ...options }, context)).toBe(false);
});
