import type { Middleware } from 'redux';
import type { DeferredOperation, PlainAction, PromiseAction, RootState } from '../types';

/** Runs a function that was dispatched in place of an action, and hands back what it returns. */
export const deferredOperations: Middleware<unknown, RootState> =
  ({ dispatch, getState }) =>
  (next) =>
  (action) =>
    typeof action === 'function' ? (action as DeferredOperation)(dispatch, getState) : next(action);

/**
 * Turns an action whose payload is a pending result into its outcomes: "_PENDING" at once, then
 * "_FULFILLED" or "_REJECTED". The slices see the outcome before the one who dispatched does.
 */
export const promiseActions: Middleware<unknown, RootState> =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if (!isPromiseAction(action)) return next(action);

    const { payload, ...event } = action;
    const pending = typeof payload === 'function' ? payload() : payload;
    dispatch({ ...event, type: `${event.type}_PENDING` });
    return pending.then(
      (value) => {
        dispatch({ ...event, type: `${event.type}_FULFILLED`, payload: value });
        return { value };
      },
      (error) => {
        dispatch({ ...event, type: `${event.type}_REJECTED`, payload: error });
        throw error;
      },
    );
  };

function isPromiseAction(action: unknown): action is PromiseAction {
  const payload = (action as PlainAction).payload;
  return typeof payload === 'function' || isPromise(payload);
}

function isPromise(value: unknown): value is Promise<unknown> {
  return typeof (value as Promise<unknown> | null | undefined)?.then === 'function';
}
