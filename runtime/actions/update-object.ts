import { isLink } from '../bindings/sources';
import { createAssociation, deleteAssociation, updateObject } from '../client/records';
import { actionTypes } from '../constants';
import type { ActionField, BindingSource } from '../types';
import { isMap } from '../values/maps';
import { createRequestObject } from './request-body';
import { type ActionRun, fieldValues, type Handler, isId, readValue, skipped } from './run';

/** Links and unlinks first, then writes the other fields: that also renews the record's time. */
export const updateRecord: Handler = async (run) => {
  const { options, context, dispatch, state } = run;
  const body = createRequestObject(fieldValues(run));
  for (const field of options.fields ?? []) {
    const { fieldId, size, source } = field;
    if (size && isMap(body[fieldId])) body[fieldId].size = size;
    if (!isLink(source) || !source.options?.operation) continue;
    delete body[fieldId];
    await changeAssociation(run, field, source);
  }

  const record = getRecord(run);
  if (!record) return skipped;
  const { objectId, datasourceId = '', tableId = '' } = record;
  if (isId(objectId)) {
    await dispatch(
      updateObject(
        context.getBaseURL(),
        datasourceId,
        tableId,
        objectId,
        body,
        context.getDatasources()[datasourceId],
        context.getParams,
        state,
      ),
    );
  }
  return undefined;
};

/** The record to write is named by its id or by a binding. */
function getRecord({ options, values }: ActionRun) {
  if (isId(options.objectId)) return options;
  const binding = options.bindingId as BindingSource | undefined;
  return binding && { ...binding, objectId: readValue(values, 'bindingId') };
}

const changes: Record<string, typeof createAssociation | typeof deleteAssociation> = {
  [actionTypes.CREATE_ASSOCIATION]: createAssociation,
  [actionTypes.DELETE_ASSOCIATION]: deleteAssociation,
};

async function changeAssociation(
  run: ActionRun,
  { fieldId }: ActionField,
  { options = {}, datasourceId = '', tableId = '' }: BindingSource,
): Promise<void> {
  const change = changes[options.operation ?? ''];
  if (!change) return;
  const record = run.options.bindingId as BindingSource | undefined;
  await run.dispatch(
    change({
      baseURL: run.context.getBaseURL(),
      datasourceId,
      table1Id: record?.tableId ?? '',
      object1Id: readValue(run.values, 'bindingId') as string,
      table2Id: tableId,
      object2Id: readValue(fieldValues(run) ?? {}, fieldId) as string,
      fieldId,
    }),
  );
}
