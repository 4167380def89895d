/*
 * Checks which requests the planner derives from the bindings and actions of a screen. The tests
 * build sources with the market fixtures, pass them through the helper that wraps them as
 * bindings, and compare the resulting list, mostly by the fields that matter to the case. The keys
 * of the sources become the binding ids, so the expected ids show which bindings were merged into
 * one request. Tests that need another route or nobody signed in open a fresh market first.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { evaluateBinding } from '../bindings/evaluation';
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
} from '../bindings/fixtures/market';
import type { ActionRecord, BindingSource, Source } from '../types';
import { getDependencies } from './planning';

let market: Market;
// Route parameter 4 names the spot and user 7 is signed in; expected ids and filter values of 4
// and 7 come from here.
beforeEach(() => {
  market = openMarket({ 'market.spots': 4 });
  market.signIn(7);
});

/**
 * Reads the market at the time of the call, so a test can change the state and plan the same
 * sources again.
 */
function plan(sources: Record<string, Source>, actions: ActionRecord[] = [], settings = {}) {
  const dataBindings = Object.fromEntries(
    Object.entries(sources).map(([id, source]) => [id, bind(id, source, settings)]),
  );
  return getDependencies(
    { dataBindings, actions: { button: { tap: { actions } } } },
    { ...market.context, state: market.state },
  );
}

const user = record('users', currentUser);
const following = related('manyToManyRelation', 'following', 'users', user);
const spot = record('spots', fromRoute);

// None of these sources names a datasource with a table or collection, so no request comes of
// them.
it('asks for nothing that is at hand', () => {
  const clock: BindingSource = { type: 'dateTime' };
  expect(
    plan({
      a: input('a'),
      b: clock,
      c: 'literal',
      d: 'new',
      e: 'signup',
      f: 'login',
      g: { type: 'deviceLocation' },
    }),
  ).toStrictEqual([]);
});

// Both fields lead to user 7 and share one key. The list of followed users is no part of that
// record's request: it has no id and is narrowed by a relation filter whose root value is 7.
it('asks for a record once and for its list apart', () => {
  const bindings = { name: field(user, 'name'), stars: field(user, 'stars'), following };
  expect(plan(bindings)).toMatchObject([
    { id: 7, isCurrentUser: true, bindingId: ['name', 'stars'], includes: [] },
    {
      id: null,
      isCurrentUser: false,
      bindingId: ['following'],
      filter: {
        relation: [{ targetTable: 'users', type: 'manyToManyRelation', fieldId: 'following' }],
        fieldId: 'id',
        value: 7,
      },
    },
  ]);

  // With nobody signed in, the id lookup throws for both fields, hence two warnings. The list
  // survives, because an unknown root only turns its filter value into null.
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  market = openMarket();
  expect(plan(bindings)).toMatchObject([{ id: null, filter: { value: null } }]);
  expect(warn.mock.calls.map(([text]) => text)).toStrictEqual(
    Array(2).fill('SKIPPING ERRONEOUS DEPENDENCY'),
  );
});

// The request is planned even before the position is known, with an empty reference. After the
// move the reference is latitude, then longitude; sorting by date has none at either time.
it('asks for the nearest first as soon as it is known from where', () => {
  const reference = { source: { type: 'deviceLocation', dataType: 'location' } } as const;
  const nearest = { type: 'location', fieldId: 'place', direction: 'asc', reference } as const;
  const newest = { type: 'date', fieldId: 'created_at', direction: 'desc' } as const;
  const lists = { near: list('users', { sort: nearest }), new: list('users', { sort: newest }) };
  expect(plan(lists)).toMatchObject([
    { sort: 'place', sortReference: '' },
    { sort: '-created_at', sortReference: '' },
  ]);
  market.moveTo({ coordinates: { latitude: 37.5, longitude: -97 } });
  expect(plan(lists)).toMatchObject([{ sortReference: '37.5,-97' }, { sortReference: '' }]);
});

// The planned request itself serves as the meta of the fulfilled action. This ties the planner to
// the store and to evaluation: if they disagreed on where a list is filed, nothing would show.
it('has each list filed where evaluation looks for it', () => {
  const vendors = list('users');
  const [request] = plan({ vendors });
  const data = [{ id: 1 }, { id: 2 }];
  market.store.dispatch({ type: 'FETCH_COLLECTION_FULFILLED', payload: { data }, meta: request });
  const shown = evaluateBinding(bind('vendors', vendors), market.context);
  expect(shown).toMatchObject(data);
});

// The data type is set to list because a belongsTo relation gets a filter only when it lists
// records over a source that is itself a list. The relations run from the listed records inwards:
// cuisine, then following, then user 7.
it('asks for the records that the records of a list point to', () => {
  const cuisines = related('belongsToRelation', 'cuisine', 'cuisines', following);
  expect(plan({ cuisines: { ...cuisines, dataType: 'list' } })).toMatchObject([
    {
      tableId: 'cuisines',
      id: null,
      filter: { relation: [{ fieldId: 'cuisine' }, { fieldId: 'following' }], value: 7 },
    },
  ]);
});

// The code parameter has a value, "A1", but its source lacks the object data type, so it names no
// record and is not fetched. The visits are filtered by the id 8 that the route gives for their
// vendor.
it('asks for what route parameters name, and for what outside endpoints give', () => {
  market = openMarket({ vendor: 8, code: 'A1' });
  market.enter('day', 'Monday');
  const vendor = { type: 'param', datasourceId: 'market', tableId: 'users' } as const;
  const chosen: BindingSource = { ...vendor, paramId: 'vendor', dataType: 'object' };
  const menu: BindingSource = {
    type: 'apiEndpoint',
    datasourceId: 'market',
    collectionId: 'menus',
    endpointId: 'ofDay',
    options: { params: { day: input('day') } },
  };
  const visits = related('hasManyRelation', 'visits', 'spots', chosen);
  expect(plan({ chosen, visits, menu, code: { ...vendor, paramId: 'code' } })).toMatchObject([
    { tableId: 'users', id: 8, apiParams: {} },
    { tableId: 'spots', id: null, filter: { value: 8 } },
    { collectionId: 'menus', endpointId: 'ofDay', apiParams: { day: 'Monday' } },
  ]);
});

// In both cases the request goes to the record at the start of the chain, and the relation travels
// as an include path.
describe('related records come along', () => {
  it.each<[string, Source, object]>([
    [
      'with a record',
      field(related('belongsToRelation', 'cuisine', 'cuisines', spot), 'name'),
      { tableId: 'spots', id: 4, includes: ['belongsTo~cuisine'] },
    ],
    [
      'with the owner of a follow button',
      { type: 'autosave', source: following, value: record('users', fromRoute) },
      { tableId: 'users', id: 7, includes: ['manyToMany~following'] },
    ],
  ])('%s', (_, source, request) => {
    expect(plan({ binding: source })).toMatchObject([request]);
  });

  // The cuisine and the spots are children of the vendors list, the town a child of the spots
  // list. Only vendors is nobody's child, so its request takes the paths, with the town's prefixed
  // by that of the spots. Paths are joined after the bindings are added, so vendors may come last.
  it('with the outermost list, also those that a list in its rows reads', () => {
    const vendor = record('users', rowOf('vendors'));
    const cuisine = related('belongsToRelation', 'cuisine', 'cuisines', vendor);
    const town = related('belongsToRelation', 'town', 'towns', record('spots', rowOf('spots')));
    const requests = plan({
      cuisine: field(cuisine, 'name'),
      town: field(town, 'name'),
      spots: related('hasManyRelation', 'spots', 'spots', vendor),
      vendors: list('users'),
    });
    expect(requests).toMatchObject([
      {
        tableId: 'users',
        id: null,
        bindingId: ['vendors'],
        includes: ['belongsTo~cuisine', 'hasMany~spots', 'hasMany~spots.belongsTo~town'],
      },
    ]);
  });
});

describe('one list, several bindings', () => {
  const top = (limit?: number | string) => list('users', { options: { limit } });

  // The limit is no part of the request key, so both bindings share a request. The text "20" is
  // parsed and beats 10; an empty text means no limit, which beats any number.
  it.each([
    [10, '20', 20],
    [10, '', null],
  ])('limits of %j and %j', (a, b, limit) => {
    expect(plan({ a: top(a), b: top(b) })).toMatchObject([{ limit, bindingId: ['a', 'b'] }]);
  });

  it('asks for a count apart from the list', () => {
    expect(plan({ a: list('users'), b: count(list('users')) })).toMatchObject([
      { bindingId: ['a'] },
      { bindingId: ['b'] },
    ]);
  });

  // The number is added to the listed users under the field name, visits. It is left out once a
  // list of the spots table is on the screen, or when the bindings only decide visibility.
  it('asks for the number of related records where none of them shows', () => {
    const spots = count(
      related('hasManyRelation', 'visits', 'spots', record('users', rowOf('all'))),
    );
    expect(plan({ all: list('users'), spots })).toMatchObject([{ counts: ['visits'] }]);
    expect(plan({ all: list('users'), spots, shown: list('spots') })[0].counts).toStrictEqual([]);
    expect(
      plan({ all: list('users'), spots }, [], { bindingType: 'visibility' })[0].counts,
    ).toStrictEqual([]);
  });
});

// The name is nested in the parts of a title, so it is found only if texts are flattened. The
// plain screen id brings no request.
it('plans what actions read, texts and all', () => {
  const push: ActionRecord = {
    id: 'push',
    actionType: 'pushNotification',
    options: {
      audience: bind('audience', following),
      screenId: 'home',
      title: ['', bind('name', field(user, 'name')), ' is open'],
    },
  };
  expect(plan({}, [push])).toMatchObject([
    { id: null, bindingId: ['audience'] },
    { id: 7, bindingId: ['name'] },
  ]);
});
