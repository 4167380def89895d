import type {
  DataState,
  PendingChange,
  RecordTables,
  RecordWrite,
  RootState,
  StoredRecord,
} from '../types';
import { isEqual } from '../values/equal';
import { deepMerge, filterObject, isEmpty, isMap, type ValueMap } from '../values/maps';
import { indexRecords } from './indexing';

/**
 * A write shows at once. Until the service has answered, it lies over the records as the service sent
 * them: what is fetched meanwhile changes the records below, a refusal takes the write away again, and
 * a write that got no answer stays in view until it has been sent once more. What is done now or never
 * shows when it is done: nobody may act on an opening that fails a moment later.
 */
function layOver(state: DataState, saved: RecordTables, pending: PendingChange[]): DataState {
  const { savedTables, pendingChanges, ...settled } = state;
  if (saved === savedTables && pending === pendingChanges) return state;
  if (pending.length > 0) {
    const tables = pending.reduce(applyChange, saved);
    return { ...settled, tables, savedTables: saved, pendingChanges: pending };
  }
  return saved === state.tables && !pendingChanges ? state : { ...settled, tables: saved };
}

const getSaved = (state: DataState): RecordTables => state.savedTables ?? state.tables;

const getPending = (state: DataState): PendingChange[] => state.pendingChanges ?? [];

/** The state without the writes that the service may still refuse. */
export function getSavedState(state: RootState): RootState {
  const { savedTables } = state.data;
  if (!savedTables) return state;
  // No copies: what is read of the state, and nothing else, is followed.
  const data = Object.create(state.data, { tables: { value: savedTables } });
  return Object.create(state, { data: { value: data } });
}

/** Changes the records that the service has sent, below the writes it has not answered. */
export const reviseSaved = (
  state: DataState,
  revise: (saved: RecordTables) => RecordTables,
): DataState =>
  layOver(state, withoutDeleted(revise(getSaved(state)), state.deleted), getPending(state));

/** An answer to an earlier request may still hold them. */
const withoutDeleted = (tables: RecordTables, deleted: DataState['deleted'] = {}): RecordTables =>
  Object.entries(deleted)
    .flatMap(([tableId, keys]) => keys.map((objectId) => ({ tableId, objectId })))
    .filter(({ tableId, objectId }) => tables[tableId]?.[objectId])
    .reduce(removeRecord, tables);

export function beginWrite(state: DataState, write: RecordWrite): DataState {
  const saved = getSaved(state);
  const pending = getPending(state);
  const before = saved[write.tableId]?.[write.objectId] ?? {};
  const earlier = pending.filter((change) => isSameRecord(change.write, write));
  // Forms also write the fields that nobody has touched.
  const isTouched = ([fieldId, value]: [string, unknown]) =>
    !isKnown(before[fieldId], value) || earlier.some(isChangeOf(fieldId));
  const values = write.object && Object.fromEntries(Object.entries(write.object).filter(isTouched));
  const change = {
    write,
    values,
    isUnderWay: true,
    before: filterObject(before, getWrittenFields(values)),
  };
  return layOver(state, saved, [...pending, change]);
}

/**
 * Whether a value tells nothing new of its field. What is known may hold more, gathered from several answers; some
 * of them embed related records, and services keep times in UTC and no empty values.
 */
export function isKnown(before: unknown, after: unknown): boolean {
  const [known, now] = [before, after].map((value) => {
    const scalar = isMap(value) && value._type ? value.id : value;
    return typeof scalar === 'number' ? scalar : scalar || null;
  });
  const isSameTime = () => Date.parse(known) === Date.parse(now) && /^\d+-\d\d-\d\dT/.test(now);
  return isEqual(deepMerge(known, now), known) || isSameTime();
}

/** Whoever deletes a record has seen it as it was: any change to it renews its time. */
export const getWrittenFields = (values?: ValueMap): string[] =>
  values ? Object.keys(values) : ['updated_at'];

export const isChangeOf =
  (fieldId: string) =>
  ({ values }: PendingChange): boolean =>
    getWrittenFields(values).includes(fieldId);

/**
 * Whether it outlives the app. Nobody expects the end of an account days later, and a password is stored
 * nowhere.
 */
export const isLasting = ({ write }: PendingChange): boolean =>
  !write.isCurrentUser && !('password' in (write.object ?? {}));

/** They lie over the records again as soon as these arrive. */
export const restoreChanges = (state: DataState, changes: PendingChange[]): DataState =>
  layOver(
    state,
    state.tables,
    changes.map((change) => ({ ...change, isUnderWay: false })),
  );

/**
 * Keeps a write that got no answer, to be sent again. Also one that was now or never: nobody sends it again, but the
 * service may have done it, and what it holds then is of this device.
 */
export function queueWrite(state: DataState, write: RecordWrite): DataState {
  if (write.object && isEmpty(write.object)) return dropWrites(state, [write]);
  const pending = getPending(state).map((change) =>
    change.write === write ? { ...change, isUnderWay: false } : change,
  );
  return layOver(state, getSaved(state), pending);
}

export const isWaiting = ({ write, isUnderWay }: PendingChange): boolean =>
  !isUnderWay && !write.isNowOrNever;

/** Takes back what the service refused. */
export const dropWrites = (state: DataState, writes: RecordWrite[]): DataState =>
  layOver(
    state,
    getSaved(state),
    getPending(state).filter((change) => !writes.includes(change.write)),
  );

/** The service has done these writes to one record, and answered with it unless it is deleted. */
export function confirmWrites(state: DataState, writes: RecordWrite[], answer: unknown): DataState {
  const [write] = writes;
  const pending = getPending(state);
  const saved = getSaved(state);
  const isPending = pending.some((change) => writes.includes(change.write));
  // A late answer must not bring back a record that was deleted, or that of somebody who logged out.
  if (!isPending && !saved[write.tableId]?.[write.objectId]) return state;

  const left = writes.reduce((changes, it) => settle(changes, it, answer), pending);
  if (writes.some(isDeletion)) {
    const { tableId, objectId } = write;
    const deleted = {
      ...state.deleted,
      [tableId]: [...(state.deleted?.[tableId] ?? []), objectId],
    };
    return { ...layOver(state, removeRecord(saved, write), left), deleted };
  }
  return layOver(state, indexRecords(saved, isMap(answer) ? [answer] : [], write), left);
}

/** Takes a confirmed write out, and what it replaced: older values must not be sent after it. */
function settle(
  pending: PendingChange[],
  confirmed: RecordWrite,
  answer: unknown,
): PendingChange[] {
  const position = pending.findIndex((change) => change.write === confirmed);
  return pending.flatMap((change, index) => {
    if (index === position) return [];
    if (!isSameRecord(change.write, confirmed)) return [change];
    if (isDeletion(confirmed)) return [];
    if (index > position) {
      // It was made upon the confirmed one.
      return [{ ...change, before: filterObject(Object(answer), getWrittenFields(change.values)) }];
    }
    if (!change.values) return [change];
    const values = Object.fromEntries(
      Object.entries(change.values).filter(([fieldId]) => !(fieldId in (confirmed.object ?? {}))),
    );
    return isEmpty(values) ? [] : [{ ...change, values }];
  });
}

export const isSameRecord = (a: RecordWrite, b: RecordWrite): boolean =>
  a.tableId === b.tableId && String(a.objectId) === String(b.objectId);

const isDeletion = (write: RecordWrite): boolean => write.object === undefined;

function applyChange(tables: RecordTables, { write, values }: PendingChange): RecordTables {
  if (write.isNowOrNever) return tables;
  if (!values) return removeRecord(tables, write);
  const { tableId, objectId, updatedAt } = write;
  const stored = tables[tableId]?.[objectId];
  // Half a record would pass for the whole one, which is still to come.
  if (!stored) return tables;
  const record = { ...stored, ...values, updated_at: updatedAt } as StoredRecord;
  return { ...tables, [tableId]: { ...tables[tableId], [objectId]: record } };
}

function removeRecord(
  tables: RecordTables,
  { tableId, objectId }: Pick<RecordWrite, 'tableId' | 'objectId'>,
): RecordTables {
  const { [objectId]: _removed, ...table } = tables[tableId] ?? {};
  return { ...tables, [tableId]: table };
}
