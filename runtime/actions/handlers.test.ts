import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { alert } from '../../platform/alert';
import { hasInAppBrowser, openInAppBrowser, openWithSystem } from '../../platform/links';
import { fakeService, type Reply } from '../client/fixtures/fake-service';
import {
  type ActionType,
  actionTypes,
  type SelectorType,
  selectors,
  sourceTypes,
} from '../constants';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import { getPendingChanges } from '../store/data';
import { changeValue, getInputsOf } from '../store/form-inputs';
import { isWaiting } from '../store/pending-changes';
import type {
  ActionContext,
  ActionRecord,
  BindingSource,
  OptionsOf,
  Source,
  SourceOptions,
} from '../types';
import { opening, openMarket } from './fixtures/open-market';

vi.mock('../../platform/alert', () => ({ alert: vi.fn() }));
vi.mock('../../platform/links', () => ({
  hasInAppBrowser: vi.fn(() => false),
  openInAppBrowser: vi.fn(),
  openWithSystem: vi.fn(),
}));

const FAILED = 'Action Cannot Be Completed';

beforeEach(() => {
  vi.mocked(alert).mockClear();
  vi.mocked(openWithSystem).mockReset();
  vi.mocked(openInAppBrowser).mockReset();
  for (const level of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
});
afterEach(() => {
  openMarket().store.dispatch(logout(['db']));
  vi.useRealTimers();
});

/** Runs one action; what the service was sent, and what the user was told. */
async function run<Type extends ActionType>(
  actionType: Type,
  options: OptionsOf<Type>,
  replies: Reply[] = [],
  { token, ...services }: Partial<ActionContext> & { token?: string } = {},
) {
  const { requests } = fakeService(...replies);
  const market = openMarket({ disableAnalytics: true, ...services });
  if (token) market.store.dispatch(setAuthToken('db', token));
  const hasRun = await market.run({ id: '1', actionType, options } as ActionRecord);
  return {
    hasRun,
    sent: requests.map(({ line, body }) => [line.split('?')[0], body]),
    alerts: vi.mocked(alert).mock.calls.map((texts) => texts.slice(0, 2).filter(Boolean)),
    toast: market.store.getState().toasts.toast?.body,
  };
}

const recordOf = (tableId: string, selector: SelectorType, options?: SourceOptions): Source => ({
  type: sourceTypes.DATA,
  datasourceId: 'db',
  tableId,
  dataType: 'object',
  selector: { type: selector },
  options,
});
const input = (objectId: string) =>
  ({ type: sourceTypes.INPUT, objectId, dataType: 'text' }) as Source;
const me = recordOf('users', selectors.CURRENT_USER);
const hostOfRoute = recordOf('users', selectors.ROUTE_PARAM);
const spotOfRoute = (options?: SourceOptions) => recordOf('spots', selectors.ROUTE_PARAM, options);

describe('a login', () => {
  const credentials: OptionsOf<'authenticate'> = {
    datasourceId: 'db',
    authType: 'email',
    email: 'a@b.c',
    password: 'x',
  };
  const wrong = [
    'Invalid Email or Password',
    'Please double-check the information you provided and try again.',
  ];
  it.each<[string, OptionsOf<'authenticate'>, Reply, string[][], string | undefined]>([
    ['without a word from the service', {}, { status: 401, body: null }, [wrong], undefined],
    ['with a reason', {}, { status: 401, body: { message: 'Closed' } }, [['Closed']], undefined],
    ['with words of its own', { errorMessage: 'No' }, { status: 401 }, [['No']], undefined],
    ['by a lost connection', { errorMessage: 'No' }, 'lost', [], FAILED],
    ['by a broken service', {}, { status: 500, body: { message: 'Oops' } }, [], FAILED],
    ['by the page of a gateway', {}, { status: 404, body: '<html>' }, [], FAILED],
  ])('tells of a refusal %s', async (_, options, reply, alerts, toast) => {
    const outcome = await run(actionTypes.AUTHENTICATE, { ...credentials, ...options }, [reply]);
    expect(outcome).toMatchObject({ hasRun: false, alerts, toast });
  });
});

it('leaves nothing of who logs in and out again', async () => {
  fakeService({ body: { token: 'session' } });
  const { store, run: tap } = openMarket({ disableAnalytics: true });
  store.dispatch(changeValue(opening, 'secret', 'hunter2'));
  const options = { datasourceId: 'db', password: input('secret') };
  await tap(
    { id: '1', actionType: actionTypes.AUTHENTICATE, options },
    { id: '2', actionType: actionTypes.LOGOUT },
  );
  expect(store.getState().auth.tokens).toEqual({});
  expect(getInputsOf(store.getState(), opening).values).toEqual({});
});

it('a sign-up creates the user and signs in', async () => {
  const fields = [
    { fieldId: 'email', source: 'a@b.c' },
    { fieldId: 'vendor', source: false },
  ];
  const { hasRun, sent } = await run(actionTypes.SIGNUP, { datasourceId: 'db', fields }, [
    { body: { id: 7 } },
    { body: { token: 'session' } },
  ]);
  expect(hasRun).toBe(true);
  expect(sent).toMatchObject([
    ['POST db/databases/db/tables/users', { email: 'a@b.c', vendor: null }],
    ['POST db/databases/db/sessions', { email: 'a@b.c', vendor: false }],
  ]);
});

it.each<[string, Reply[], string[][]]>([
  ['a taken address', [{ status: 422 }], [['User email already exists']]],
  ['a broken service', [{ status: 500 }], []],
  ['a lost connection', ['lost'], []],
  ['a refused login after it', [{ body: { id: 7 } }, { status: 401 }], []],
])('a sign-up tells %s from the others', async (_, replies, alerts) => {
  const options = { datasourceId: 'db', fields: [{ fieldId: 'email', source: 'a@b.c' }] };
  const outcome = await run(actionTypes.SIGNUP, options, replies);
  expect(outcome).toMatchObject({ hasRun: false, alerts, toast: FAILED });
});

it('tries a create again under its key until the group has run to its end', async () => {
  const spot = { body: { id: 7 } };
  const { requests } = fakeService('lost', spot, 'lost', spot, {}, {}, spot, {});
  const { run: tap } = openMarket({ disableAnalytics: true, getParams: () => params });
  const params = { 'db.users': 3 };
  const group = [
    {
      id: '1',
      actionType: actionTypes.CREATE_OBJECT,
      options: { datasourceId: 'db', tableId: 'spots' },
    },
    { id: '2', actionType: actionTypes.DELETE_OBJECT, options: { bindingId: hostOfRoute } },
  ];
  for (let turn = 0; turn < 4; turn += 1) await tap(...group);
  const keys = requests.flatMap(({ line }) => /^POST.*createKey=([^&]+)/.exec(line)?.[1] ?? []);
  expect(keys).toEqual([keys[0], keys[0], keys[0], expect.not.stringMatching(keys[0])]);
});

it('logs in with an account whose making lost its answer, at a host that finds the address taken', async () => {
  const { requests } = fakeService('lost', { status: 422 }, { body: { token: 'session' } });
  const params = {};
  const { store, run: tap } = openMarket({ disableAnalytics: true, getParams: () => params });
  const fields = [{ fieldId: 'email', source: 'a@b.c' }];
  const action = {
    id: '1',
    actionType: actionTypes.SIGNUP,
    options: { datasourceId: 'db', fields },
  };
  expect(await tap(action)).toBe(false);
  expect(await tap(action)).toBe(true);
  expect(requests).toHaveLength(3);
  expect(store.getState().toasts.toast).toBeNull();
  expect(alert).not.toHaveBeenCalled();
});

describe('a deletion', () => {
  it('reaches a record that the store has lost already', async () => {
    const getParams = () => ({ 'db.spots': 7 });
    const { sent } = await run(actionTypes.DELETE_OBJECT, { bindingId: spotOfRoute() }, [], {
      getParams,
    });
    expect(sent).toEqual([['DELETE db/databases/db/tables/spots/7', undefined]]);
  });

  it('of an account needs somebody who is signed in', async () => {
    const expired = fakeJWT({ userId: 3, exp: 1 });
    const outcome = await run(actionTypes.DELETE_OBJECT, { bindingId: me }, [], { token: expired });
    expect(outcome).toMatchObject({ hasRun: false, sent: [], toast: FAILED });
  });
});

it('links records before it writes, and writes also when nothing else has changed', async () => {
  const { sent } = await run(
    actionTypes.UPDATE_OBJECT,
    {
      bindingId: me,
      fields: [{ fieldId: 'saved', source: spotOfRoute({ operation: 'createAssociation' }) }],
    },
    [],
    { token: fakeJWT({ userId: 3 }), getParams: () => ({ 'db.spots': 7 }) },
  );
  expect(sent).toEqual([
    ['POST db/databases/db/tables/users/3/saved', { tableId: 'spots', id: 7 }],
    ['PUT db/databases/db/tables/users/3', {}],
  ]);
});

it.each([
  ['two records', 'db', 'POST db/databases/db/tables/users/3/saved'],
  ['no records of different datasources', 'elsewhere', undefined],
])('links %s', async (_, datasourceId, line) => {
  const options = {
    fieldId: 'saved',
    object1: me,
    object2: { ...(spotOfRoute() as BindingSource), datasourceId },
  };
  const { sent } = await run(actionTypes.CREATE_ASSOCIATION, options, [], {
    token: fakeJWT({ userId: 3 }),
    getParams: () => ({ 'db.spots': 7, 'elsewhere.spots': 7 }),
  });
  expect(sent).toEqual(line ? [[line, { tableId: 'spots', id: 7 }]] : []);
});

describe('a picked file', () => {
  const fields = [
    {
      fieldId: 'photo',
      source: { type: sourceTypes.ACTION_ARGUMENT, dataType: 'image', argumentIndex: 0 } as Source,
    },
  ];
  const options = { datasourceId: 'db', tableId: 'spots', fields };
  const pick = () => {
    const photo = { filename: 'photo', data: 'data:image/png;base64,AAAA' };
    return { getActionArguments: () => photo };
  };

  it('is uploaded before the record that names it', async () => {
    const replies = [{ body: { url: 'x.png' } }, { body: { id: 7 } }];
    const { sent } = await run(actionTypes.CREATE_OBJECT, options, replies, pick());
    expect(sent).toEqual([
      ['POST db/uploads', { filename: 'photo.png', data: 'AAAA' }],
      ['POST db/databases/db/tables/spots', { photo: { filename: 'photo', url: 'x.png' } }],
    ]);
  });

  it('that cannot be uploaded keeps the record from being written', async () => {
    const outcome = await run(actionTypes.CREATE_OBJECT, options, ['lost'], pick());
    expect(outcome).toMatchObject({ hasRun: false, toast: FAILED, sent: { length: 1 } });
  });
});

describe('a link', () => {
  const place = input('place');
  const maps = 'https://maps.example/dir?api=1&to=';
  it.each<[string, Source, string, string]>([
    [
      'keeps its query whole',
      [maps, place, '&go'],
      '5th St & Main #4',
      `${maps}5th%20St%20%26%20Main%20%234&go`,
    ],
    [
      'that is bound as a whole stays',
      place,
      'https://a.example/?b=1&c#d',
      'https://a.example/?b=1&c#d',
    ],
    ['without a scheme is a page', place, 'plates.example', 'https://plates.example'],
    ['may be a telephone number', ['tel:', place], '+1 (316) 555', 'tel:+1 (316) 555'],
  ])('%s', async (_, url, text, address) => {
    const { store, run: tap } = openMarket({ disableAnalytics: true });
    store.dispatch(changeValue(opening, 'place', text));
    await tap({ id: '1', actionType: actionTypes.EXTERNAL_LINK, options: { url } });
    expect(openWithSystem).toHaveBeenCalledWith(address);
  });

  it.each([
    ['to a page opens inside the app', 'https://plates.example', false, openInAppBrowser],
    ['for the system browser does not', 'https://plates.example', true, openWithSystem],
    ['to a telephone neither', 'tel:1', false, openWithSystem],
  ])('%s', async (_, url, useSystemBrowser, opener) => {
    vi.mocked(hasInAppBrowser).mockReturnValueOnce(true);
    await run(actionTypes.EXTERNAL_LINK, { url, useSystemBrowser });
    expect(opener).toHaveBeenCalledExactlyOnceWith(url);
  });

  it('that leads nowhere is shown, and the group goes on', async () => {
    vi.mocked(openWithSystem).mockRejectedValue(new Error('closed'));
    const outcome = await run(actionTypes.EXTERNAL_LINK, { url: 'tel:1' });
    expect(outcome).toMatchObject({ hasRun: true, alerts: [['Could not load link', 'tel:1']] });
  });
});

it.each<[string, Source, unknown]>([
  ['one user', 7, 7],
  ['several', { type: sourceTypes.INPUT, objectId: 'list' } as Source, [7, 8]],
  ['nobody', { type: sourceTypes.INPUT, objectId: 'empty' } as Source, undefined],
])('a message is sent to %s', async (_, audience, expected) => {
  const { requests } = fakeService();
  const { store, run: tap } = openMarket({
    disableAnalytics: true,
    getParams: () => ({ a: 'route', b: 'route' }),
    getBindings: () => ({ b: 'row' }) as never,
  });
  store.dispatch(changeValue(opening, 'list', [{ id: 7 }, { id: 8 }]));
  store.dispatch(changeValue(opening, 'empty', []));
  await tap({
    id: '1',
    actionType: actionTypes.PUSH_NOTIFICATION,
    options: { audience, title: 'Plates', screenId: 'home' },
  });
  await vi.waitFor(() => expect(requests).toHaveLength(expected ? 1 : 0));
  if (expected) {
    expect(requests[0].body).toMatchObject({
      audience: expected,
      payload: { route: { target: 'home', params: { a: 'route', b: 'row' } } },
    });
  }
});

it.each<[string, Reply, number, string[]]>([
  ['sends the message after all', 'lost', 3, ['POST push/notifications']],
  ['does so after a busy second try', { status: 503 }, 3, ['POST push/notifications']],
  ['sends nothing in the name of the next person', 'lost', 4, []],
])('%s when the record shows a write whose answer was lost', async (_, reply, userId, messages) => {
  vi.useFakeTimers();
  const { requests } = fakeService('lost', reply);
  const market = openMarket({ disableAnalytics: true, getParams: () => ({ 'db.users': 3 }) });
  const signIn = (id: number) => market.store.dispatch(setAuthToken('db', fakeJWT({ userId: id })));
  signIn(3);
  const opening = {
    id: 'open',
    actionType: actionTypes.UPDATE_OBJECT,
    options: {
      bindingId: hostOfRoute,
      fields: [{ fieldId: 'until', source: '2024-05-01T12:00:00-05:00' }],
      isNowOrNever: true,
    },
  };
  const message = { audience: 7, title: 'Open now', screenId: 'home' };
  const group = [
    opening,
    { id: 'tell', actionType: actionTypes.PUSH_NOTIFICATION, options: message },
  ];
  const running = market.run(...group);
  await vi.advanceTimersByTimeAsync(1000);
  expect(await running).toBe(false);
  const lines = () => requests.map(({ line }) => line.split('?')[0]);
  expect(lines()).toEqual(Array(2).fill('PUT db/databases/db/tables/users/3'));
  expect(getPendingChanges(market.store.getState()).filter(isWaiting)).toEqual([]);

  signIn(userId);
  const receive = (until: string | null) =>
    market.store.dispatch({
      type: 'FETCH_OBJECT_FULFILLED',
      payload: { data: { id: 3, until } },
      meta: { datasourceId: 'db', tableId: 'users' },
    });
  receive(null);
  receive('2024-05-01T17:00:00.000Z');
  receive('2024-05-01T17:00:00.000Z');
  await vi.advanceTimersByTimeAsync(1000);
  expect(lines().slice(2)).toEqual(messages);
});

describe('a message to a list of receivers', () => {
  const vendors: Source = {
    type: 'binding',
    id: 'vendors',
    source: { type: sourceTypes.DATA, datasourceId: 'db', tableId: 'users', dataType: 'list' },
  };
  const message = (options: OptionsOf<'pushNotification'> = {}) => ({
    id: '1',
    actionType: actionTypes.PUSH_NOTIFICATION,
    options: { audience: vendors, title: 'Plates', screenId: 'home', ...options },
  });

  it('waits for the list, which may still be on its way', async () => {
    const { requests } = fakeService();
    let arrive = (_: boolean) => {};
    const arrival = new Promise<boolean>((resolve) => {
      arrive = resolve;
    });
    const { store, run: tap } = openMarket({ disableAnalytics: true, awaitRecords: () => arrival });
    expect(await tap(message())).toBe(true);
    expect(requests).toEqual([]);
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: [{ id: 7 }, { id: 8 }] },
      meta: { datasourceId: 'db', tableId: 'users', bindingId: ['vendors'], routeParams: {} },
    });
    arrive(true);
    await vi.waitFor(() => expect(requests).toMatchObject([{ body: { audience: [7, 8] } }]));
  });

  it.each<[string, OptionsOf<'pushNotification'>, boolean, string | undefined]>([
    ['that could not be fetched', {}, false, FAILED],
    ['in words of its own', { errorMessage: 'Nobody Was Told' }, false, 'Nobody Was Told'],
    ['that the service lost', { audience: 7 }, true, FAILED],
    ['but not of a mere notice', { audience: 7, isNotice: true }, true, undefined],
  ])('tells when it reached nobody: %s', async (_, options, hasReceivers, toast) => {
    vi.useFakeTimers();
    const { requests } = fakeService('lost');
    const awaitRecords = async () => hasReceivers;
    const { store, run: tap } = openMarket({ disableAnalytics: true, awaitRecords });
    const group = tap(message(options));
    await vi.advanceTimersByTimeAsync(1000);
    expect(await group).toBe(true);
    expect(store.getState().toasts.toast?.body).toBe(toast);
    // A notice is sent again until it has arrived.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(requests).toHaveLength(options.isNotice ? 2 : Number(hasReceivers));
  });
});
