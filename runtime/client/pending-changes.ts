import { onAppActive } from '../../platform/app-state';
import { RETRY_INTERVAL } from '../constants';
import { getPendingChanges, isDeleted, RESEND_CHANGES } from '../store/data';
import { isSameRecord } from '../store/pending-changes';
import type { DeferredOperation, Dispatch, RecordWrite, RuntimeStore } from '../types';
import { type Answer, onAnswer, requestRecord, tryTwice } from './request';
import { ForeignAnswer, RequestError, responseOf } from './request-error';
import { asUser } from './sessions';
import { inOrder } from './write-order';

type StoreAccess = Pick<RuntimeStore, 'dispatch' | 'getState'>;

/** Sends a change or a deletion of a record. */
export function sendWrite(store: StoreAccess, write: RecordWrite): Promise<Answer> {
  const { url, datasourceId, tableId, objectId, object } = write;
  const place = { datasourceId, tableId, id: objectId };
  const send = async () => {
    if (object && isDeleted(store.getState(), tableId, objectId)) throw new RecordGone(url);
    return requestRecord(objectId, datasourceId, url, object ? 'put' : 'delete', object);
  };
  const sendNow = () => tryTwice(send);
  return asUser(store, datasourceId, () => inOrder(place, write.isNowOrNever ? sendNow : send));
}

/** Somebody has deleted the record while the write to it waited: there is nothing to be told of. */
class RecordGone extends RequestError {
  readonly isExpected = true;

  constructor(url: string) {
    super('The record has been deleted', url, { status: 410, data: null });
  }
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
  for (const { write } of getPendingChanges(getState())) {
    const changes = getPendingChanges(getState()).filter((change) =>
      isSameRecord(change.write, write),
    );
    // Sent with the first one, or followed by a write that is under way: that one has to come last.
    if (changes[0]?.write !== write || changes.some((change) => !change.isQueued)) continue;

    const isDeletion = changes.some((change) => !change.values);
    const object = isDeletion
      ? undefined
      : Object.assign({}, ...changes.map((change) => change.values));
    try {
      await dispatch({
        type: RESEND_CHANGES,
        payload: () => sendWrite(store, { ...write, object }),
        meta: changes.map((change) => change.write),
      });
    } catch (error) {
      // Whoever answers is in reach, and may have something against this write alone.
      if (!responseOf(error) && !(error instanceof ForeignAnswer)) return false;
    }
  }
  return true;
}
