import { platformName } from '../../platform/platform-name';
import { PAGE_SIZE, sourceTypes } from '../constants';
import type {
  DataState,
  Failure,
  FetchOptions,
  PendingChange,
  PlainAction,
  RecordTables,
  RecordWrite,
  RequestEvent,
  RootState,
  RouteParams,
  StoredCollection,
  StoredRecord,
} from '../types';
import { isEqual } from '../values/equal';
import { mayPassLater } from '../values/errors';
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

/** What the service has answered for a binding's list; absent until it has. */
export const getStoredCollection = (
  state: RootState,
  bindingId: string,
  routeParams?: RouteParams,
): StoredCollection | undefined => findCollection(state, bindingId, routeParams);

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

/** Vocabulary that nothing here uses: keep it, but build nothing for it. */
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

const getObject = (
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
  const event = action as unknown as RequestEvent;
  switch (event.type) {
    case 'FETCH_COLLECTION_FULFILLED':
      return storeCollection(state, event.payload.data, event.meta);
    case 'FETCH_COLLECTION_REJECTED':
      return mayPassLater(event.payload) ? state : refuseCollection(state, event.meta);
    case 'FETCH_OBJECT_FULFILLED':
    case 'CREATE_OBJECT_FULFILLED':
      return storeRecord(state, event.payload.data, event.meta);
    case 'UPDATE_OBJECT_PENDING':
    case 'DELETE_OBJECT_PENDING':
      return beginWrite(state, event.meta);
    case 'UPDATE_OBJECT_FULFILLED':
    case 'DELETE_OBJECT_FULFILLED':
      return confirmWrites(state, [event.meta], event.payload.data);
    case 'UPDATE_OBJECT_REJECTED':
    case 'DELETE_OBJECT_REJECTED':
      return rejectWrite(state, event.meta, event.payload);
    case 'RESEND_CHANGES_FULFILLED':
      return confirmWrites(state, event.meta, event.payload.data);
    case 'RESEND_CHANGES_REJECTED':
      return mayPassLater(event.payload) ? state : dropWrites(state, event.meta);
    case 'CREATE_OBJECT_REJECTED':
      console.error('ERROR', event.payload, event.meta.tableId);
      return state;
    case 'CREATE_ASSOCIATION_FULFILLED':
      console.log('---------------> CREATED ASSOCIATION');
      return state;
    case 'CREATE_ASSOCIATION_REJECTED':
      console.log('---------------> FAILED TO CREATE ASSOCIATION');
      return state;
    case 'DELETE_ASSOCIATION_FULFILLED':
      console.log('---------------> DELETED ASSOCIATION');
      return state;
    case 'DELETE_ASSOCIATION_REJECTED':
      console.log('---------------> FAILED TO DELETE ASSOCIATION');
      return state;
    default:
      return isFarewell(action) ? initialState : state;
  }
}

function rejectWrite(state: DataState, write: RecordWrite, failure: Failure): DataState {
  const { response } = failure;
  if (response) console.error('FAILED WITH RESPONSE:', response);
  // The first try may have been done, even if the service is too busy for the second one.
  if (write.isNowOrNever && mayPassLater(failure)) return queueWrite(state, write);
  // Nobody's account may disappear after they were told that deleting it did not work.
  if (response || write.isCurrentUser) return dropWrites(state, [write]);
  if (write.object) console.log('QUEUEING UPDATE...', describe(write));
  return queueWrite(state, write);
}

/** What of a write may stand in a log. */
const describe = ({ tableId, objectId }: Partial<RecordWrite> = {}) => ({ tableId, objectId });

type RecordOrigin = Pick<FetchOptions, 'datasourceId' | 'tableId' | 'collectionId' | 'datasource'>;

function storeRecord(state: DataState, record: unknown, options: RecordOrigin): DataState {
  if (!isMap(record)) return state;
  return reviseSaved(state, (saved) => indexRecords(saved, [record], getOrigin(options)));
}

const getOrigin = ({ datasourceId, tableId, collectionId, datasource }: RecordOrigin) => ({
  datasourceId,
  tableId: tableId || collectionId || '',
  datasource,
});

/** Files the rows and puts them into the list from its offset on; without rows the list ends there. */
function storeCollection(state: DataState, body: unknown, options: FetchOptions): DataState {
  const { datasource, collectionId, endpointId, offset = 0, conditions, paginate } = options;
  const { collectionPath } = getEndpoint(datasource, collectionId, endpointId) ?? {};
  const found = collectionPath && isMap(body) ? body[collectionPath] : body;
  const rows = (Array.isArray(found) ? found : [found]).filter(isMap);

  const origin = getOrigin(options);
  const { tableId } = origin;
  const keys = rows.map((row) => getRecordKey(row, tableId, datasource));
  const isFull = paginate && keys.length === options.limit;
  const listed = changeCollections(state, options, (before) => {
    if (hasMoved(options, before?.ids[offset], keys[0])) return before;
    // Somebody has added records before them: rows of an earlier page have moved on to this one.
    const earlier = before?.ids.slice(0, offset).filter((id) => !keys.includes(id)) ?? [];
    const isSameList = before && before.conditions === conditions;
    const rest = isFull && isSameList ? getRest(before, keys) : [];
    const ids = [...earlier, ...keys, ...rest];
    // Rows have gone, or the service answers no more at once: the next page tells.
    const mayBeCut =
      paginate && isSameList && ids.length >= PAGE_SIZE && ids.length < before.ids.length;
    const mayGoOn = isFull || mayBeCut;
    return { tableId, ids, isAggregate: areAggregates(ids), conditions, mayGoOn };
  });
  const stored = reviseSaved(listed, (saved) => indexRecords(saved, rows, origin));
  logStateDebug(state, stored);
  return stored;
}

/** Whether others have come or gone, here or at the service, before the row that a page has to begin with. */
const hasMoved = ({ firstId }: FetchOptions, ...found: (string | number | undefined)[]): boolean =>
  firstId !== undefined && found.some((id) => id !== firstId);

/**
 * The known rows after the last one of an answer that is only the beginning of a list: others have come before
 * them, and somebody may be reading there.
 */
function getRest({ ids }: StoredCollection, keys: (string | number)[]): (string | number)[] {
  const last = ids.indexOf(keys[keys.length - 1]);
  return last < 0 ? [] : ids.slice(last + 1).filter((id) => !keys.includes(id));
}

/** A list that nobody may see has nothing to show; what is on show already stays. */
const refuseCollection = (state: DataState, options: FetchOptions): DataState =>
  changeCollections(state, options, (before) =>
    before && before.conditions === options.conditions
      ? { ...before, mayGoOn: false }
      : {
          tableId: getOrigin(options).tableId,
          ids: [],
          isAggregate: false,
          conditions: options.conditions,
          isRefused: true,
        },
  );

function changeCollections(
  state: DataState,
  { bindingId, routeParams }: FetchOptions,
  change: (before?: StoredCollection) => StoredCollection | undefined,
): DataState {
  const routeKey = hashObject(routeParams);
  let { collections } = state;
  for (const id of [bindingId ?? []].flat()) {
    const before = collections[id]?.[routeKey];
    const collection = change(before);
    if (!collection || isEqual(before, collection)) continue;
    collections = { ...collections, [id]: { ...collections[id], [routeKey]: collection } };
  }
  return collections === state.collections ? state : { ...state, collections };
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
