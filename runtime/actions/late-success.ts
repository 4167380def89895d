import { getItemById } from '../store/data';
import { isKnown } from '../store/pending-changes';
import type { RuntimeStore } from '../types';
import type { ValueMap } from '../values/maps';

/** For each action, what ends the waiting for a write of its last run. */
const waiting = new Map<string, () => void>();

/** Somebody has tapped once more: whatever comes of it takes the place of the last run. */
export function forgetLateSuccess(actionId: string): void {
  waiting.get(actionId)?.();
  waiting.delete(actionId);
}

/**
 * The service may have done a write whose answer was lost. Calls the listener once the record shows just
 * what was written.
 */
export function onLateSuccess(
  actionId: string,
  { getState, subscribe }: RuntimeStore,
  { tableId, id }: { tableId: string; id: string | number },
  values: ValueMap,
  listener: () => void,
): void {
  forgetLateSuccess(actionId);
  const isDone = () => {
    const record = getItemById(getState(), tableId, id);
    return (
      record !== undefined &&
      Object.entries(values).every(([fieldId, value]) => isKnown(record[fieldId], value))
    );
  };
  const stop = subscribe(() => {
    if (!isDone()) return;
    forgetLateSuccess(actionId);
    listener();
  });
  waiting.set(actionId, stop);
}
