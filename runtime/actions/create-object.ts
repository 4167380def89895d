import { createRecord } from '../client/writes';
import type { StoredRecord } from '../types';
import { createKeyOf } from './create-keys';
import { createRequestObject } from './request-body';
import { type ActionRun, fieldValues, type Handler, markInputsSent } from './run';

export const createObject: Handler<'createObject'> = async (run) => {
  const { options, context, drafts, clearInputs } = run;
  clearInputs();
  const { id } = await executeCreate(run);
  // The rest of the group takes its time, and the app may end before the inputs are cleared.
  markInputsSent(run);
  const { datasourceId = '', tableId = '', isDraft } = options;
  context.createdObjects[`${datasourceId}.${tableId}`] = id;
  if (isDraft) drafts.push({ datasourceId, tableId, id });
  return 'done';
};

/** Creates a record of the options' table and resolves to it as the service has stored it. */
export function executeCreate(
  run: Pick<ActionRun<'createObject' | 'signup'>, 'action' | 'options' | 'values' | 'context'>,
  tableId = run.options.tableId ?? '',
): Promise<StoredRecord> {
  const { action, context, options } = run;
  const place = { datasourceId: options.datasourceId ?? '', tableId };
  const body = createRequestObject(fieldValues(run));
  return createRecord(context, place, body, createKeyOf(context, action.id, true));
}
