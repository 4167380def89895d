import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import {
  getCollection,
  getIsCollectionAggregate,
  getItemById,
  getPendingChanges,
} from '../store/data';
import { fakeService, lateReply, type Reply } from './fixtures/fake-service';
import { DB, EARLIER, LATER, openSpotList, row, spots } from './fixtures/spot-list';
import { fetch } from './records';
import { createRecord, deleteRecord, linkRecords, unlinkRecords, updateRecord } from './writes';

let { store, services, run, fetchList, change, remove, names, toast } = openSpotList();

beforeEach(() => {
  ({ store, services, run, fetchList, change, remove, names, toast } = openSpotList());
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

describe('a list', () => {
  it.each<[string, [number, Reply][], string[] | null]>([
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
      'keeps what it had when a page fails',
      [
        [0, { body: [row(1)] }],
        [1, { body: [row(2)] }],
        [1, 'lost'],
        [0, { body: '' }],
        [0, { status: 403 }],
      ],
      ['Spot 1', 'Spot 2'],
    ],
    ['is not there after a failed first page', [[0, { status: 500 }]], null],
    ['is not there after the page of a guest network', [[0, { body: '<html>' }]], null],
    ['is not there after an answer without records', [[0, { body: { error: 'quota' } }]], null],
    ['is empty when there is nothing', [[0, { body: null }]], []],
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

  it('takes an answer that comes after a later request has failed', async () => {
    const late = lateReply();
    fakeService(late.reply, { status: 503 });
    const fetching = fetchList();
    await fetchList();
    late.arrive({ body: [row(1)] });
    await fetching;
    expect(names()).toEqual(['Spot 1']);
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

  it('takes no page that was to follow other rows', async () => {
    const [poll, page] = [lateReply(), lateReply()];
    fakeService({ body: [row(1), row(2)] }, poll.reply, page.reply);
    await fetchList();
    const polling = fetchList();
    const paging = run(fetch(DB, { ...spots, bindingId: ['list'], offset: 1, firstId: 2 }));
    poll.arrive({ body: [row(4), row(1), row(2)] });
    await polling;
    page.arrive({ body: [row(2), row(3)] });
    await paging;
    expect(names()).toEqual(['Spot 4', 'Spot 1', 'Spot 2']);
  });

  it('is not held back by another one that was asked for in the same request', async () => {
    const late = lateReply();
    fakeService(late.reply, { body: [row(1), row(2)] });
    const both = run(fetch(DB, { ...spots, bindingId: ['other', 'list'] }));
    await run(fetch(DB, { ...spots, bindingId: ['other'] }));
    late.arrive({ body: [row(1)] });
    await both;
    expect(names()).toEqual(['Spot 1']);
    expect(getCollection(store.getState(), 'other')).toHaveLength(2);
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
    expect(getItemById(store.getState(), 'spots', 1)).toBeUndefined();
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
    await fetchList();
    expect(names()).toEqual([]);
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
  const user = { ...spots, tableId: 'users', id: 7 };
  const link = { record: user, fieldId: 'followers', other: { ...user, id: 8 } };

  it.each<[string, () => Promise<unknown>]>([
    ['a new record', () => createRecord(services, user, {})],
    ['a change', () => updateRecord(services, user, { name: 'Casey' })],
    ['a deletion', () => deleteRecord(services, user)],
    ['a link', () => linkRecords(services, link)],
    ['its removal', () => unlinkRecords(services, link)],
  ])('that is refused is reported: %s', async (_, write) => {
    fakeService(refused);
    await expect(write()).rejects.toThrow();
    expect(toast()).toBe('Action Cannot Be Completed');
  });

  it.each([
    ['a deletion', () => deleteRecord(services, user)],
    ['a link', () => linkRecords(services, link)],
    ['its removal', () => unlinkRecords(services, link)],
  ])('is done when the service says so in a word of its own: %s', async (_, write) => {
    const { requests } = fakeService({ body: 'OK' });
    await write();
    expect(toast()).toBeUndefined();
    expect(requests).toHaveLength(1);
  });

  it.each([
    ['a page', '<html>'],
    ['nothing', null],
  ])('that makes a record is lost when %s is the answer', async (_, body) => {
    fakeService({ body });
    await expect(createRecord(services, spots, {})).rejects.toThrow();
    expect(toast()).toBe('Action Cannot Be Completed');
  });

  it.each([
    ['a word', 'OK'],
    ['nothing', ''],
    ['an empty map', {}],
  ])('that changes a record is still to be sent when %s is the answer', async (_, body) => {
    fakeService({ body: [row(1)] }, { body });
    await fetchList();
    await change({ name: 'Mine' });
    expect(names()).toEqual(['Mine']);
    expect(toast()).toBe('Action Cannot Be Completed');
    expect(getPendingChanges(store.getState())).toHaveLength(1);
  });

  it('makes a new record readable as soon as the service has it', async () => {
    fakeService({ body: row(3) });
    await createRecord(services, spots, { name: 'Spot 3' });
    expect(getItemById(store.getState(), 'spots', 3)?.name).toBe('Spot 3');
  });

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
    const deleting = remove();
    expect(names()).toEqual(['Spot 2']);
    await deleting;
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
  });

  it('ends as the service answers, however fast the clock of the device is', async () => {
    vi.useFakeTimers({ now: Date.parse(LATER) });
    fakeService({ body: [row(1)] }, { body: row(1, 'As saved', '2024-05-01T10:59:55.000Z') });
    await fetchList();
    await change({ name: 'As typed' });
    vi.useRealTimers();
    expect(names()).toEqual(['As saved']);
  });
});
