import { createObject } from '../client/records';
import type { StoredRecord } from '../types';
import { createRequestObject } from './request-body';
import { type ActionRun, fieldValues, getInputIds, type Handler } from './run';

export const createRecord: Handler = async (run) => {
  const { options, values, inputIds, context, clearInputs } = run;
  clearInputs([...inputIds, ...getInputIds(values)]);
  const { id } = await executeCreate(run);
  context.createdObjects[`${options.datasourceId}.${options.tableId}`] = id;
  return undefined;
};

/** Creates a record of the options' table and resolves to it as the service has stored it. */
export async function executeCreate(
  run: Pick<ActionRun, 'dispatch' | 'options' | 'values' | 'context'>,
  tableId = run.options.tableId ?? '',
): Promise<StoredRecord> {
  const { dispatch, context, options } = run;
  const { datasourceId = '' } = options;
  const { value } = await dispatch(
    createObject(context.getBaseURL(), {
      datasourceId,
      tableId,
      object: createRequestObject(fieldValues(run)),
      datasource: context.getDatasources()[datasourceId],
      getParams: context.getParams,
      state: context.getStore().getState(),
    }),
  );
  return value.data;
}
