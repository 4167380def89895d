import { onAppActive } from '../../platform/app-state';
import { RETRY_INTERVAL } from '../constants';
import { getUserId } from '../store/auth';
import { getPendingChanges, isDeleted, RESEND_CHANGES } from '../store/data';
import { getWrittenFields, isSameRecord } from '../store/pending-changes';
import type {
  DeferredOperation,
  Dispatch,
  PendingChange,
  RecordWrite,
  RuntimeStore,
} from '../types';
import { isEqual } from '../values/equal';
import { deepMerge, isMap } from '../values/maps';
import { type Answer, onAnswer, requestRecord, tryTwice } from './request';
import { ForeignAnswer, RequestError, responseOf } from './request-error';
import { asUser } from './sessions';
import { inOrder } from './write-order';

type StoreAccess = Pick<RuntimeStore, 'dispatch' | 'getState'>;

/**
 * Sends a change or a deletion of a record.
 *
 * @param before what the record held, if it may have been changed elsewhere since
 */
export function sendWrite(
  store: StoreAccess,
  write: RecordWrite,
  before?: PendingChange['before'],
): Promise<Answer> {
  const { url, datasourceId, tableId, objectId, object } = write;
  const place = { datasourceId, tableId, id: objectId };
  const send = async () => {
    const userId = getUserId(store.getState(), datasourceId);
    if (userId && userId !== write.userId) throw new Outdated('Somebody else has signed in', url);
    if (object && isDeleted(store.getState(), tableId, objectId)) {
      throw new Outdated('The record has been deleted', url);
    }
    const done = before && (await lookAgain(write, before));
    return done ?? requestRecord(objectId, datasourceId, url, object ? 'put' : 'delete', object);
  };
  const sendNow = () => tryTwice(send);
  return asUser(store, datasourceId, () => inOrder(place, write.isNowOrNever ? sendNow : send));
}

/** While the write waited, it has become too late for it: there is nothing to be told of. */
class Outdated extends RequestError {
  readonly isExpected = true;

  constructor(reason: string, url: string) {
    super(reason, url, { status: 410, data: null });
  }
}

/**
 * Days may lie between two runs of the app: what was changed elsewhere since is newer, and stays. Resolves
 * to the record if the service has done the write already, and only its answer was lost.
 */
async function lookAgain(
  write: RecordWrite,
  before: PendingChange['before'],
): Promise<Answer | undefined> {
  const { url, datasourceId, objectId, object } = write;
  const answer = await requestRecord(objectId, datasourceId, url, 'get');
  const isAsIn = (known: PendingChange['before'] | undefined, fieldId: string) =>
    isSame(known?.[fieldId], answer.data?.[fieldId]);
  const undone = getWrittenFields(write).filter((fieldId) => !isAsIn(object, fieldId));
  if (object && undone.length === 0) return answer;
  if (undone.every((fieldId) => isAsIn(before, fieldId))) return undefined;
  throw new Outdated('The record has been changed elsewhere', url);
}

/**
 * Whether the service holds what the device knows. Stored records gather what several answers have said,
 * some of them embed related records, and services keep times in UTC and no empty values.
 */
function isSame(stored: unknown, sent: unknown): boolean {
  const [known, now] = [stored, sent].map((value) => {
    const scalar = isMap(value) && value._type ? value.id : value;
    return typeof scalar === 'number' ? scalar : scalar || null;
  });
  const isSameTime = () => Date.parse(known) === Date.parse(now) && /^\d+-\d\d-\d\dT/.test(now);
  return isEqual(deepMerge(known, now), known) || isSameTime();
}

/** The stores whose queue is being looked after. */
const attended = new WeakSet<Dispatch>();

/**
 * Sends the writes that got no answer again until the service has answered each: when it answers
 * something else, when the app becomes active, and every ten seconds.
 */
export const resendPendingChanges = (): DeferredOperation<void> => (dispatch, getState) => {
  const hasQueue = () => getPendingChanges(getState()).some((change) => change.isQueued);
  if (attended.has(dispatch) || !hasQueue()) return;
  attended.add(dispatch);

  let isSending = false;
  let isCutOff = true;
  let timer: ReturnType<typeof setTimeout>;
  const sendIn = (milliseconds: number) => {
    if (isSending) return;
    clearTimeout(timer);
    timer = setTimeout(send, milliseconds);
  };
  const send = async () => {
    isSending = true;
    isCutOff = !(await sendQueue({ dispatch, getState }));
    isSending = false;
    if (hasQueue()) return sendIn(RETRY_INTERVAL);
    attended.delete(dispatch);
    for (const stop of subscriptions) stop();
  };
  // Not at once: the store has to take in the answer first.
  const subscriptions = [
    // A service that is busy or broken is not asked more often for answering something else.
    onAnswer(() => isCutOff && sendIn(0)),
    onAppActive(() => sendIn(0)),
  ];
  sendIn(RETRY_INTERVAL);
};

/** One record after another, until one gets no answer again: resolves to whether the service was in reach. */
async function sendQueue(store: StoreAccess): Promise<boolean> {
  const { dispatch, getState } = store;
  for (const { write, isFromLastRun } of getPendingChanges(getState())) {
    const waiting = getPendingChanges(getState()).filter((change) =>
      isSameRecord(change.write, write),
    );
    // What the last run has left may be out of date, and must not take another change with it.
    const recent = waiting.filter((change) => !change.isFromLastRun);
    const changes = recent.length > 0 ? recent : waiting.slice(0, 1);
    // Sent with the first one, or followed by a write that is under way: that one has to come last.
    if (changes[0]?.write !== write || waiting.some((change) => !change.isQueued)) continue;

    const before = isFromLastRun ? changes[0].before : undefined;
    const isDeletion = changes.some((change) => !change.values);
    const object = isDeletion
      ? undefined
      : Object.assign({}, ...changes.map((change) => change.values));
    try {
      await dispatch({
        type: RESEND_CHANGES,
        payload: () => sendWrite(store, { ...write, object }, before),
        meta: changes.map((change) => change.write),
      });
    } catch (error) {
      // Whoever answers is in reach, and may have something against this write alone. The address that the last
      // run knew may be gone for good: no other change waits for that.
      const hasAnswered = responseOf(error) || error instanceof ForeignAnswer;
      if (!hasAnswered && !isFromLastRun) return false;
    }
  }
  return true;
}
