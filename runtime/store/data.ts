import { platformName } from '../../platform/platform-name';
import { sourceTypes } from '../constants';
import type {
  DataState,
  FetchOptions,
  PendingChange,
  PlainAction,
  RecordTables,
  RecordWrite,
  RootState,
  RouteParams,
  StoredCollection,
  StoredRecord,
} from '../types';
import { isEqual } from '../values/equal';
import { isMap } from '../values/maps';
import { getEndpoint } from './api-collections';
import { isFarewell } from './auth';
import { getRecordKey, indexRecords } from './indexing';
import { beginWrite, confirmWrites, dropWrites, queueWrite, reviseSaved } from './pending-changes';
import { asWhole } from './reads';

export const FETCH_COLLECTION = 'FETCH_COLLECTION';
export const FETCH_OBJECT = 'FETCH_OBJECT';
export const CREATE_OBJECT = 'CREATE_OBJECT';
export const UPDATE_OBJECT = 'UPDATE_OBJECT';
export const DELETE_OBJECT = 'DELETE_OBJECT';
export const CREATE_ASSOCIATION = 'CREATE_ASSOCIATION';
export const DELETE_ASSOCIATION = 'DELETE_ASSOCIATION';
/** Sends writes to one record again that got no answer; its meta lists them. */
export const RESEND_CHANGES = 'RESEND_CHANGES';

const initialState: DataState = { collections: {}, pagination: {}, tables: {}, errors: {} };

/** Aggregates that the service may answer with rows of its own instead of records. */
export const serverSideAggregates = new Set<string>([
  sourceTypes.COUNT,
  sourceTypes.MIN,
  sourceTypes.MAX,
  sourceTypes.MIN_MAX,
  sourceTypes.SUM,
  sourceTypes.AVERAGE,
]);

/** The records of a binding's list; null until the service has answered once. */
export function getCollection(
  state: RootState,
  bindingId: string,
  routeParams?: RouteParams,
): StoredRecord[] | null {
  const collection = findCollection(state, bindingId, routeParams);
  return collection ? getRecords(state.data.tables, collection) : null;
}

export const getIsCollectionAggregate = (
  state: RootState,
  bindingId: string,
  routeParams?: RouteParams,
): boolean => findCollection(state, bindingId, routeParams)?.isAggregate ?? false;

export const getNextPageOffset = (
  state: RootState,
  bindingId: string,
  routeParams?: RouteParams,
): number => findCollection(state, bindingId, routeParams)?.ids.length ?? 0;

type Table = RecordTables[string];

export const getTableData = (state: RootState, tableId: string): Table | undefined =>
  asWhole(state.data.tables[tableId]);

export const getItem = <Result>(
  state: RootState,
  tableId: string,
  select: (table: Table | undefined) => Result,
): Result => select(getTableData(state, tableId));

export const getObject = (
  data: DataState,
  tableId: string,
  key: string | number,
): StoredRecord | undefined => data.tables[tableId]?.[key];

export const getItemById = (
  state: RootState,
  tableId: string,
  key: string | number,
): StoredRecord | undefined => getObject(state.data, tableId, key);

/** Writes that the service has not answered, oldest first. */
export const getPendingChanges = (state: RootState): PendingChange[] =>
  state.data.pendingChanges ?? [];

/** Whether this device has deleted the record, or is about to. */
export const isDeleted = ({ data }: RootState, tableId: string, key: string | number): boolean =>
  [
    ...(data.deleted?.[tableId] ?? []),
    ...(data.pendingChanges ?? [])
      .filter(({ write, values }) => !values && write.tableId === tableId)
      .map(({ write }) => write.objectId),
  ].some((deleted) => String(deleted) === String(key));

export function data(state: DataState = initialState, action: PlainAction): DataState {
  const { type, payload } = action as { type: string; payload?: { data?: unknown } };
  const { meta } = action;
  switch (type) {
    case `${FETCH_COLLECTION}_FULFILLED`:
    case `${FETCH_COLLECTION}_REJECTED`:
      return storeCollection(state, payload?.data, meta as FetchOptions);
    case `${FETCH_OBJECT}_FULFILLED`:
    case `${CREATE_OBJECT}_FULFILLED`:
      return storeRecord(state, payload?.data, meta as FetchOptions);
    case `${UPDATE_OBJECT}_PENDING`:
    case `${DELETE_OBJECT}_PENDING`:
      return beginWrite(state, meta as RecordWrite);
    case `${UPDATE_OBJECT}_FULFILLED`:
    case `${DELETE_OBJECT}_FULFILLED`:
      return confirmWrites(state, [meta as RecordWrite], payload?.data);
    case `${UPDATE_OBJECT}_REJECTED`:
    case `${DELETE_OBJECT}_REJECTED`:
      return rejectWrite(state, meta as RecordWrite, payload as Failure);
    case `${RESEND_CHANGES}_FULFILLED`:
      return confirmWrites(state, meta as RecordWrite[], payload?.data);
    case `${RESEND_CHANGES}_REJECTED`:
      return (payload as Failure).response ? dropWrites(state, meta as RecordWrite[]) : state;
    case `${CREATE_OBJECT}_REJECTED`:
      console.error('ERROR', payload, describe(meta as RecordWrite));
      return state;
    case `${CREATE_ASSOCIATION}_FULFILLED`:
      console.log('---------------> CREATED ASSOCIATION');
      return state;
    case `${CREATE_ASSOCIATION}_REJECTED`:
      console.log('---------------> FAILED TO CREATE ASSOCIATION');
      return state;
    case `${DELETE_ASSOCIATION}_FULFILLED`:
      console.log('---------------> DELETED ASSOCIATION');
      return state;
    case `${DELETE_ASSOCIATION}_REJECTED`:
      console.log('---------------> FAILED TO DELETE ASSOCIATION');
      return state;
    default:
      return isFarewell(action) ? initialState : state;
  }
}

/** Why a request failed. Without a response the service may or may not have received it. */
interface Failure {
  response?: unknown;
}

function rejectWrite(state: DataState, write: RecordWrite, { response }: Failure): DataState {
  if (response) {
    console.error('FAILED WITH RESPONSE:', response);
    return dropWrites(state, [write]);
  }
  // Nobody's account may disappear after they were told that deleting it did not work.
  if (write.isCurrentUser) return dropWrites(state, [write]);
  if (write.object) console.log('QUEUEING UPDATE...', describe(write));
  return queueWrite(state, write);
}

/** What of a write may stand in a log. */
const describe = ({ tableId, objectId }: Partial<RecordWrite> = {}) => ({ tableId, objectId });

function storeRecord(state: DataState, record: unknown, options: FetchOptions): DataState {
  if (!isMap(record)) return state;
  return reviseSaved(state, (saved) => indexRecords(saved, [record], getOrigin(options)));
}

const getOrigin = ({ datasourceId, tableId, collectionId, datasource }: FetchOptions) => ({
  datasourceId,
  tableId: tableId || collectionId || '',
  datasource,
});

/** Files the rows and puts them into the list from its offset on; without rows the list ends there. */
function storeCollection(state: DataState, body: unknown, options: FetchOptions): DataState {
  const { datasource, collectionId, endpointId, bindingId, routeParams, offset = 0 } = options;
  const { collectionPath } = getEndpoint(datasource, collectionId, endpointId) ?? {};
  const found = collectionPath && isMap(body) ? body[collectionPath] : body;
  const rows = (Array.isArray(found) ? found : [found]).filter(isMap);

  const origin = getOrigin(options);
  const keys = rows.map((row) => getRecordKey(row, origin.tableId, datasource));
  const routeKey = hashObject(routeParams);
  let { collections } = state;
  for (const id of [bindingId ?? []].flat()) {
    const before = collections[id]?.[routeKey];
    const ids = [...(before?.ids.slice(0, offset) ?? []), ...keys];
    const collection = { tableId: origin.tableId, ids, isAggregate: areAggregates(ids) };
    if (isEqual(before, collection)) continue;
    collections = { ...collections, [id]: { ...collections[id], [routeKey]: collection } };
  }

  const stored = reviseSaved(state, (saved) => indexRecords(saved, rows, origin));
  logStateDebug(state, stored);
  return collections === state.collections ? stored : { ...stored, collections };
}

/** Rows of the service's own have ids such as "avg_" and the binding id. */
const areAggregates = (ids: (string | number)[]): boolean =>
  ids.length > 0 &&
  ids.every((id) => typeof id === 'string' && serverSideAggregates.has(id.split('_')[0]));

const findCollection = (state: RootState, bindingId: string, routeParams?: RouteParams) =>
  state.data.collections[bindingId]?.[hashObject(routeParams)];

/** Tells the lists of a binding apart: the same text for the same parameters, in whatever order. */
export const hashObject = (parameters: RouteParams = {}): string =>
  JSON.stringify(parameters, (_, value) =>
    isMap(value) ? Object.fromEntries(Object.entries(value).sort(byKey)) : value,
  );

const byKey = ([a]: [string, unknown], [b]: [string, unknown]): number => (a < b ? -1 : 1);

const lastLists = new WeakMap<StoredCollection, { table?: Table; records: StoredRecord[] }>();

/** The same list as before while it holds the same records, so that nothing is drawn for nothing. */
function getRecords(tables: RecordTables, collection: StoredCollection): StoredRecord[] {
  const table = asWhole(tables[collection.tableId]);
  const last = lastLists.get(collection);
  if (last && last.table === table) return last.records;

  const found = collection.ids.map((id) => table?.[id]).filter((record) => record !== undefined);
  const isSame =
    found.length === last?.records.length && found.every((record, i) => record === last.records[i]);
  const records = isSame ? last.records : found;
  lastLists.set(collection, { table, records });
  return records;
}

/** In a browser whose storage holds "debugStorage": how many records each list fetch brought. */
function logStateDebug(before: DataState, after: DataState): void {
  try {
    if (platformName() !== 'web' || !localStorage.getItem('debugStorage')) return;
    const count = (state: DataState, tableId: string) =>
      Object.keys(state.tables[tableId] ?? {}).length;
    console.table(
      Object.keys(after.tables).map((tableId) => ({
        tableId,
        beforeUpdateRows: count(before, tableId),
        afterUpdateRows: count(after, tableId),
        diff: count(after, tableId) - count(before, tableId),
      })),
    );
  } catch {
    // An aid for developers must not get in the way of the app.
  }
}
