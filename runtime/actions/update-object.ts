import { isLink } from '../bindings/sources';
import { responseOf } from '../client/request-error';
import { watchSession } from '../client/sessions';
import { linkRecords, unlinkRecords, updateRecord } from '../client/writes';
import { actionTypes } from '../constants';
import type { ActionField, BindingSource, RecordPlace } from '../types';
import { mayPassLater } from '../values/errors';
import { isEmpty, isMap, type ValueMap } from '../values/maps';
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
  const { objectId: id, datasourceId = '', tableId = '' } = record;
  if (!isId(id)) return 'done';
  const place = { datasourceId, tableId, id };
  if (hasLinked && isEmpty(body)) {
    // The links stand without it, and what completes them has to follow.
    await updateRecord(context, place, body, { isQuiet: true }).catch(() => {});
  } else await writeFields(run, place, body);
  markInputsSent(run);
  return 'done';
};

async function writeFields(
  run: ActionRun<'updateObject'>,
  place: RecordPlace,
  body: ValueMap,
): Promise<void> {
  const { action, context } = run;
  const { isNowOrNever, isQuiet } = run.options;
  const store = context.getStore();
  const isPresent = watchSession(store, place.datasourceId);
  forgetLateSuccess(action.id);
  try {
    await updateRecord(context, place, body, { isNowOrNever, isQuiet });
  } catch (error) {
    if (isNowOrNever && mayPassLater(error)) {
      // Not in the name of whoever is signed in by then.
      const tell = () => isPresent() && run.sendMessages();
      onLateSuccess(action.id, store, place, body, tell);
    }
    // What waits for a connection has been sent, as far as people are concerned.
    const isQueued = !isNowOrNever && !responseOf(error);
    if (isQueued) markInputsSent(run);
    throw error;
  }
}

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
