/*
 * Keeps the records of every table as rows of one SQL table, with plain values as JSON in `fields`
 * and relations as rows of `links`. Reading runs through `SELECT` and `recordOf`, which merge the
 * two into one `Values`; creating and changing both end in `writeValues`, which splits them again.
 * Values are stored as given, so they must have been checked before. A write takes several
 * statements and opens no transaction itself, so the caller has to wrap it in one.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Table } from '../../runtime/types/data-model';
import type { Database } from '../database';
import { relationOf, tableOf } from './model';

/** Field id to value. A belongs-to field holds the id of the related record. */
export type Values = Record<string, unknown>;

export interface StoredRecord {
  id: number;
  table: Table;
  createdAt: string;
  updatedAt: string;
  values: Values;
}

interface Row {
  id: number;
  table_id: string;
  created_at: string;
  updated_at: string;
  fields: string;
  links: string;
}

const SELECT = `
  SELECT id, table_id, created_at, updated_at, fields,
    (SELECT json_group_object(field_id, target_id) FROM links WHERE holder_id = records.id) AS links
  FROM records`;

function recordOf(row: Row): StoredRecord {
  const table = tableOf(row.table_id);
  const values: Values = JSON.parse(row.fields);
  for (const [fieldId, targetId] of Object.entries(JSON.parse(row.links))) {
    // Only belongs-to links become values. A many-to-many field can have several rows under one
    // field id, of which `JSON.parse` would keep just the last; `relatedIds` reads those.
    if (relationOf(table, fieldId)?.type === 'belongsTo') values[fieldId] = targetId;
  }
  return { id: row.id, table, createdAt: row.created_at, updatedAt: row.updated_at, values };
}

/** Record ids arrive as numbers and, from links, selects and push messages, as texts. */
export function recordId(value: unknown): number | undefined {
  // The text '42' becomes 42, while '4.2', '-1' and '' stay texts and end as undefined, as do
  // digits beyond the safe integer range.
  const id = typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : value;
  return Number.isSafeInteger(id) ? (id as number) : undefined;
}

export function findRecord(db: Database, table: Table, id: unknown): StoredRecord | undefined {
  const number = recordId(id);
  if (number === undefined) return undefined;
  // The table is part of the condition, so the id of a record in another table finds nothing.
  const row = db.get<Row>(`${SELECT} WHERE id = ? AND table_id = ?`, number, table.tableId);
  return row && recordOf(row);
}

export function findRecords(db: Database, table: Table, ids?: number[]): StoredRecord[] {
  // Without `ids` the whole table is read, but an empty list finds nothing. The result is ordered
  // by id, not by the order of `ids`; unknown ids are dropped and repeated ones give one record.
  const rows = ids
    ? db.all<Row>(
        `${SELECT} WHERE table_id = ? AND id IN (SELECT value FROM json_each(?)) ORDER BY id`,
        table.tableId,
        JSON.stringify(ids),
      )
    : db.all<Row>(`${SELECT} WHERE table_id = ? ORDER BY id`, table.tableId);
  return rows.map(recordOf);
}

/** Phones like to begin an address with a capital letter, so the case of its letters is ignored. */
export function findUser(db: Database, fieldId: 'email' | 'username', name: unknown) {
  if (typeof name !== 'string') return undefined;
  const row = db.get<Row>(
    `${SELECT} WHERE table_id = ? AND lower(json_extract(fields, ?)) = lower(?)`,
    TABLES.users,
    `$.${fieldId}`,
    name.trim(),
  );
  return row && recordOf(row);
}

export function createRecord(db: Database, table: Table, values: Values): StoredRecord {
  const now = new Date().toISOString();
  // The row starts with empty fields because its links need the new id as their holder;
  // `writeValues` then fills in both.
  const id = db.run(
    `INSERT INTO records (table_id, created_at, updated_at, fields) VALUES (?, ?, ?, '{}')`,
    table.tableId,
    now,
    now,
  );
  const record = { id, table, createdAt: now, updatedAt: now, values: {} };
  return writeValues(db, record, values);
}

/** Also raises `updatedAt` when nothing changes: that is how the app asks others to look again. */
export function changeRecord(db: Database, record: StoredRecord, changes: Values): StoredRecord {
  // At least one millisecond later than before, even if the clock stands still or was set back: a
  // stored time ending in .500 becomes .501 or more.
  const later = Math.max(Date.now(), Date.parse(record.updatedAt) + 1);
  return writeValues(db, { ...record, updatedAt: new Date(later).toISOString() }, changes);
}

function writeValues(db: Database, record: StoredRecord, changes: Values): StoredRecord {
  const values = { ...record.values, ...changes };
  const fields: Values = {};
  for (const [fieldId, value] of Object.entries(values)) {
    // Null turns into undefined, which `JSON.stringify` leaves out, so a cleared field has no key
    // in the stored JSON. The returned record still shows it as null.
    if (!relationOf(record.table, fieldId)) fields[fieldId] = value ?? undefined;
  }
  // An empty `changes` counts as 0, so a mere touch leaves `sample` as it is, while one changed
  // field or more clears it.
  db.run(
    `UPDATE records SET fields = ?, created_at = ?, updated_at = ?, sample = iif(?, NULL, sample)
     WHERE id = ?`,
    JSON.stringify(fields),
    record.createdAt,
    record.updatedAt,
    Object.keys(changes).length,
    record.id,
  );
  // Goes through the changes alone, so untouched links stay. The old link is deleted first, or the
  // field would keep two targets; null just deletes.
  for (const [fieldId, targetId] of Object.entries(changes)) {
    if (relationOf(record.table, fieldId)?.type !== 'belongsTo') continue;
    db.run('DELETE FROM links WHERE holder_id = ? AND field_id = ?', record.id, fieldId);
    if (typeof targetId === 'number') addLink(db, record.id, fieldId, targetId);
  }
  return { ...record, values };
}

/** What was written by and about a user goes with the user. */
const GOES_WITH_USER = JSON.stringify([
  FIELDS.vendorPosts.user,
  FIELDS.scheduledSpots.user,
  FIELDS.savedSpots.user,
  FIELDS.reviews.user,
  FIELDS.reviews.vendor,
]);

/**
 * Dependents are found through their links to this record, so they go before the record itself.
 * This reaches one level deep.
 */
export function deleteRecord(db: Database, id: number) {
  db.run(
    `DELETE FROM records WHERE id IN (
       SELECT holder_id FROM links
       WHERE target_id = ? AND field_id IN (SELECT value FROM json_each(?)))`,
    id,
    GOES_WITH_USER,
  );
  db.run('DELETE FROM records WHERE id = ?', id);
}

/**
 * The statement names no columns, so the values must keep the order holder, field, target. A row
 * that clashes with a unique key is skipped without an error.
 */
export function addLink(db: Database, holderId: number, fieldId: string, targetId: number) {
  db.run('INSERT OR IGNORE INTO links VALUES (?, ?, ?)', holderId, fieldId, targetId);
}

export function removeLink(db: Database, holderId: number, fieldId: string, targetId: number) {
  db.run(
    'DELETE FROM links WHERE holder_id = ? AND field_id = ? AND target_id = ?',
    holderId,
    fieldId,
    targetId,
  );
}

/** Follows a relation from the side of `table`; both sides share one field id. */
export function relatedIds(db: Database, table: Table, ids: number[], fieldId: string): number[] {
  const type = relationOf(table, fieldId)?.type;
  if (!type) return [];
  const isForward = type === 'belongsTo' || type === 'manyToMany';
  // If review 7 has vendor 3, going forward from 7 reads target 3, and going back from user 3
  // reads holder 7. Ids that share a related record yield it once, and the result does not tell
  // which id led to it.
  const [from, to] = isForward ? ['holder_id', 'target_id'] : ['target_id', 'holder_id'];
  const rows = db.all<{ id: number }>(
    `SELECT DISTINCT ${to} AS id FROM links
     WHERE ${from} IN (SELECT value FROM json_each(?)) AND field_id = ? ORDER BY id`,
    JSON.stringify(ids),
    fieldId,
  );
  return rows.map((row) => row.id);
}
