import { isLink } from '../bindings/sources';
import { responseOf } from '../client/request-error';
import { watchSession } from '../client/sessions';
import { linkRecords, unlinkRecords, updateRecord } from '../client/writes';
import { actionTypes } from '../constants';
import type { ActionField, BindingSource } from '../types';
import { isEmpty, isMap } from '../values/maps';
import { forgetLateSuccess, onLateSuccess } from './late-success';
import { createRequestObject } from './request-body';
import { type ActionRun, fieldValues, type Handler, isId, markInputsSent, readValue } from './run';

/** Links and unlinks first, then writes the other fields: that also renews the record's time. */
export const updateObject: Handler<'updateObject'> = async (run) => {
  const { options, context } = run;
  const body = createRequestObject(fieldValues(run));
  let hasLinked = false;
  for (const field of options.fields ?? []) {
    const { fieldId, size, source } = field;
    if (size && isMap(body[fieldId])) body[fieldId].size = size;
    if (!isLink(source) || !source.options?.operation) continue;
    delete body[fieldId];
    await changeAssociation(run, field, source);
    hasLinked = true;
  }

  const record = getRecord(run);
  if (!record) return 'skipped';
  const { objectId, datasourceId = '', tableId = '' } = record;
  if (isId(objectId)) {
    const { isNowOrNever, isQuiet } = options;
    // The links stand without it, and what completes them has to follow.
    const isMereRenewal = hasLinked && isEmpty(body);
    const place = { datasourceId, tableId, id: objectId };
    const store = context.getStore();
    const isPresent = watchSession(store, datasourceId);
    forgetLateSuccess(run.action.id);
    try {
      await updateRecord(context, place, body, { isNowOrNever, isQuiet: isQuiet || isMereRenewal });
    } catch (error) {
      if (isMereRenewal) return 'done';
      if (responseOf(error)) throw error;
      if (isNowOrNever) {
        // Not in the name of whoever is signed in by then.
        const tell = () => isPresent() && run.sendMessages();
        onLateSuccess(run.action.id, store, place, body, tell);
      } else markInputsSent(run);
      throw error;
    }
    markInputsSent(run);
  }
  return 'done';
};

/** The record to write is named by its id or by a binding. */
function getRecord({ options, values }: ActionRun<'updateObject'>) {
  if (isId(options.objectId)) return options;
  const binding = options.bindingId as BindingSource | undefined;
  return binding && { ...binding, objectId: readValue(values, 'bindingId') };
}

const changes: Record<string, typeof linkRecords> = {
  [actionTypes.CREATE_ASSOCIATION]: linkRecords,
  [actionTypes.DELETE_ASSOCIATION]: unlinkRecords,
};

async function changeAssociation(
  run: ActionRun<'updateObject'>,
  { fieldId }: ActionField,
  { options = {}, datasourceId = '', tableId = '' }: BindingSource,
): Promise<void> {
  const change = changes[options.operation ?? ''];
  if (!change) return;
  const record = run.options.bindingId as BindingSource | undefined;
  const id = readValue(run.values, 'bindingId') as string;
  const otherId = readValue(fieldValues(run) ?? {}, fieldId) as string;
  await change(run.context, {
    record: { datasourceId, tableId: record?.tableId ?? '', id },
    fieldId,
    other: { datasourceId, tableId, id: otherId },
    mustArrive: run.options.mustArrive,
  });
}
