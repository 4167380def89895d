import { AppState } from 'react-native';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { storage } from '../../platform/storage';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import { persistStore } from '../store/persistence';
import { removeToast } from '../store/toasts';
import { fakeService, lateReply, type Reply } from './fixtures/fake-service';
import { EARLIER, LATER, openSpotList, row, spots } from './fixtures/spot-list';
import { resendPendingChanges } from './pending-changes';
import { deleteRecord, linkRecords, unlinkRecords, updateRecord } from './writes';

let { store, services, fetchList, change, remove, names, toast } = openSpotList();

beforeEach(() => {
  ({ store, services, fetchList, change, remove, names, toast } = openSpotList());
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => {
  store.dispatch(logout([]));
  vi.useRealTimers();
});

const refused: Reply = { status: 403 };

it('sends writes to one record one after another, so that the last one wins', async () => {
  const late = lateReply();
  const { requests } = fakeService({ body: [row(1)] }, late.reply, {
    body: row(1, 'Second', '2024-05-01T11:00:01.000Z'),
  });
  await fetchList();
  const first = change({ name: 'First' });
  const second = change({ name: 'Second' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(requests).toHaveLength(2);
  expect(names()).toEqual(['Second']);
  late.arrive({ body: row(1, 'First', LATER) });
  await Promise.all([first, second]);
  expect(names()).toEqual(['Second']);
});

const spot = { ...spots, id: 1 };
const link = { record: spot, fieldId: 'guests', other: { ...spots, id: 2 } };
const open = () => updateRecord(services, spot, { name: 'Open' }, { isNowOrNever: true });
it.each<[string, () => Promise<void>, () => Promise<void>]>([
  ['an opening', open, () => updateRecord(services, spot, { name: 'Closed' })],
  ['a link', () => linkRecords(services, link), () => unlinkRecords(services, link)],
])('tries %s once more before it sends what was tapped after it', async (_, first, second) => {
  const { requests } = fakeService('lost', { body: row(1) }, { body: row(1) });
  await Promise.all([first(), second()]);
  const [lost, repeated, ...later] = requests;
  expect(repeated).toEqual(lost);
  expect(later).toHaveLength(1);
});

it('says nothing of a change to a record that the same person has deleted meanwhile', async () => {
  const { requests } = fakeService({ body: [row(1), row(2)] }, {}, { body: [row(1), row(2)] });
  await fetchList();
  await Promise.all([remove(), change({ name: 'Mine' })]);
  expect(toast()).toBeUndefined();
  expect(requests).toHaveLength(2);
  await fetchList();
  expect(names()).toEqual(['Spot 2']);
});

it('keeps a deleted record away from the late answer to a change', async () => {
  const late = lateReply();
  fakeService({ body: [row(1), row(2)] }, late.reply, {});
  await fetchList();
  const changing = change({ name: 'Mine' });
  const removing = remove('1');
  expect(names()).toEqual(['Spot 2']);
  late.arrive({ body: row(1, 'Mine', LATER) });
  await Promise.all([changing, removing]);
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
  /** Before it is sent again, its record is looked at. */
  const asBefore = { body: row(1) };

  it('stays in view and is sent again until the service has it, with one toast', async () => {
    const fetched = { body: [row(1), row(2)] };
    await start('lost', fetched, 'lost', asBefore, { body: row(1, 'Saved', LATER) });
    await change({ name: 'Mine' });
    expect(toast()).toBe('Action Cannot Be Completed');
    store.dispatch(removeToast());
    await fetchList();
    expect(names()).toEqual(['Mine', 'Spot 2']);
    await wait(0);
    expect(names()).toEqual(['Mine', 'Spot 2']);
    await wait(9999);
    expect(sent()).toHaveLength(3);
    await wait(1);
    expect(names()).toEqual(['Saved', 'Spot 2']);
    await wait(60000);
    expect(sent().map(([method]) => method)).toEqual(['PUT', 'GET', 'GET', 'GET', 'PUT']);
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
    const both = [change({ name: 'First' }), change({ name: 'Second' })];
    late.arrive('lost');
    await Promise.all(both);
    await wait(20000);
    expect(sent()).toHaveLength(2);
    expect(names()).toEqual(['Second', 'Spot 2']);
  });

  it('outlives the answer to an earlier one', async () => {
    const late = lateReply();
    const done = { body: row(1, 'First', LATER) };
    await start(done, late.reply, done, { body: row(1, 'Second', LATER) });
    const first = change({ name: 'First' });
    const second = change({ name: 'Second' });
    await first;
    expect(names()).toEqual(['Second', 'Spot 2']);
    late.arrive('lost');
    await second;
    await wait(10000);
    expect(sent().at(-1)).toEqual(['PUT', { name: 'Second' }]);
    expect(sent()).toHaveLength(4);
  });

  it('waits its turn: records are sent in order, one at a time', async () => {
    const late = lateReply();
    const done = { body: row(1, 'A', LATER) };
    await start('lost', 'lost', asBefore, done, { body: row(2) }, late.reply);
    await change({ name: 'A' });
    await change({ name: 'B' }, 2);
    await wait(30000);
    expect(sent().slice(2)).toEqual([
      ['GET', undefined],
      ['PUT', { name: 'A' }],
      ['GET', undefined],
      ['PUT', { name: 'B' }],
    ]);
    late.arrive({ body: row(2, 'B', LATER) });
    await wait(30000);
    expect(sent()).toHaveLength(6);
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

  it('gives way to what was changed elsewhere, which shows', async () => {
    await start('lost', { body: row(1, 'Newer', LATER) });
    await change({ name: 'Mine' });
    await wait(20000);
    expect(sent().slice(1)).toEqual([['GET', undefined]]);
    expect(names()).toEqual(['Newer', 'Spot 2']);
  });

  it('takes the place of what was changed elsewhere before it, and not heard of', async () => {
    const older = row(1, 'Older', '2024-05-01T10:02:00.000Z');
    await start('lost', { body: older }, { body: row(1, 'Mine', LATER) });
    vi.setSystemTime('2024-05-01T10:05:00.000Z');
    await change({ name: 'Mine' });
    await wait(20000);
    expect(sent().slice(1)).toEqual([
      ['GET', undefined],
      ['PUT', { name: 'Mine' }],
    ]);
    expect(names()).toEqual(['Mine', 'Spot 2']);
  });

  it('leaves alone what a form has written beside it, and was changed elsewhere', async () => {
    const rated = (stars: number) => ({ body: { ...row(1), stars } });
    await start(rated(3), 'lost', rated(4));
    await change({ stars: 3 });
    await change({ name: 'Mine', stars: 3 });
    await wait(10000);
    expect(sent().at(-1)).toEqual(['PUT', { name: 'Mine' }]);
  });

  it('does not bring back what it had replaced, when it gives way', async () => {
    await start('lost', 'lost', { body: { ...row(1, 'Second', LATER), stars: 4 } });
    await change({ name: 'First' });
    await change({ name: 'Second', stars: 5 });
    await wait(10000);
    expect(sent().slice(2)).toEqual([['GET', undefined]]);
    expect(names()).toEqual(['Second', 'Spot 2']);
  });

  it('takes back an opening that was done, but never answered', async () => {
    const opened = { body: row(1, 'Open', LATER) };
    await start('lost', 'lost', 'lost', opened, { body: row(1, 'Closed', LATER) });
    await open().catch(() => {});
    await change({ name: 'Closed' });
    await wait(10000);
    expect(sent().slice(2)).toEqual([
      ['PUT', { name: 'Closed' }],
      ['GET', undefined],
      ['PUT', { name: 'Closed' }],
    ]);
  });

  it.each<[string, Reply]>([
    ['there is no connection', 'lost'],
    ['the service is busy', { status: 503 }],
    ['a gateway answers in its place', { status: 403, body: '<html>' }],
  ])('is kept while %s, and holds up no other record', async (_, reply) => {
    const others = [{ body: row(2) }, { body: row(2, 'B', LATER) }];
    await start('lost', 'lost', 'lost', asBefore, reply, ...others, asBefore);
    await change({ name: 'A' });
    await change({ stars: 5 });
    await change({ name: 'B' }, 2);
    await wait(10000);
    expect(names()).toEqual(['A', 'B']);
    await wait(10000);
    expect(
      sent()
        .filter(([method]) => method === 'PUT')
        .slice(3),
    ).toEqual([
      ['PUT', { name: 'A', stars: 5 }],
      ['PUT', { name: 'B' }],
      ['PUT', { name: 'A', stars: 5 }],
    ]);
  });

  it.each([
    ['is done', { body: row(1, 'Open', LATER) }, 'Open', { place: 2 }],
    ['is refused', refused, 'Closed', { name: 'Closed', place: 2 }],
  ])('does not follow an opening that %s, which shows no sooner', async (_, reply, name, left) => {
    const late = lateReply();
    await start('lost', late.reply, asBefore);
    await change({ name: 'Closed', place: 2 });
    const manner = { isNowOrNever: true };
    const opening = updateRecord(services, { ...spots, id: 1 }, { name: 'Open' }, manner);
    await wait(20000);
    expect(names()).toEqual(['Closed', 'Spot 2']);
    late.arrive(reply);
    await opening.catch(() => {});
    expect(names()).toEqual([name, 'Spot 2']);
    await wait(10000);
    expect(sent().slice(1)).toEqual([
      ['PUT', { name: 'Open' }],
      ['GET', undefined],
      ['PUT', left],
    ]);
  });

  it('is taken back when the service refuses it in the end', async () => {
    await start('lost', asBefore, refused);
    await change({ name: 'Mine' });
    await wait(10000);
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
    await wait(20000);
    expect(sent()).toHaveLength(3);
  });

  it.each<[string, Reply, string[]]>([
    ['which takes the record away', {}, ['Spot 2']],
    ['which leaves the record as it was when refused', refused, ['Spot 1', 'Spot 2']],
  ])('gives way to a later deletion, %s', async (_, reply, expected) => {
    await start('lost', 'lost', asBefore, reply);
    await change({ name: 'Mine' });
    await remove(1);
    await wait(30000);
    expect(
      sent()
        .slice(2)
        .map(([method]) => method),
    ).toEqual(['GET', 'DELETE']);
    expect(names()).toEqual(expected);
  });

  it('keeps a deleted record hidden from fetches', async () => {
    await start('lost', { body: [row(1), row(2)] }, asBefore);
    await remove(1);
    await fetchList();
    expect(names()).toEqual(['Spot 2']);
    await wait(0);
    expect(sent().map(([method]) => method)).toEqual(['DELETE', 'GET', 'GET', 'DELETE']);
    expect(names()).toEqual(['Spot 2']);
  });

  it('deletes a record for good, also if the service has done so long ago', async () => {
    await start('lost', { status: 404 }, {});
    await remove(1);
    await wait(10000);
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

  it('does not go out under somebody who signs in while its record is looked at', async () => {
    const late = lateReply();
    await start('lost', late.reply);
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 1 })));
    await change({ name: 'Mine' });
    await wait(10000);
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 2 })));
    late.arrive({ body: row(1) });
    await wait(20000);
    expect(sent().slice(1)).toEqual([['GET', undefined]]);
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
  });

  it('counts as refused when it deletes the own account', async () => {
    await start('lost');
    store.dispatch(setAuthToken('ds', fakeJWT({ userId: 1 })));
    const datasource = { type: 'vemi-backend', auth: { table: 'spots' }, tables: {} } as const;
    const place = { ...spots, id: '1' };
    const write = deleteRecord({ ...services, getDatasources: () => ({ ds: datasource }) }, place);
    await expect(write).rejects.toThrow();
    expect(names()).toEqual(['Spot 1', 'Spot 2']);
    await wait(20000);
    expect(sent()).toHaveLength(1);
  });
});

describe('what got no answer, after a restart of the app,', () => {
  const spotOf = (values: Record<string, unknown> = {}, updatedAt = EARLIER) => ({
    ...row(1, 'Spot 1', updatedAt),
    cuisine: 3,
    until: null,
    open: null,
    place: { name: 'Here' },
    ...values,
  });
  const asBefore = { body: spotOf() };
  const newer = { body: spotOf({ name: 'Newer' }, LATER) };
  const open = { body: spotOf({ name: 'Open' }, LATER) };
  const closed = { body: spotOf({ name: 'Closed' }, LATER) };
  const done = {
    body: spotOf({ name: 'Mine', cuisine: 4, until: LATER, place: { name: 'There' } }, LATER),
  };
  const edit = () =>
    change({
      name: 'Mine',
      cuisine: 4,
      until: '2024-05-01T06:00:00-05:00',
      open: false,
      place: { name: 'There' },
    });
  const signIn = ({ dispatch }: typeof store, userId: number) =>
    dispatch(setAuthToken('ds', fakeJWT({ userId })));

  /** Ends the app after what user 1 does without a connection, and starts it with one. */
  async function restart(act: () => unknown, replies: Reply[], nextUser = 1) {
    vi.useFakeTimers({ now: Date.parse(EARLIER) });
    let copy = 'null';
    vi.spyOn(storage, 'getItem').mockImplementation(async () => copy);
    const keep = vi.spyOn(storage, 'setItem').mockImplementation(async (_key, value) => {
      copy = value;
    });
    await persistStore(store);
    signIn(store, 1);
    // Embedded here, the cuisine is a mere id in other answers, and of the place they tell less.
    const whole = { cuisine: { id: 3, _type: 'cuisines' }, place: { name: 'Here', city: 'Derby' } };
    fakeService({ body: [spotOf(whole)] }, 'lost', 'lost');
    await fetchList();
    await act();
    await vi.advanceTimersByTimeAsync(1000);
    keep.mockResolvedValue();
    store.dispatch(logout([]));

    vi.setSystemTime(LATER);
    const next = openSpotList();
    await persistStore(next.store);
    signIn(next.store, nextUser);
    const { requests } = fakeService({ body: [spotOf()] }, ...replies);
    await next.fetchList();
    const shown = [next.names()];
    next.store.dispatch(resendPendingChanges());
    await vi.advanceTimersByTimeAsync(10_000 * (replies.length + 1));
    shown.push(next.names());
    next.store.dispatch(logout([]));
    return { sent: requests.slice(1).map(({ line }) => line.split(' ')[0]), shown: shown.flat() };
  }

  it.each<[string, () => unknown, Reply[], string[], string[]]>([
    ['is sent', edit, [asBefore, done], ['GET', 'PUT'], ['Mine', 'Mine']],
    ['counts as done if only its answer was lost', edit, [done], ['GET'], ['Mine', 'Mine']],
    ['gives way to what is newer', edit, [newer], ['GET'], ['Mine', 'Newer']],
    [
      'gives way to what the last run has still heard of',
      async () => {
        await edit();
        fakeService({ body: [newer.body] }, 'lost');
        await fetchList();
      },
      [newer],
      ['GET'],
      ['Mine', 'Newer'],
    ],
    ['ends with its record', edit, [{ status: 404 }], ['GET'], ['Mine', 'Spot 1']],
    [
      'waits for the service',
      edit,
      ['lost', { status: 503 }, asBefore, done],
      ['GET', 'GET', 'GET', 'PUT'],
      ['Mine', 'Mine'],
    ],
    [
      'follows an earlier change of the same field',
      async () => {
        await change({ name: 'Open' });
        await change({ name: 'Closed' });
      },
      [asBefore, closed],
      ['GET', 'PUT'],
      ['Closed', 'Closed'],
    ],
    [
      'does not fall with a change of another field',
      async () => {
        await change({ name: 'Mine' });
        await change({ cuisine: 4 });
      },
      [newer, newer],
      ['GET', 'PUT'],
      ['Mine', 'Newer'],
    ],
    [
      'is sent also if the same person has changed the record since, and did not hear of it',
      async () => {
        await change({ cuisine: 4, name: 'Open' });
        await change({ name: 'Closed' });
      },
      [closed, closed],
      ['GET', 'PUT'],
      ['Closed', 'Closed'],
    ],
    [
      'takes back an opening that was done, but never answered',
      async () => {
        fakeService('lost', { status: 503 }, 'lost');
        await updateRecord(services, spot, { name: 'Open' }, { isNowOrNever: true }).catch(
          () => {},
        );
        await change({ name: 'Closed' });
      },
      [open, closed],
      ['GET', 'PUT'],
      ['Closed', 'Closed'],
    ],
    [
      'gives way to what is newer, also if a change that was made before it does not',
      async () => {
        fakeService('lost', closed, 'lost', 'lost');
        await change({ cuisine: 4, name: 'Open' });
        await change({ name: 'Closed' });
        await change({ name: 'Mine' });
      },
      [newer, newer],
      ['GET', 'PUT'],
      ['Mine', 'Newer'],
    ],
    [
      'holds up no other, should its address be gone',
      async () => {
        await edit();
        await change({ stars: 5 }, 2);
      },
      ['lost', { body: row(2) }, { body: row(2) }, { status: 404 }],
      ['GET', 'GET', 'PUT', 'GET'],
      ['Mine', 'Spot 1'],
    ],
    ['deletes a record', () => remove(), [asBefore, {}], ['GET', 'DELETE'], []],
    [
      'deletes a record that only the same person has changed',
      async () => {
        await edit();
        await remove();
      },
      [done, {}],
      ['GET', 'DELETE'],
      [],
    ],
    [
      'deletes it also if the service does not keep all that was written',
      async () => {
        await change({ name: 'Mine', photo: 'truck.png' });
        await remove();
      },
      [done, {}],
      ['GET', 'DELETE'],
      [],
    ],
    ['spares a record that is newer', () => remove(), [newer], ['GET'], ['Spot 1']],
    [
      'is no opening that was under way',
      () => {
        fakeService(lateReply().reply);
        updateRecord(services, { ...spots, id: 3 }, { name: 'Open' }, { isNowOrNever: true });
      },
      [],
      [],
      ['Spot 1', 'Spot 1'],
    ],
  ])('%s', async (_, act, replies, sent, shown) => {
    expect(await restart(act, replies)).toEqual({ sent, shown });
  });

  it('is sent in the name of nobody else', async () => {
    const { sent, shown } = await restart(edit, [], 2);
    expect(sent).toEqual([]);
    expect(shown.at(-1)).toBe('Spot 1');
  });
});
