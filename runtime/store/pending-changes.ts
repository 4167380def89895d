import type {
  DataState,
  PendingChange,
  RecordTables,
  RecordWrite,
  RootState,
  StoredRecord,
} from '../types';
import { filterObject, isEmpty, isMap } from '../values/maps';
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
  const before = filterObject(
    saved[write.tableId]?.[write.objectId] ?? {},
    getWrittenFields(write),
  );
  const change = { write, values: write.object, isQueued: false, before };
  return layOver(state, saved, [...getPending(state), change]);
}

/** Whoever deletes a record has seen it as it was: any change to it renews its time. */
export const getWrittenFields = ({ object }: Pick<RecordWrite, 'object'>): string[] =>
  object ? Object.keys(object) : ['updated_at'];

/**
 * Whether it outlives the app. Nobody expects an opening or the end of an account days later, and a password
 * is stored nowhere.
 */
export const isLasting = ({ write }: PendingChange): boolean =>
  !write.isNowOrNever && !write.isCurrentUser && !('password' in (write.object ?? {}));

/** They lie over the records again as soon as these arrive. */
export const restoreChanges = (state: DataState, changes: PendingChange[]): DataState =>
  layOver(
    state,
    state.tables,
    changes.map((change) => ({ ...change, isQueued: true, isFromLastRun: true })),
  );

/** Keeps a write that got no answer, to be sent again. */
export function queueWrite(state: DataState, write: RecordWrite): DataState {
  if (write.object && isEmpty(write.object)) return dropWrites(state, [write]);
  const pending = getPending(state).map((change) =>
    change.write === write ? { ...change, isQueued: true } : change,
  );
  return layOver(state, getSaved(state), pending);
}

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
      const own = filterObject(Object(answer), getWrittenFields(confirmed));
      return [{ ...change, before: { ...change.before, ...own } }];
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

function applyChange(
  tables: RecordTables,
  { write, values, isFromLastRun }: PendingChange,
): RecordTables {
  if (write.isNowOrNever) return tables;
  if (!values) return removeRecord(tables, write);
  const { tableId, objectId, updatedAt } = write;
  const stored = tables[tableId]?.[objectId];
  // Half a record would pass for the whole one, which is still to come.
  if (isFromLastRun && !stored) return tables;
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
