import type { ActionType } from '../constants';
import { markSent } from '../store/form-inputs';
import type {
  ActionContext,
  ActionRecord,
  ActionValues,
  Dispatch,
  OptionsOf,
  RecordPlace,
  RootState,
  Route,
  SourceValue,
} from '../types';
import { isMap } from '../values/maps';

/** What the handler of an action type gets to work with. */
export interface ActionRun<Type extends ActionType = ActionType> {
  action: ActionRecord<Type>;
  options: OptionsOf<Type>;
  /** The values that the options point to, as of the moment at which the action began. */
  values: ActionValues;
  /** Keys of the inputs that people type into and that the values were read from. */
  inputIds: string[];
  context: ActionContext & CreatedRecords;
  dispatch: Dispatch;
  state: RootState;
  /** Sends the messages that follow in the group: its write has been done after all. */
  sendMessages(): void;
  /** Created for the next screen to complete them. */
  drafts: RecordPlace[];
  /** Opens a screen, or goes back. False if people have left the screen of the group by themselves. */
  leadTo(route: Route): boolean;
  /** Has the inputs that the action has read emptied once the whole group has run to its end. */
  clearInputs(): void;
}

interface CreatedRecords {
  /** "datasource id.table id" to the record created last in that table. */
  createdObjects: Record<string, string | number>;
  customActionOutputs: Record<string, unknown>;
}

/**
 * How an action ended. A skipped one leaves no trace; "stop" ends the group without a failure, so that
 * its inputs are emptied all the same. A handler that throws ends the group and keeps them.
 */
export type Outcome = 'done' | 'skipped' | 'stop';

export type Handler<Type extends ActionType> = (run: ActionRun<Type>) => Promise<Outcome>;

/** A leaf of the values, as opposed to a group of further ones. */
export const isSourceValue = (entry: unknown): entry is SourceValue =>
  isMap(entry) && Object.hasOwn(entry, 'value');

export const readValue = (values: ActionValues, path: string): unknown =>
  (values[path] as SourceValue | undefined)?.value;

/** Each name of a group of values with its value. */
export function plainValues(values: ActionValues | undefined): Record<string, unknown> {
  const names = Object.keys(values ?? {}).filter(Boolean);
  return Object.fromEntries(names.map((name) => [name, readValue(values as ActionValues, name)]));
}

export const fieldValues = ({ values }: Pick<ActionRun, 'values'>): ActionValues | undefined =>
  values.fields as ActionValues | undefined;

/** All inputs that an action has read, picked dates and the fields of a form among them. */
export const getReadInputs = ({
  inputIds,
  values,
}: Pick<ActionRun, 'inputIds' | 'values'>): string[] => [...inputIds, ...getInputsIn(values)];

const getInputsIn = (values: ActionValues): string[] =>
  Object.values(values).flatMap((entry = {}) =>
    isSourceValue(entry) ? (entry.inputId ?? []) : getInputsIn(entry),
  );

/** What an action has read of the inputs is what they go on from: only another entry is still to be sent. */
export function markInputsSent(run: ActionRun): void {
  const { state, context, dispatch } = run;
  const inputIds = getReadInputs(run);
  if (inputIds.length > 0) dispatch(markSent(context.getOpening(), inputIds, state));
}

export const isId = (id: unknown): id is string | number =>
  (typeof id === 'string' && id !== '') || typeof id === 'number';
