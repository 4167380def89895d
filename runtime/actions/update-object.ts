import { isLink } from '../bindings/sources';
import { createAssociation, deleteAssociation, updateObject } from '../client/records';
import { actionTypes } from '../constants';
import type { ActionField, ActionOptions, BindingSource } from '../types';
import { isMap, type ValueMap } from '../values/maps';
import { createRequestObject } from './request-body';
import { type ActionRun, fieldValues, type Handler, readValue, skipped } from './run';

/** Links and unlinks first, then writes the other fields: that also renews the record's time. */
export const updateRecord: Handler = async (run) => {
  const { options, values, context, dispatch, state } = run;
  const body = createRequestObject(fieldValues(run));
  for (const field of options.fields ?? []) {
    if (field.size && isMap(body[field.fieldId])) body[field.fieldId].size = field.size;
    if (operationOf(field)) {
      delete body[field.fieldId];
      await changeAssociation(run, field);
    }
  }

  const target = targetOf(options, () => readValue(values, 'bindingId'));
  if (!target) return skipped;
  const { objectId, datasourceId, tableId } = target;
  if (isId(objectId)) {
    await dispatch(
      updateObject(
        context.getBaseURL(),
        datasourceId,
        tableId,
        objectId,
        body as ValueMap,
        context.getDatasources()[datasourceId],
        context.getParams,
        state,
      ),
    );
  }
  return undefined;
};

/** The record to write, named by its id or by a binding; nothing when it is not named at all. */
function targetOf(
  { objectId, datasourceId = '', tableId = '', bindingId }: ActionOptions,
  getBoundId: () => unknown,
): { objectId: unknown; datasourceId: string; tableId: string } | undefined {
  if (isId(objectId)) return { objectId, datasourceId, tableId };
  if (!bindingId) return undefined;
  const record = bindingId as BindingSource;
  return {
    objectId: getBoundId(),
    datasourceId: record.datasourceId ?? '',
    tableId: record.tableId ?? '',
  };
}

export const isId = (id: unknown): id is string | number =>
  (typeof id === 'string' && id !== '') || typeof id === 'number';

const operationOf = ({ source }: ActionField): string | undefined =>
  isLink(source) ? source.options?.operation : undefined;

async function changeAssociation(run: ActionRun, field: ActionField): Promise<void> {
  const { options, values, context, dispatch } = run;
  const operation = operationOf(field);
  const change =
    operation === actionTypes.CREATE_ASSOCIATION
      ? createAssociation
      : operation === actionTypes.DELETE_ASSOCIATION
        ? deleteAssociation
        : undefined;
  if (!change) return;
  const source = field.source as BindingSource;
  await dispatch(
    change({
      baseURL: context.getBaseURL(),
      datasourceId: source.datasourceId ?? '',
      table1Id: (options.bindingId as BindingSource | undefined)?.tableId ?? '',
      object1Id: readValue(values, 'bindingId') as string,
      table2Id: source.tableId ?? '',
      object2Id: readValue(fieldValues(run) ?? {}, field.fieldId) as string,
      fieldId: field.fieldId,
    }),
  );
}
