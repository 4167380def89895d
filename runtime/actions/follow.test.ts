import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakeService, type Reply } from '../client/fixtures/fake-service';
import { actionTypes, type SelectorType, selectors, sourceTypes } from '../constants';
import { fakeJWT, logout, setAuthToken } from '../store/auth';
import type { ActionRecord, BindingSource } from '../types';
import { openMarket } from './fixtures/open-market';

const userOf = (selector: SelectorType): BindingSource => ({
  type: sourceTypes.DATA,
  datasourceId: 'db',
  tableId: 'users',
  dataType: 'object',
  selector: { type: selector },
});
const me = userOf(selectors.CURRENT_USER);
const vendor = userOf(selectors.ROUTE_PARAM);

type Operation = 'createAssociation' | 'deleteAssociation';

const change = (
  record: BindingSource,
  fieldId: string,
  other: BindingSource,
  operation: Operation,
): ActionRecord<'updateObject'> => ({
  id: fieldId,
  actionType: actionTypes.UPDATE_OBJECT,
  options: {
    bindingId: record,
    fields: [{ fieldId, source: { ...other, options: { operation } } }],
    mustArrive: fieldId === 'followers',
  },
});

const soon = (reply: Reply) =>
  new Promise<Reply>((resolve) => setTimeout(() => resolve(reply), 50));

function openVendor(...replies: Reply[]) {
  const { requests } = fakeService(...replies.map(soon));
  const { store, run } = openMarket({
    disableAnalytics: true,
    getParams: () => ({ 'db.users': 5 }),
  });
  store.dispatch(setAuthToken('db', fakeJWT({ userId: 3 })));
  /** The button writes the relation that it shows while its actions run. */
  const tap = async (actionType: Operation) => {
    const options = { fieldId: 'following', object1: me, object2: vendor };
    run({ id: 'button', actionType, options });
    const running = run(
      change(me, 'following', vendor, actionType),
      change(vendor, 'followers', me, actionType),
    );
    await vi.advanceTimersByTimeAsync(100);
    return running;
  };
  return {
    store,
    tap,
    links: () =>
      requests
        .map(({ line }) => line.split('?')[0].replace('db/databases/db/tables/users/', ''))
        .filter((line) => !line.startsWith('PUT')),
    toast: () => store.getState().toasts.toast?.body,
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
});
afterEach(() => {
  openMarket().store.dispatch(logout(['db']));
  vi.useRealTimers();
});

const FIRST = 'POST 3/following';
const SECOND = 'POST 5/followers';

it.each<[string, Reply[], string[]]>([
  ['both', [{}], [FIRST, SECOND]],
  ['neither, if the first is refused', [{ status: 500 }], [FIRST]],
  ['neither, if there is no connection', ['lost', 'lost'], [FIRST, FIRST]],
  ['both, if only the first answer was lost', ['lost'], [FIRST, FIRST, SECOND]],
  [
    'both, however often the second fails',
    [{}, { status: 500 }, { status: 503 }, {}, 'lost'],
    [FIRST, SECOND, SECOND, SECOND],
  ],
])('a follow changes both of its lists or neither: %s', async (_, replies, expected) => {
  const { tap, links, toast } = openVendor(...replies);
  const hasRun = await tap('createAssociation');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(links()).toEqual(expected);
  const isDone = expected.includes(SECOND);
  expect([hasRun, toast()]).toEqual([isDone, isDone ? undefined : 'Action Cannot Be Completed']);
});

it.each<[string, (market: ReturnType<typeof openVendor>) => unknown]>([
  ['another tap', ({ tap }) => tap('deleteAssociation')],
  ['a logout', ({ store }) => store.dispatch(logout(['db']))],
])('the second half gives way to %s while it waits to be sent again', async (_, happen) => {
  const market = openVendor({}, {}, 'lost');
  await market.tap('createAssociation');
  await happen(market);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(market.links().filter((line) => line === SECOND)).toHaveLength(1);
});
