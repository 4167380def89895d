import { getUserId } from '../store/auth';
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
import { expecting, isRecord, request, requestRecord, tryTwice } from './request';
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
        request(datasourceId, url, 'post', values).then(expecting(isRecord)),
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
  const userId = getUserId(services.getStore().getState(), datasourceId);
  const isUsers = datasource?.type !== 'api' && datasource?.auth.table === tableId;
  const isCurrentUser = isUsers && String(userId) === String(id);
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
  change: Omit<RecordWrite, 'updatedAt' | 'userId'>,
): Promise<void> {
  const store = services.getStore();
  const { dispatch } = store;
  const userId = getUserId(store.getState(), change.datasourceId);
  const meta = { ...change, updatedAt: new Date().toISOString(), userId };
  try {
    await dispatch({ type, payload: () => sendWrite(store, meta), meta });
  } finally {
    dispatch(resendPendingChanges());
  }
}

/** Two records, and the relation field of the first that links them. */
export interface Link {
  record: RecordPlace;
  fieldId: string;
  other: RecordPlace;
  /** Another link is half done without this one. */
  mustArrive?: boolean;
}

export const linkRecords = (services: WriteServices, link: Link): Promise<void> =>
  writeLink(services, link, true);

export const unlinkRecords = (services: WriteServices, link: Link): Promise<void> =>
  writeLink(services, link, false);

async function writeLink(
  services: WriteServices,
  { record, fieldId, other, mustArrive }: Link,
  isLinked: boolean,
): Promise<void> {
  const { datasourceId, tableId, id } = record;
  const store = services.getStore();
  const send = () => {
    const path = [fieldId, other.tableId, other.id];
    const url = getAddress(services, { ...record, fieldId: isLinked ? fieldId : path });
    const [method, body] = isLinked
      ? ['post', { tableId: other.tableId, id: other.id }]
      : ['delete'];
    return requestRecord(id && other.id, datasourceId, url, method, body);
  };
  const sendNow = () => tryTwice(send);
  const change = {
    link: [datasourceId, tableId, id, fieldId, other.tableId, other.id].join('/'),
    isLinked,
    mustArrive,
    isPresent: watchSession(store, datasourceId),
    send: () => asUser(store, datasourceId, () => inOrder(record, mustArrive ? send : sendNow)),
  };
  await store.dispatch({
    type: isLinked ? CREATE_ASSOCIATION : DELETE_ASSOCIATION,
    payload: () => changeLink(change),
  });
}
