import type { ActionType, Transition } from '../constants';
import type { Binding, Source } from './binding';

export interface ActionField {
  fieldId: string;
  source?: Source;
  /** An association to make or remove instead of a value to write. */
  operation?: string;
  [key: string]: unknown;
}

/** The union of what the action types read; each action type's module narrows it. */
export interface ActionOptions {
  /** Must hold for the action to run. */
  conditional?: Binding;
  /** The group goes on when the action fails. */
  mayFail?: boolean;
  /** A write that is not kept for later when there is no connection. */
  isNowOrNever?: boolean;
  /** Nobody has tapped for it: a failure is not told. */
  isQuiet?: boolean;
  /** The created record is deleted again if the group does not lead to the screen that completes it. */
  isDraft?: boolean;
  target?: string;
  transition?: Transition;
  params?: Record<string, Source>;
  datasourceId?: string;
  tableId?: string;
  bindingId?: Source;
  fields?: ActionField[];
  url?: Source;
  audience?: Source;
  title?: Source;
  body?: Source;
  screenId?: Source | { appId: string; screenId: string };
  [key: string]: unknown;
}

export interface ActionRecord {
  id: string;
  actionType: ActionType;
  options?: ActionOptions;
}

/** Actions that run one after another for one event. */
export interface ActionGroup {
  type?: 'action';
  id?: string;
  eventType?: 'tap';
  actions?: ActionRecord[];
}

export type ActionGroups = Record<string, ActionGroup>;

/** An attribute that points to a group of the same object. */
export interface ActionRef {
  type: 'actionRef';
  actionId: string;
}

/** A resolved value together with the input it was read from, if it was one. */
export interface SourceValue {
  inputId?: string | null;
  value: unknown;
}

/** The resolved values of one action, nested by the paths of its sources. */
export interface ActionValues {
  [key: string]: SourceValue | ActionValues | undefined;
}
