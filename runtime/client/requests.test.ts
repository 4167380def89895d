import { beforeEach, describe, expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import { setAuthToken } from '../store/auth';
import type { ApiDatasource, Dispatch } from '../types';
import { fakeService } from './fixtures/fake-service';
import { DB, openServices } from './fixtures/spot-list';
import { fetch } from './records';
import { request } from './request';
import { apiURL, buildURL, joinURL, normalizeURL, parametrizeURL } from './urls';
import { createRecord, deleteRecord, linkRecords, unlinkRecords, updateRecord } from './writes';

const place = { datasourceId: 'ds', tableId: 'spots' };
const user = { datasourceId: 'ds', tableId: 'users', id: 7 };
const link = { record: user, fieldId: 'followers', other: { ...user, id: 8 } };
const services = openServices();
const plan = {
  appId: 'app',
  componentId: 'home',
  bindingIds: ['b1', 'b2'],
  appVersion: 'v1',
  includes: [],
  counts: [],
  sort: 'place',
  sortReference: '37.6,-97.3',
  columnFilter: '',
  limit: 20,
  offset: 0,
};
const table = `${DB}/databases/ds/tables/spots`;
const written = 'imageMeta=true&evaluateBindings=true';
const fetched = `appId=app&componentId=home&bindingIds=b1%2Cb2&${written}&version=v1`;

let dispatch: Dispatch;

beforeEach(() => {
  dispatch = initializeStore().dispatch;
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

describe('the address of', () => {
  it.each([
    [
      'a list',
      () => dispatch(fetch(DB, { ...place, ...plan, id: null })),
      `GET ${table}?${fetched}&include=&counts=&sort=place&sortReference=37.6%2C-97.3&limit=20`,
    ],
    [
      'a list related to a record',
      () =>
        dispatch(
          fetch(DB, {
            ...place,
            id: null,
            filter: {
              relation: [{ targetTable: 'users', type: 'hasManyRelation', fieldId: 'vendor' }],
              fieldId: 'id',
              value: 7,
            },
          }),
        ),
      `GET ${table}?${written}&filter=eyJyZWxhdGlvbiI6W3sidGFyZ2V0VGFibGUiOiJ1c2VycyIsInR5cGUiOiJoYXNNYW55UmVsYXRpb24iLCJmaWVsZElkIjoidmVuZG9yIn1dLCJmaWVsZElkIjoiaWQiLCJ2YWx1ZSI6N30&include=`,
    ],
    [
      'a record',
      () => dispatch(fetch(DB, { ...place, ...plan, id: 7, includes: ['belongsTo~vendor'] })),
      `GET ${table}/7?${fetched}&include=belongsTo~vendor`,
    ],
    [
      'a new record',
      () => createRecord(services, place, { name: 'Taco Bus' }, 'key'),
      `POST ${table}?${written}&createKey=key&include=`,
    ],
    [
      'a change',
      () => updateRecord(services, { ...place, id: 7 }, { open: true }),
      `PUT ${table}/7?${written}`,
    ],
    [
      'a deletion',
      () => deleteRecord(services, { ...place, id: 7 }),
      `DELETE ${table}/7?${written}`,
    ],
    [
      'a link',
      () => linkRecords(services, link),
      `POST ${DB}/databases/ds/tables/users/7/followers?${written}`,
    ],
    [
      'its removal',
      () => unlinkRecords(services, link),
      `DELETE ${DB}/databases/ds/tables/users/7/followers/users/8?${written}`,
    ],
    [
      'a record whose id wants to lead elsewhere',
      () => dispatch(fetch(DB, { ...place, id: '7/../../users?x' })),
      `GET ${table}/7%2F..%2F..%2Fusers%3Fx?${written}`,
    ],
  ])('%s', async (_, send, line) => {
    const { requests } = fakeService({ body: { id: 7 } });
    await send();
    expect(requests.map((sent) => sent.line)).toEqual([line]);
  });

  it('a form to validate', () => {
    expect(buildURL(DB, { ...place, id: 7, validateMode: true })).toBe(
      `${table}/7?${written}&validateMode=true`,
    );
  });
});

it.each([
  [
    'an id that climbs out of its path',
    () => updateRecord(services, { ...place, id: '..' }, { a: 1 }),
  ],
  ['a change without an id', () => updateRecord(services, { ...place, id: '' }, { a: 1 })],
  ['a deletion without an id', () => deleteRecord(services, { ...place, id: 0 })],
  ['a link from no record', () => linkRecords(services, { ...link, record: { ...user, id: '' } })],
  [
    'the end of a link to no record',
    () => unlinkRecords(services, { ...link, other: { ...user, id: '' } }),
  ],
])('refuses %s like the service would, and sends nothing', async (_, write) => {
  const { requests } = fakeService();
  await expect(write()).rejects.toMatchObject({ response: { status: 400, data: null } });
  expect(requests).toEqual([]);
});

describe('a request', () => {
  it('carries the token of its datasource only', async () => {
    const { requests } = fakeService();
    dispatch(setAuthToken('ds', 'secret'));
    await request('ds', DB, 'post', { a: 1 });
    await request('other', DB);
    expect(requests).toEqual([
      { line: `POST ${DB}`, authorization: 'Bearer secret', body: { a: 1 } },
      { line: `GET ${DB}`, authorization: undefined, body: undefined },
    ]);
  });

  it('fails with what the service answered, or without when it did not', async () => {
    fakeService({ status: 404, body: { message: 'gone' } }, 'lost');
    const response = { status: 404, data: { message: 'gone' } };
    await expect(request('ds', `${DB}/a?email=x`)).rejects.toMatchObject({
      response,
      url: `${DB}/a`,
    });
    await expect(request('ds', DB)).rejects.toHaveProperty('response', undefined);
  });

  it.each([200, 401, 404, 500])(
    'has no answer when a page comes with status %i',
    async (status) => {
      fakeService({ status, body: '\n<!DOCTYPE html>' });
      await expect(request('ds', DB)).rejects.toHaveProperty('response', undefined);
    },
  );
});

describe('an outside API', () => {
  const datasource: ApiDatasource = {
    type: 'api',
    baseURL: 'https://people.test/',
    collections: {
      people: {
        baseURL: 'people',
        endpoints: [
          { id: 'one', type: 'detail', enabled: true },
          { id: 'all', type: 'list', enabled: true },
          { id: 'search', type: 'list', url: '/find/:city', enabled: false },
        ],
      },
      closed: { endpoints: [{ id: 'all', type: 'list', enabled: false }] },
    },
  };

  it.each([
    [{ collectionId: 'people', id: 7 }, 'https://people.test/people/7'],
    [{ collectionId: 'people', id: null }, 'https://people.test/people/'],
    [
      { collectionId: 'people', endpointId: 'search', apiParams: { city: 'El Paso' } },
      'https://people.test/find/El%20Paso',
    ],
    [{ collectionId: 'closed', id: null }, null],
    [{ collectionId: 'nowhere', id: null }, null],
  ])('is asked for %o at %s', (options, url) => {
    expect(apiURL({ datasource, ...options })).toBe(url);
  });
});

it.each([
  [joinURL('https://a.test/', '/b', 'c'), 'https://a.test/b/c'],
  [joinURL(), ''],
  [parametrizeURL('/spots/:id'), '/spots/'],
  [normalizeURL('plates.test/a b+c'), 'https://plates.test/a%20b%20c'],
  [normalizeURL('HTTP://plates.test'), 'https://HTTP://plates.test'],
  [normalizeURL('mailto:a b@plates.test'), 'mailto:a b@plates.test'],
])('makes the address %s', (url, expected) => {
  expect(url).toBe(expected);
});
