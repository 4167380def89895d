import type { Datasource, RecordTables, StoredRecord } from '../types';
import { isEqual } from '../values/equal';
import { deepMerge, isMap, type ValueMap } from '../values/maps';
import { getCollection } from './api-collections';

/** Where records come from: the table, or the collection of an outside API, that was asked. */
interface Origin {
  datasourceId: string;
  tableId: string;
  datasource?: Datasource;
}

/**
 * Files records under their tables and keys, and the records embedded in them likewise. Each is merged
 * into the stored one: what an answer leaves out stays, and what it does not change stays the same
 * object, so that nothing that shows it is drawn again.
 */
export function indexRecords(
  tables: RecordTables,
  records: ValueMap[],
  { datasourceId, tableId, datasource }: Origin,
): RecordTables {
  const changed = new Map<string, Record<string, StoredRecord>>();

  const indexOne = (record: ValueMap, table: string) => {
    const key = getRecordKey(record, table, datasource);
    const stored = (changed.get(table) ?? tables[table])?.[key];
    if (isLater(stored?.updated_at, record.updated_at)) return;

    const keyField = getKeyField(table, datasource);
    const merged = deepMerge(stored, setMeta(record, datasourceId, table, key), (element) =>
      // Elements without a key have no counterpart among the stored ones.
      isMap(element) && keyField in element ? element[keyField] : Symbol(),
    );
    if (isEqual(stored, merged)) return;
    if (!changed.has(table)) changed.set(table, { ...tables[table] });
    (changed.get(table) as Record<string, StoredRecord>)[key] = merged;
  };

  for (const record of records) {
    indexOne(record, tableId);
    for (const embedded of embeddedRecords(record)) indexOne(embedded, embedded._type);
  }
  return changed.size > 0 ? { ...tables, ...Object.fromEntries(changed) } : tables;
}

/** The key a record is stored under. An outside API may name another field, or an address. */
export function getRecordKey(
  record: ValueMap,
  tableId: string,
  datasource?: Datasource,
): string | number {
  const key = formatObjectId(record[getKeyField(tableId, datasource)]);
  const isAddress = getCollection(datasource, tableId)?.primaryKeyType === 'url';
  return isAddress ? String(key).slice(String(key).lastIndexOf('/') + 1) : key;
}

const getKeyField = (tableId: string, datasource?: Datasource): string =>
  getCollection(datasource, tableId)?.primaryKeyField ?? 'id';

/** Structured ids are known by their JSON text. */
const formatObjectId = (id: unknown): string | number =>
  typeof id === 'object' ? JSON.stringify(id) : (id as string | number);

/** Notes on a copy of the record, and of those embedded in it, where it is stored. */
function setMeta(
  record: ValueMap,
  datasourceId: string,
  tableId: string | undefined,
  id?: string | number,
): ValueMap {
  if (!datasourceId || !tableId) return record;
  const mark = (value: unknown): unknown =>
    isMap(value) ? setMeta(value, datasourceId, value._type) : value;

  const marked: ValueMap = {};
  for (const [field, value] of Object.entries(record)) {
    marked[field] = Array.isArray(value) ? value.map(mark) : mark(value);
  }
  if (isMap(record.id)) marked.id = id;
  marked._meta = id === undefined ? { datasourceId, tableId } : { datasourceId, tableId, id };
  return marked;
}

/** Related records that the service embedded, at any depth. */
function* embeddedRecords(value: ValueMap): Generator<ValueMap> {
  for (const entry of Object.values(value)) {
    if (typeof entry !== 'object' || entry === null) continue;
    if (entry.id && entry._type) yield entry;
    yield* embeddedRecords(entry);
  }
}

/** A missing or unreadable time never counts as later. */
const isLater = (time: unknown, other: unknown): boolean =>
  Date.parse(String(time)) > Date.parse(String(other));
