import type { Table } from '../../runtime/types/data-model';
import type { Database } from '../database';
import { type Coordinates, coordinatesOf, kilometresBetween } from '../places/coordinates';
import { decodedOf, type Query, refuse, textOf } from '../requests';
import { fieldValue, isListed, readConditions } from './conditions';
import { tableOf } from './model';
import type { Reader } from './reader';
import { recordId, relatedIds, type StoredRecord } from './records';

/** The records that a list asks for: filtered, then sorted, then cut. */
export function listRecords(reader: Reader, table: Table, query: Query): StoredRecord[] {
  const conditions = readConditions(query);
  const sort = textOf(query, 'sort');
  const fieldId = sort.replace(/^-/, '') || 'id';
  const direction = sort.startsWith('-') ? -1 : 1;
  const reference = readReference(query);
  const offset = readNumber(query, 'offset') ?? 0;
  const limit = readNumber(query, 'limit') ?? Number.POSITIVE_INFINITY;

  const rows = reader
    .list(table, readRelation(reader.db, query))
    .filter((record) => isListed(reader, record, conditions))
    .map((record) => ({ record, key: sortKey(fieldValue(record, fieldId), reference) }));
  rows.sort((a, b) => direction * compareKeys(a.key, b.key) || a.record.id - b.record.id);
  return rows.slice(offset, offset + limit).map((row) => row.record);
}

function readNumber(query: Query, key: string): number | undefined {
  const text = textOf(query, key);
  if (text && !/^\d+$/.test(text)) throw refuse(400, `"${key}" must be a whole number.`);
  return text ? Number(text) : undefined;
}

/** Where distances are measured from. */
function readReference(query: Query): Coordinates | undefined {
  const text = textOf(query, 'sortReference');
  return text ? coordinatesOf(...(text.split(',') as [string, string])) : undefined;
}

/**
 * The ids of the records that are related to a certain one; undefined when all are asked for. The steps
 * lead from the listed table to that record, so they are followed from the last to the first.
 */
function readRelation(db: Database, query: Query): number[] | undefined {
  const filter = decodedOf(query, 'filter');
  if (filter === undefined) return undefined;
  const { relation, value } = (filter ?? {}) as { relation?: unknown; value?: unknown };
  if (!Array.isArray(relation)) throw refuse(400, '"filter" must hold a list of relations.');
  const root = recordId(value);
  let ids = root === undefined ? [] : [root];
  for (const step of relation.toReversed()) {
    ids = relatedIds(db, tableOf(step?.targetTable), ids, String(step.fieldId));
  }
  return ids;
}

type SortKey = string | number | null;

function sortKey(value: unknown, reference?: Coordinates): SortKey {
  if (typeof value === 'string') return value.toLowerCase();
  if (typeof value === 'number') return value;
  const { coordinates } = (value ?? {}) as { coordinates?: Coordinates };
  return coordinates && reference ? kilometresBetween(reference, coordinates) : null;
}

/** Empty values come first. */
function compareKeys(a: SortKey, b: SortKey): number {
  if (a === b) return 0;
  if (a === null || b === null) return a === null ? -1 : 1;
  return a < b ? -1 : 1;
}
