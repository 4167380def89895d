import type { RootState } from './state';

/** A slice's own action; its `type` is a text that nothing else uses. */
export interface PlainAction {
  type: string;
  [key: string]: unknown;
}

/** Its outcome is dispatched as the type with "_PENDING", then "_FULFILLED" or "_REJECTED". */
export interface PromiseAction<Value = unknown, Meta = unknown> {
  type: string;
  payload: Promise<Value> | (() => Promise<Value>);
  meta?: Meta;
}

/** A function dispatched in place of an action. */
export type DeferredOperation<Result = unknown> = (
  dispatch: Dispatch,
  getState: () => RootState,
) => Result;

export interface Dispatch {
  <Result>(operation: DeferredOperation<Result>): Result;
  <Value, Meta>(action: PromiseAction<Value, Meta>): Promise<{ value: Value }>;
  <Action extends PlainAction>(action: Action): Action;
}

export interface RuntimeStore {
  dispatch: Dispatch;
  getState(): RootState;
  subscribe(listener: () => void): () => void;
}
