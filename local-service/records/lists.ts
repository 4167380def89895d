import type { Table } from '../../runtime/types/data-model';
import type { Database } from '../database';
import { kilometresBetween } from '../places/distance';
import { coordinatesOf, fieldValue, isListed } from './conditions';
import type { ListRequest } from './list-request';
import { findRecords, type StoredRecord } from './records';

/** The records that a list asks for, in its order. */
export function listRecords(db: Database, table: Table, request: ListRequest): StoredRecord[] {
  const { ids, groups, sort, offset, limit } = request;
  const rows = findRecords(db, table, ids)
    .filter((record) => isListed(db, record, groups))
    .map((record) => ({ record, key: sortKey(record, sort) }));
  const direction = sort.descending ? -1 : 1;
  rows.sort((a, b) => direction * compareKeys(a.key, b.key) || a.record.id - b.record.id);
  return rows.slice(offset, offset + limit).map((row) => row.record);
}

type SortKey = string | number | null;

function sortKey(record: StoredRecord, { fieldId, reference }: ListRequest['sort']): SortKey {
  const value = fieldValue(record, fieldId);
  if (typeof value === 'string') return value.toLowerCase();
  if (typeof value === 'number') return value;
  const coordinates = coordinatesOf(value);
  return coordinates && reference ? kilometresBetween(reference, coordinates) : null;
}

/** Empty values come first. */
function compareKeys(a: SortKey, b: SortKey): number {
  if (a === b) return 0;
  if (a === null || b === null) return a === null ? -1 : 1;
  return a < b ? -1 : 1;
}
