import { getCopiedSources, getReadSources } from '../bindings/action-sources';
import { getSingleActionDependencies } from '../bindings/action-values';
import { evaluateCondition } from '../bindings/conditions';
import { getInputs } from '../bindings/inputs';
import { getComparedType } from '../bindings/sources';
import { actionTypes, DEBOUNCE_TIME } from '../constants';
import { triggerToast, WRITE_FAILED } from '../store/toasts';
import type { ActionContext, ActionRecord, ActionValues, SourceValue } from '../types';
import type { ActionRun } from './run';

/** The values of an action, and the state that they were read from. */
export type ReadValues = Pick<ActionRun, 'values' | 'inputIds' | 'state'>;

/**
 * Waits for all that an action reads, then reads it.
 *
 * @param prepared what need not be read any more
 */
export async function readValues(
  action: ActionRecord,
  context: ActionContext,
  prepared?: ReadValues,
): Promise<ReadValues> {
  await awaitRecords(action, context);
  // What was typed last reaches the store only after a moment, and so does what has arrived for a field.
  const readsInputs = getInputs(action, context).length > 0;
  await wait(readsInputs ? DEBOUNCE_TIME : 0);
  if (readsInputs && !context.isOpen(context.getOpening())) {
    throw new Error('The screen was closed before its inputs were read');
  }
  if (prepared) return prepared;
  const state = context.getStore().getState();
  const [values, inputIds] = getSingleActionDependencies(action, { ...context, state });
  return { values, inputIds, state };
}

async function awaitRecords(action: ActionRecord, context: ActionContext): Promise<void> {
  if (context.screen) {
    // Nobody has asked for the actions of a visit, nor could tap again: they wait for all that they read.
    await context.awaitRecords(getReadSources(action), Number.POSITIVE_INFINITY);
    return;
  }
  const copied = getCopiedSources(action);
  if (copied.length === 0 || (await context.awaitRecords(copied))) return;
  const isQuiet = action.actionType === actionTypes.UPDATE_OBJECT && action.options?.isQuiet;
  if (!isQuiet) context.getStore().dispatch(triggerToast(WRITE_FAILED));
  throw new Error('What is to be written could not be fetched');
}

/** Whether an action may run, given the values of its condition. */
export function meetsCondition({ options }: ActionRecord, values: ActionValues): boolean {
  const { conditional } = options ?? {};
  if (!conditional) return true;
  const { conditional: value, conditionalComparison, conditionalComparison2 } = values;
  const comparison = (values.comparatorOptions ?? {}) as Record<string, SourceValue>;
  return evaluateCondition(
    (value as SourceValue | undefined)?.value,
    conditional.comparator,
    getComparedType(conditional.source),
    (conditionalComparison as SourceValue | undefined)?.value,
    (conditionalComparison2 as SourceValue | undefined)?.value,
    Object.fromEntries(Object.entries(comparison).map(([name, option]) => [name, option?.value])),
  );
}

const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
  });
