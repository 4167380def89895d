import { AppState } from 'react-native';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { initializeStore } from '../store';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import { getCollection, getIsCollectionAggregate, getItemById } from '../store/data';
import { removeToast } from '../store/toasts';
import type { DeferredOperation, RouteParams, RuntimeStore } from '../types';
import { fakeService, type Reply } from './fixtures/fake-service';
import { deleteObject, fetch, updateObject } from './records';

const DB = 'https://db.test';
const spots = { datasourceId: 'ds', tableId: 'spots' };
const EARLIER = '2024-05-01T10:00:00.000Z';
const LATER = '2024-05-01T11:00:00.000Z';

let store: RuntimeStore;

beforeEach(() => {
  store = initializeStore();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => {
  store.dispatch(logout([]));
  vi.useRealTimers();
});

/** Runs an operation to its end, be it a failure: what counts here is what the store holds then. */
const run = (operation: DeferredOperation<unknown>) =>
  Promise.resolve(store.dispatch(operation)).catch(() => {});

const fetchList = (offset = 0, routeParams: RouteParams = {}) =>
  run(fetch(DB, { ...spots, id: null, bindingId: ['list'], routeParams, offset }));
const change = (object: Record<string, unknown>, id = 1) =>
  run(updateObject(DB, 'ds', 'spots', id, object));

const row = (id: number, name = `Spot ${id}`, updated_at = EARLIER) => ({ id, name, updated_at });
/** For a request that is answered after others that were sent later. */
function lateReply() {
  let arrive = (_: Reply) => {};
  const reply = new Promise<Reply>((resolve) => {
    arrive = resolve;
  });
  return { reply, arrive };
}

const names = (routeParams: RouteParams = {}) =>
  getCollection(store.getState(), 'list', routeParams)?.map((spot) => spot.name) ?? null;
const toast = () => store.getState().toasts.toast?.body;

describe('a list', () => {
  it.each<[string, [number, Reply][], string[]]>([
    [
      'takes further pages after the ones it has',
      [
        [0, { body: [row(1), row(2)] }],
        [2, { body: [row(3)] }],
      ],
      ['Spot 1', 'Spot 2', 'Spot 3'],
    ],
    [
      'starts anew with its first page',
      [
        [0, { body: [row(1), row(2)] }],
        [2, { body: [row(3)] }],
        [0, { body: [row(2)] }],
      ],
      ['Spot 2'],
    ],
    [
      'ends before the page that failed',
      [
        [0, { body: [row(1)] }],
        [1, { body: [row(2)] }],
        [1, 'lost'],
      ],
      ['Spot 1'],
    ],
    ['is empty after a failed first page', [[0, { status: 500 }]], []],
    ['takes one record as a list of one', [[0, { body: row(1) }]], ['Spot 1']],
    [
      'shows the newer of two copies',
      [
        [0, { body: [row(1, 'New', LATER)] }],
        [0, { body: [row(1, 'Old', EARLIER)] }],
      ],
      ['New'],
    ],
  ])('%s', async (_, pages, expected) => {
    fakeService(...pages.map(([, reply]) => reply));
    expect(names()).toBeNull();
    for (const [offset] of pages) await fetchList(offset);
    expect(names()).toEqual(expected);
  });

  it('stays as it was asked for last, also when an earlier answer comes after it', async () => {
    const late = lateReply();
    fakeService(late.reply, { body: [row(1), row(2)] });
    const near = fetchList();
    await fetchList();
    late.arrive({ body: [row(1)] });
    await near;
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
  });

  it('keeps the pages that came after a request for an earlier one', async () => {
    const late = lateReply();
    fakeService({ body: [row(1), row(2)] }, late.reply, { body: [row(3)] });
    await fetchList();
    const poll = fetchList();
    await fetchList(2);
    late.arrive({ body: [row(1, 'Open', LATER), row(2)] });
    await poll;
    expect(names()).toEqual(['Open', 'Spot 2', 'Spot 3']);
  });

  it('does not come back to somebody who has logged out', async () => {
    const late = lateReply();
    fakeService(late.reply);
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 7 })));
    const fetching = fetchList();
    store.dispatch(logout(['ds']));
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 8 })));
    late.arrive({ body: [row(1)] });
    await fetching;
    expect(names()).toBeNull();
  });

  it('is kept for each set of route parameters', async () => {
    fakeService({ body: [row(1)] }, { body: [row(2)] });
    await fetchList(0, { vendor: 7, day: 'Mon' });
    await fetchList(0, { vendor: 8 });
    expect(names({ day: 'Mon', vendor: 7 })).toEqual(['Spot 1']);
    expect(names({ vendor: 8 })).toEqual(['Spot 2']);
  });

  it('tells rows of aggregates from records', async () => {
    fakeService({ body: [{ id: 'avg_list', spots_avg: 4.5 }] }, { body: [row(1)] });
    await fetchList();
    expect(getIsCollectionAggregate(store.getState(), 'list', {})).toBe(true);
    await fetchList();
    expect(getIsCollectionAggregate(store.getState(), 'list', {})).toBe(false);
  });

  it('changes nothing in the store when it brings nothing new', async () => {
    fakeService({ body: [row(1)] }, { body: [row(1)] });
    await fetchList();
    const before = store.getState().data;
    await fetchList();
    expect(store.getState().data).toBe(before);
  });
});

it('files embedded records under their own tables, and keeps what a later answer leaves out', async () => {
  const vendor = { id: 7, _type: 'users', state: [{ id: 3, _type: 'states', name: 'Kansas' }] };
  const shorter = { ...vendor, state: [{ id: 3, _type: 'states' }] };
  fakeService(
    { body: [{ ...row(1), vendor_value: vendor }] },
    { body: [{ ...row(1), vendor_value: shorter }] },
  );
  await fetchList();
  await fetchList();
  const state = store.getState();
  expect(getItemById(state, 'states', 3)).toMatchObject({
    name: 'Kansas',
    _meta: { datasourceId: 'ds', tableId: 'states', id: 3 },
  });
  expect(getItemById(state, 'spots', 1)?.vendor_value).toMatchObject({
    _meta: { datasourceId: 'ds', tableId: 'users' },
    state: [{ name: 'Kansas' }],
  });
});

const refused: Reply = { status: 403 };

describe('a write', () => {
  it('shows at once, and the old value again when it is refused', async () => {
    fakeService({ body: [row(1)] }, refused);
    await fetchList();
    const writing = change({ name: 'Mine' });
    expect(names()).toEqual(['Mine']);
    await writing;
    expect(names()).toEqual(['Spot 1']);
    expect(toast()).toBe('Action Cannot Be Completed');
  });

  it('hides a record while it is being deleted, and brings it back when that is refused', async () => {
    fakeService({ body: [row(1), row(2)] }, refused);
    await fetchList();
    const deleting = run(deleteObject(DB, { ...spots, objectId: 1 }));
    expect(names()).toEqual(['Spot 2']);
    await deleting;
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
  });

  it('ends as the service answers, however fast the clock of the device is', async () => {
    vi.useFakeTimers({ now: Date.parse(LATER) });
    fakeService({ body: [row(1)] }, { body: row(1, 'As saved', '2024-05-01T10:59:55.000Z') });
    await fetchList();
    await change({ name: 'As typed' });
    expect(names()).toEqual(['As saved']);
  });
});

it('shows what the service did last, in whatever order it answers', async () => {
  const late = lateReply();
  fakeService({ body: [row(1)] }, late.reply, { body: row(1, 'Second', LATER) });
  await fetchList();
  const first = change({ name: 'First' });
  await change({ name: 'Second' });
  expect(names()).toEqual(['Second']);
  late.arrive({ body: row(1, 'First', '2024-05-01T11:00:01.000Z') });
  await first;
  expect(names()).toEqual(['First']);
});

it('keeps a deleted record away from the late answer to a change', async () => {
  const late = lateReply();
  fakeService({ body: [row(1), row(2)] }, late.reply, {});
  await fetchList();
  const changing = change({ name: 'Mine' });
  await run(deleteObject(DB, { ...spots, objectId: '1' }));
  expect(names()).toEqual(['Spot 2']);
  late.arrive({ body: row(1, 'Mine', LATER) });
  await changing;
  expect(names()).toEqual(['Spot 2']);
});

describe('a write without an answer', () => {
  let service: ReturnType<typeof fakeService>;

  /** Replies to the first fetch, which brings two spots, and to what follows it. */
  async function start(...replies: (Reply | Promise<Reply>)[]) {
    vi.useFakeTimers({ now: Date.parse(EARLIER) });
    service = fakeService({ body: [row(1), row(2)] }, ...replies);
    await fetchList();
    service.requests.length = 0;
  }
  const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  const sent = () => service.requests.map(({ line, body }) => [line.split(' ')[0], body]);

  it('stays in view and is sent again until the service has it, with one toast', async () => {
    await start('lost', { body: [row(1, 'Old', LATER)] }, 'lost', { body: row(1, 'Saved', LATER) });
    await change({ name: 'Mine' });
    expect(toast()).toBe('Action Cannot Be Completed');
    store.dispatch(removeToast());
    await fetchList();
    expect(names()).toEqual(['Mine']);
    await wait(0);
    expect(names()).toEqual(['Mine']);
    await wait(9999);
    expect(sent()).toHaveLength(3);
    await wait(1);
    expect(names()).toEqual(['Saved']);
    await wait(60000);
    expect(sent().map(([method]) => method)).toEqual(['PUT', 'GET', 'PUT', 'PUT']);
    expect(toast()).toBeUndefined();
  });

  it('goes out as one with others to the same record, without what was saved since', async () => {
    await start('lost', 'lost', { body: row(1, 'C', LATER) }, { body: row(1, 'C', LATER) });
    await change({ name: 'A', open: true });
    await change({ name: 'B', stars: 5 });
    await change({ name: 'C' });
    expect(names()).toEqual(['C', 'Spot 2']);
    await wait(0);
    expect(sent().at(-1)).toEqual(['PUT', { open: true, stars: 5 }]);
  });

  it('is not sent again when a later write overtook it', async () => {
    const late = lateReply();
    await start(late.reply, { body: row(1, 'Second', LATER) });
    const first = change({ name: 'First' });
    await change({ name: 'Second' });
    late.arrive('lost');
    await first;
    await wait(20000);
    expect(sent()).toHaveLength(2);
    expect(names()).toEqual(['Second', 'Spot 2']);
  });

  it('outlives the answer to an earlier one', async () => {
    const late = lateReply();
    await start({ body: row(1, 'First', LATER) }, late.reply, { body: row(1, 'Second', LATER) });
    const first = change({ name: 'First' });
    const second = change({ name: 'Second' });
    await first;
    expect(names()).toEqual(['Second', 'Spot 2']);
    late.arrive('lost');
    await second;
    await wait(10000);
    expect(sent().at(-1)).toEqual(['PUT', { name: 'Second' }]);
    expect(sent()).toHaveLength(3);
  });

  it('waits its turn: records are sent in order, one at a time, until one gets no answer', async () => {
    const late = lateReply();
    await start('lost', 'lost', 'lost', { body: row(1, 'A', LATER) }, late.reply);
    await change({ name: 'A' });
    await change({ name: 'B' }, 2);
    await wait(10000);
    expect(sent().slice(2)).toEqual([['PUT', { name: 'A' }]]);
    await wait(30000);
    expect(sent().slice(3)).toEqual([
      ['PUT', { name: 'A' }],
      ['PUT', { name: 'B' }],
    ]);
    late.arrive({ body: row(2, 'B', LATER) });
    await wait(30000);
    expect(sent()).toHaveLength(5);
    expect(names()).toEqual(['A', 'B']);
  });

  it('is sent again as soon as somebody comes back to the app', async () => {
    const listen = vi.spyOn(AppState, 'addEventListener');
    await start('lost', { body: row(1, 'Mine', LATER) });
    await change({ name: 'Mine' });
    for (const [, listener] of listen.mock.calls) listener('active');
    await wait(0);
    expect(sent()).toHaveLength(2);
  });

  it('is taken back when the service refuses it in the end', async () => {
    await start('lost', refused);
    await change({ name: 'Mine' });
    await wait(10000);
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
    await wait(20000);
    expect(sent()).toHaveLength(2);
  });

  it('keeps a deleted record hidden from fetches', async () => {
    await start('lost', { body: [row(1), row(2)] });
    await run(deleteObject(DB, { ...spots, objectId: 1 }));
    await fetchList();
    expect(names()).toEqual(['Spot 2']);
    await wait(0);
    expect(sent().map(([method]) => method)).toEqual(['DELETE', 'GET', 'DELETE']);
    expect(names()).toEqual(['Spot 2']);
  });

  it('does not go out under the next user', async () => {
    await start('lost');
    await change({ name: 'Mine' });
    store.dispatch(logout(['ds']));
    await wait(20000);
    expect(sent()).toHaveLength(1);
    expect(names()).toBeNull();
  });

  it('counts as refused when it deletes the own account', async () => {
    await start('lost');
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 1 })));
    const datasource = { type: 'vemi-backend', auth: { table: 'spots' }, tables: {} } as const;
    await run(deleteObject(DB, { ...spots, objectId: '1', datasource }));
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
    await wait(20000);
    expect(sent()).toHaveLength(1);
  });
});
