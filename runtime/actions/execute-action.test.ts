import { beforeEach, describe, expect, it, vi } from 'vitest';
import { dismissKeyboard } from '../../platform/keyboard';
import { request, requestRecord } from '../client/request';
import { RequestError } from '../client/request-error';
import { actionTypes, DEBOUNCE_TIME, selectors, sourceTypes } from '../constants';
import { changeValue, getInputsOf } from '../store/form-inputs';
import { API_LOCATION_REJECTED } from '../store/location';
import type { ActionRecord, Binding, Source } from '../types';
import { opening, openMarket } from './fixtures/open-market';
import { createRequestObject } from './request-body';

vi.mock('../client/request', async (load) => ({
  ...(await load<typeof import('../client/request')>()),
  request: vi.fn(),
  requestRecord: vi.fn(async () => ({ status: 200, data: {} })),
}));

vi.mock('../../platform/keyboard', () => ({
  dismissKeyboard: vi.fn(),
  getKeyboardCloser: vi.fn(),
}));

vi.mock('../../platform/location', () => ({
  requestLocationPermission: async () => 'granted',
  getCurrentPosition: async () => {
    throw { code: 3, message: 'Too slow' };
  },
}));

vi.mock('../client/analytics', async (load) => ({
  ...(await load<typeof import('../client/analytics')>()),
  logEvent: vi.fn(),
}));

/** What reached the services, without the reports that follow each action. */
const sent = () =>
  vi
    .mocked(request)
    .mock.calls.filter(([, url]) => !/app-actions|events/.test(url))
    .map(([, url, method, body]) => [method ?? 'get', url.split('?')[0], body]);

const reported = () =>
  vi
    .mocked(request)
    .mock.calls.filter(([, url]) => url.endsWith('/app-actions'))
    .map(([, , , body]) => (body as { actionType: string }).actionType);

const answer = (data: unknown) => ({ status: 200, headers: new Headers(), data });

const input = (objectId: string): Source => ({
  type: sourceTypes.INPUT,
  objectId,
  dataType: 'text',
});

const create = (
  fields: Record<string, Source> = { name: 'Main St' },
): ActionRecord<'createObject'> => ({
  id: 'create',
  actionType: actionTypes.CREATE_OBJECT,
  options: {
    datasourceId: 'db',
    tableId: 'spots',
    fields: Object.entries(fields).map(([fieldId, source]) => ({ fieldId, source })),
  },
});

const goTo = (target: string, conditional?: Binding): ActionRecord => ({
  id: target,
  actionType: actionTypes.NAVIGATE,
  options: { target, conditional },
});

const when = (objectId: string): Binding => ({
  type: 'binding',
  source: { type: sourceTypes.INPUT, objectId, dataType: 'boolean' },
  comparator: 'true',
});

beforeEach(() => {
  vi.mocked(request).mockReset();
  vi.mocked(requestRecord).mockClear();
  vi.mocked(dismissKeyboard).mockClear();
  vi.mocked(request).mockImplementation(async (_, url) =>
    answer(url.includes('/tables/') ? { id: 7, guest: null, vendor: 3, host: 4 } : {}),
  );
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

describe('a group', () => {
  it.each([
    ['the created record and the first one it belongs to', {}, { 'db.spots': 7, 'db.users': 3 }],
    [
      'the record of a tapped row, unless one was created',
      { 'db.spots': 1, 'db.users': 1 },
      { 'db.spots': 7, 'db.users': 1 },
    ],
  ])('opens the next screen with %s', async (_, bindings, params) => {
    const { run, navigate } = openMarket({ getBindings: () => bindings });
    expect(await run(create(), goTo('spot'))).toBe(true);
    expect(sent()).toEqual([['post', 'db/databases/db/tables/spots', { name: 'Main St' }]]);
    expect(navigate).toHaveBeenCalledWith({ target: 'spot', params }, opening);
    expect(reported()).toEqual(['createObject', 'navigate']);
  });

  it('writes also what was typed right before the tap', async () => {
    const { run, store } = openMarket();
    const hasRun = run(create({ name: input('street') }));
    setTimeout(() => store.dispatch(changeValue(opening, 'street', 'Main St')), DEBOUNCE_TIME / 2);
    await hasRun;
    expect(sent()).toEqual([['post', 'db/databases/db/tables/spots', { name: 'Main St' }]]);
  });

  const street: Source = {
    type: sourceTypes.FIELD,
    fieldId: 'street',
    source: { type: sourceTypes.DATA, datasourceId: 'db', tableId: 'users', dataType: 'object' },
  };
  it('writes nothing of a record that cannot be had', async () => {
    const awaitRecords = vi.fn(async () => false);
    const { run, store, navigate } = openMarket({ awaitRecords });
    expect(await run(create({ name: ['', street], note: input('note') }), goTo('spot'))).toBe(
      false,
    );
    expect(awaitRecords).toHaveBeenCalledExactlyOnceWith([['', street]]);
    expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
    expect(sent()).toEqual([]);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('writes nothing of what was typed on a screen that has been closed', async () => {
    const { run } = openMarket({ isOpen: () => false });
    expect(await run(create({ name: input('street') }))).toBe(false);
    expect(sent()).toEqual([]);
  });

  const place: Source = { type: sourceTypes.DEVICE_LOCATION, dataType: 'location' };
  const askForPlace = { id: 'ask', actionType: actionTypes.LOCATION_PERMISSION };
  it.each<[string, ActionRecord, boolean]>([
    ['does not run if it needs to know where the device is', create({ place }), false],
    ['runs if it only asks for that', askForPlace, true],
  ])('without a position %s', async (_, action, runs) => {
    const { run, navigate } = openMarket();
    expect(await run(action, goTo('home'))).toBe(runs);
    expect(navigate).toHaveBeenCalledTimes(runs ? 1 : 0);
    expect(sent()).toEqual([]);
  });

  it('clears the inputs that it has written, and only after it ran to its end', async () => {
    const { run, store } = openMarket();
    store.dispatch(changeValue(opening, 'street', 'Main St'));
    await run(create({ name: input('street') }));
    expect(getInputsOf(store.getState(), opening).values).toEqual({});
  });

  it('counts what it has created as sent while it is not at its end', async () => {
    const { run, store } = openMarket();
    store.dispatch(changeValue(opening, 'street', 'Main St'));
    vi.mocked(request).mockImplementation(async (_, url) => {
      if (url.includes('/copies')) throw new Error('refused');
      return answer({ id: 7 });
    });
    const copy = { datasourceId: 'db', tableId: 'copies' };
    await run(create({ name: input('street') }), { ...create(), id: 'copy', options: copy });
    const street = { street: 'Main St' };
    expect(getInputsOf(store.getState(), opening)).toMatchObject({
      values: street,
      defaultValues: street,
    });
  });

  it.each([
    ['has been written', undefined],
    ['waits for a connection', new RequestError('no answer', 'db')],
  ])(
    'leaves what %s as it is, but only what was typed since is still to be sent',
    async (_, error) => {
      const { run, store } = openMarket();
      store.dispatch(changeValue(opening, 'street', 'Main St'));
      store.dispatch(changeValue(opening, 'note', 'Tacos'));
      vi.mocked(requestRecord).mockImplementationOnce(async () => {
        store.dispatch(changeValue(opening, 'note', 'Tacos, too'));
        if (error) throw error;
        return answer({});
      });
      const fields = [
        { fieldId: 'name', source: input('street') },
        { fieldId: 'note', source: input('note') },
      ];
      const spot = { datasourceId: 'db', tableId: 'spots', objectId: 7 };
      await run({
        id: 'update',
        actionType: actionTypes.UPDATE_OBJECT,
        options: { ...spot, fields },
      });
      expect(getInputsOf(store.getState(), opening)).toMatchObject({
        values: { street: 'Main St', note: 'Tacos, too' },
        defaultValues: { street: 'Main St', note: 'Tacos' },
      });
    },
  );

  it('ends at a refused write: toast, no navigation, everything typed still there', async () => {
    const { run, store, navigate } = openMarket();
    store.dispatch(changeValue(opening, 'street', 'Main St'));
    vi.mocked(request).mockRejectedValueOnce(new Error('refused'));
    expect(await run(create({ name: input('street') }), goTo('spot'))).toBe(false);
    expect(store.getState().toasts.toast?.body).toBe('Action Cannot Be Completed');
    expect(getInputsOf(store.getState(), opening).values).toEqual({ street: 'Main St' });
    expect(navigate).not.toHaveBeenCalled();
    expect(reported()).toEqual([]);
  });

  it('takes back that an earlier tap on the same control has failed, and nothing else does', async () => {
    const { run, tap, store } = openMarket();
    const toast = () => store.getState().toasts.toast?.body;
    vi.mocked(request).mockRejectedValueOnce(new Error('refused'));
    await tap('save', create());
    await tap('other', create());
    await run(create());
    store.dispatch({ type: API_LOCATION_REJECTED, payload: {} });
    expect(toast()).toBe('Action Cannot Be Completed');
    await tap('save', create());
    expect(toast()).toBeUndefined();
  });

  it('takes the first of its navigations whose condition holds, and reports that one', async () => {
    const { run, store, navigate } = openMarket();
    store.dispatch(changeValue(opening, 'vendor', true));
    store.dispatch(changeValue(opening, 'guests', 10));
    const hasFewGuests: Binding = {
      type: 'binding',
      source: { type: sourceTypes.INPUT, objectId: 'guests' },
      comparator: '<',
      comparison: 9,
    };
    await run(goTo('small', hasFewGuests), goTo('vendor', when('vendor')), goTo('other'));
    expect(navigate.mock.calls.map(([{ target }]) => target)).toEqual(['vendor']);
    expect(reported()).toEqual(['navigate']);
  });

  it('of people who have gone on by themselves disturbs nobody, and leaves no draft behind', async () => {
    const { run, navigate } = openMarket();
    navigate.mockReturnValue(false);
    const review = {
      ...create(),
      options: { ...create().options, tableId: 'reviews', isDraft: true },
    };
    expect(await run(create(), review, goTo('form'))).toBe(true);
    const writes = vi.mocked(requestRecord).mock.calls.map(([, , url, method]) => [method, url]);
    expect(writes).toEqual([['delete', expect.stringContaining('/tables/reviews/7')]]);
    expect(dismissKeyboard).not.toHaveBeenCalled();
  });

  it('that ends a session leads on from wherever people are', async () => {
    const { run, navigate } = openMarket();
    await run({ id: 'leave', actionType: actionTypes.LOGOUT }, goTo('welcome'));
    expect(navigate).toHaveBeenCalledWith(
      expect.objectContaining({ target: 'welcome' }),
      undefined,
    );
  });

  it('hands a record that it has created to its later actions', async () => {
    const { run } = openMarket();
    const created: Source = {
      type: sourceTypes.DATA,
      datasourceId: 'db',
      tableId: 'spots',
      dataType: 'object',
      selector: { type: selectors.CREATED_OBJECT },
    };
    await run(create(), create({ copyOf: created }));
    expect(sent().at(-1)).toEqual(['post', 'db/databases/db/tables/spots', { copyOf: 7 }]);
  });
});

it.each([
  [
    'nothing, "" and false as null',
    { a: undefined, b: '', c: false },
    { a: null, b: null, c: null },
  ],
  ['numbers as they are', { a: 0, b: 12.5 }, { a: 0, b: 12.5 }],
  ['dotted names as nested maps', { 'a.b': 1 }, { a: { b: 1 } }],
  [
    'a picture without the content it was picked with',
    { a: { url: 'x.png', data: 'data:image/png;base64,AAAA' } },
    { a: { url: 'x.png' } },
  ],
])('writes %s', (_, values, body) => {
  const fields = Object.fromEntries(Object.entries(values).map(([id, value]) => [id, { value }]));
  expect(createRequestObject(fields)).toEqual(body);
});
