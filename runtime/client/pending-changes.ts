import { onAppActive } from '../../platform/app-state';
import { RETRY_INTERVAL } from '../constants';
import { getUserId } from '../store/auth';
import { getPendingChanges, isDeleted, RESEND_CHANGES } from '../store/data';
import {
  getWrittenFields,
  isChangeOf,
  isKnown,
  isSameRecord,
  isWaiting,
} from '../store/pending-changes';
import type {
  DeferredOperation,
  Dispatch,
  PendingChange,
  RecordWrite,
  RuntimeStore,
} from '../types';
import { isEmpty, type ValueMap } from '../values/maps';
import { type Answer, onAnswer, requestRecord, tryTwice } from './request';
import { ForeignAnswer, RequestError, responseOf } from './request-error';
import { asUser, forAsker } from './sessions';
import { inOrder } from './write-order';

type StoreAccess = Pick<RuntimeStore, 'dispatch' | 'getState'>;

/** Sends a change or a deletion of a record. */
export const sendWrite = (store: StoreAccess, write: RecordWrite): Promise<Answer> =>
  inTurn(store, write, () => requestWrite(write));

const requestWrite = ({ url, datasourceId, objectId, object }: RecordWrite): Promise<Answer> =>
  requestRecord(objectId, datasourceId, url, object ? 'put' : 'delete', object);

/** After the writes to the same record that are under way, unless it has become too late by then. */
function inTurn(
  store: StoreAccess,
  { url, datasourceId, tableId, objectId, object, userId, isNowOrNever }: RecordWrite,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const sendInTime = async () => {
    const currentUserId = getUserId(store.getState(), datasourceId);
    if (currentUserId && currentUserId !== userId) {
      throw new Outdated('Somebody else has signed in', url);
    }
    const isObsolete = object && isDeleted(store.getState(), tableId, objectId);
    if (isObsolete) throw new Outdated('The record has been deleted', url);
    return send();
  };
  const sendNow = () => tryTwice(sendInTime);
  const place = { datasourceId, tableId, id: objectId };
  return asUser(store, datasourceId, () => inOrder(place, isNowOrNever ? sendNow : sendInTime));
}

/** While the write waited, it has become too late for it: there is nothing to be told of. */
class Outdated extends RequestError {
  readonly isExpected = true;

  constructor(reason: string, url: string) {
    super(reason, url, { status: 410, data: null });
  }
}

/**
 * Sends what got no answer once more, as far as the service has not done it, and nobody has changed the same
 * elsewhere meanwhile.
 *
 * @param changes all to one record that the service has not answered
 */
function sendAgain(store: StoreAccess, changes: PendingChange[]): Promise<Answer> {
  const waiting = changes.filter(isWaiting);
  const { write } = waiting.find(({ values }) => !values) ?? waiting[0];
  const { url, datasourceId, objectId, object } = write;
  const look = () => requestRecord(objectId, datasourceId, url, 'get');
  return inTurn(store, write, async () => {
    const found = await forAsker(store, datasourceId, look).catch((error) => {
      const isGone = !object && responseOf(error)?.status === 404;
      return isGone ? undefined : Promise.reject(error);
    });
    if (!found) return requestWrite(write);

    const left = findLeft(changes, found.data);
    if (object) {
      const undone = findUndone(waiting, left, found.data);
      return isEmpty(undone) ? found : requestWrite({ ...write, object: undone });
    }
    // A deletion also follows a change that is left: that one may have renewed the time.
    if (left.length > 0) return requestWrite(write);
    throw new Outdated('The record has been changed elsewhere', url);
  });
}

/**
 * Of each field, the device knows what the service had said, and what it has sent itself since. A change that
 * finds anything else in one of its fields gives way to whoever has changed it elsewhere, unless it is the later one.
 */
function findLeft(changes: PendingChange[], record: ValueMap): PendingChange[] {
  const isOwn = (fieldId: string) =>
    changes
      .filter(isChangeOf(fieldId))
      .flatMap(({ before, values }) => [before, values])
      .some((known) => isKnown(known?.[fieldId], record[fieldId]));
  // By the clock of the device, which phones set by themselves.
  const isLatest = ({ write }: PendingChange) =>
    Date.parse(record.updated_at) < Date.parse(write.updatedAt);
  return changes.filter(
    (change) =>
      isWaiting(change) && (isLatest(change) || getWrittenFields(change.values).every(isOwn)),
  );
}

/** What the service has still to do of the changes that are left. */
function findUndone(waiting: PendingChange[], left: PendingChange[], record: ValueMap): ValueMap {
  const undone: ValueMap = {};
  for (const change of waiting) {
    for (const [fieldId, value] of Object.entries(change.values ?? {})) {
      // Done, also if its change gives way: what it has replaced must not come back.
      if (isKnown(value, record[fieldId])) delete undone[fieldId];
      else if (left.includes(change)) undone[fieldId] = value;
    }
  }
  return undone;
}

/** The stores whose queue is being looked after. */
const attended = new WeakSet<Dispatch>();

/**
 * Sends the writes that got no answer again until the service has answered each: when it answers
 * something else, when the app becomes active, and every ten seconds.
 */
export const resendPendingChanges = (): DeferredOperation<void> => (dispatch, getState) => {
  const hasQueue = () => getPendingChanges(getState()).some(isWaiting);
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

/** One record after another: resolves to whether the service was in reach for each. */
async function sendQueue(store: StoreAccess): Promise<boolean> {
  const { dispatch, getState } = store;
  let isInReach = true;
  for (const { write } of getPendingChanges(getState())) {
    const changes = getPendingChanges(getState()).filter((it) => isSameRecord(it.write, write));
    const waiting = changes.filter(isWaiting);
    // Sent with the first one, or followed by a write that is under way: that one has to come last.
    if (waiting[0]?.write !== write || changes.some(({ isUnderWay }) => isUnderWay)) continue;

    try {
      await dispatch({
        type: RESEND_CHANGES,
        payload: () => sendAgain(store, changes),
        meta: waiting.map((change) => change.write),
      });
    } catch (error) {
      // Whoever answers is in reach, and may have something against this write alone.
      if (!responseOf(error) && !(error instanceof ForeignAnswer)) isInReach = false;
    }
  }
  return isInReach;
}
