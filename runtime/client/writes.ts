import { getAuthToken, getPayload } from '../store/auth';
import {
  CREATE_ASSOCIATION,
  CREATE_OBJECT,
  DELETE_ASSOCIATION,
  DELETE_OBJECT,
  UPDATE_OBJECT,
} from '../store/data';
import type {
  FetchOptions,
  RecordPlace,
  RecordWrite,
  Services,
  StoredRecord,
  TablePlace,
} from '../types';
import { changeLink } from './link-changes';
import { resendPendingChanges, sendWrite } from './pending-changes';
import { expecting, isRecords, request, requestRecord } from './request';
import { responseOf } from './request-error';
import { asUser, watchSession } from './sessions';
import { buildURL } from './urls';
import { inOrder } from './write-order';

/** What a write takes of the services around an object. */
export type WriteServices = Pick<
  Services,
  'getStore' | 'getBaseURL' | 'getDatasources' | 'getParams' | 'getOpening'
>;

type Values = Record<string, unknown>;

const getAddress = (
  { getStore, getBaseURL, getDatasources, getParams, getOpening }: WriteServices,
  options: TablePlace & Partial<FetchOptions>,
): string =>
  buildURL(getBaseURL(), {
    ...options,
    datasource: getDatasources()[options.datasourceId],
    getParams,
    getOpening,
    state: getStore().getState(),
  });

/**
 * Resolves to the new record as the service has stored it.
 *
 * @param createKey the same one for each try of one create: a service that knows it makes one record of
 *   them, whichever answer was lost
 */
export async function createRecord(
  services: WriteServices,
  place: TablePlace,
  values: Values,
  createKey?: string,
): Promise<StoredRecord> {
  const { datasourceId, tableId } = place;
  const url = getAddress(services, { ...place, createKey });
  const { value } = await services.getStore().dispatch({
    type: CREATE_OBJECT,
    payload: () =>
      asUser(services.getStore(), datasourceId, () =>
        request(datasourceId, url, 'post', values).then(expecting(isRecords)),
      ),
    meta: { datasourceId, tableId },
  });
  return value.data;
}

/** Has the service say whether it would take the values; a place without an id is that of a new record. */
export async function checkRecord(
  services: WriteServices,
  { id, ...place }: TablePlace & { id?: string | number },
  values: Values,
  createKey?: string,
): Promise<void> {
  const url = getAddress(services, { ...place, id, validateMode: true, createKey });
  await asUser(services.getStore(), place.datasourceId, () =>
    request(place.datasourceId, url, id ? 'put' : 'post', values),
  );
}

export const updateRecord = (
  services: WriteServices,
  place: RecordPlace,
  object: Values,
  manner: Pick<RecordWrite, 'isNowOrNever' | 'isQuiet'> = {},
): Promise<void> =>
  write(services, UPDATE_OBJECT, { ...describe(services, place), object, ...manner });

export function deleteRecord(services: WriteServices, place: RecordPlace): Promise<void> {
  const { datasourceId, tableId, id } = place;
  const datasource = services.getDatasources()[datasourceId];
  const user = getPayload(getAuthToken(services.getStore().getState(), datasourceId));
  const isUsers = datasource?.type !== 'api' && datasource?.auth.table === tableId;
  const isCurrentUser = isUsers && String(user?.userId) === String(id);
  return write(services, DELETE_OBJECT, { ...describe(services, place), isCurrentUser });
}

const describe = (services: WriteServices, place: RecordPlace) => ({
  url: getAddress(services, place),
  datasourceId: place.datasourceId,
  tableId: place.tableId,
  objectId: place.id,
});

/** Shows the write at once, and sends it again later when it got no answer. */
async function write(
  services: WriteServices,
  type: string,
  change: Omit<RecordWrite, 'updatedAt'>,
): Promise<void> {
  const store = services.getStore();
  const { dispatch } = store;
  const meta = { ...change, updatedAt: new Date().toISOString() };
  const send = () => sendWrite(store, meta);
  try {
    await dispatch({ type, payload: meta.isNowOrNever ? () => tryTwice(send) : send, meta });
  } finally {
    dispatch(resendPendingChanges());
  }
}

/** For what cannot wait: only the answer may have been lost. */
const tryTwice = <Result>(send: () => Promise<Result>): Promise<Result> =>
  send().catch((error) => (responseOf(error) ? Promise.reject(error) : send()));

/** Two records, and the relation field of the first that links them. */
export interface Link {
  record: RecordPlace;
  fieldId: string;
  other: RecordPlace;
  /** Another link is half done without this one. */
  mustArrive?: boolean;
}

export const linkRecords = (services: WriteServices, link: Link): Promise<void> => {
  const { fieldId, other } = link;
  const body = { tableId: other.tableId, id: other.id };
  return writeLink(services, CREATE_ASSOCIATION, link, 'post', fieldId, body);
};

export const unlinkRecords = (services: WriteServices, link: Link): Promise<void> => {
  const { fieldId, other } = link;
  return writeLink(services, DELETE_ASSOCIATION, link, 'delete', [
    fieldId,
    other.tableId,
    other.id,
  ]);
};

async function writeLink(
  services: WriteServices,
  type: string,
  { record, fieldId, other, mustArrive }: Link,
  method: string,
  path: FetchOptions['fieldId'],
  body?: Values,
): Promise<void> {
  const { datasourceId } = record;
  const store = services.getStore();
  const send = () =>
    asUser(store, datasourceId, () =>
      inOrder(record, () => {
        const url = getAddress(services, { ...record, fieldId: path });
        return requestRecord(record.id && other.id, datasourceId, url, method, body);
      }),
    );
  const { tableId, id } = record;
  const name = [datasourceId, tableId, id, fieldId, other.tableId, other.id].join('/');
  const manner = { mustArrive, isPresent: watchSession(store, datasourceId) };
  await store.dispatch({
    type,
    payload: () => changeLink(name, method, mustArrive ? send : () => tryTwice(send), manner),
  });
}
