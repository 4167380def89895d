import type { Database } from '../database';
import { type Query, refuse, textOf } from '../requests';
import { SECRET_FIELDS, tableOf } from './model';
import { findRecord, findRecords, relatedIds, type StoredRecord } from './records';

type Answer = Record<string, unknown>;

/** Related records to embed: relation field to what is embedded in turn. */
export type Include = Map<string, Include>;

/** Relations lead back to where they began: each further step multiplies the records of an answer. */
const LONGEST_PATH = 3;

/** "belongsTo~a.hasMany~b,belongsTo~c": each path begins at the record that is asked for. */
export function readInclude(query: Query): Include {
  const include: Include = new Map();
  for (const path of textOf(query, 'include').split(',').filter(Boolean)) {
    const segments = path.split('.');
    if (segments.length > LONGEST_PATH) throw refuse(400, 'A path of "include" is too long.');
    let level = include;
    for (const segment of segments) {
      const fieldId = segment.slice(segment.indexOf('~') + 1);
      const next: Include = level.get(fieldId) ?? new Map();
      level.set(fieldId, next);
      level = next;
    }
  }
  return include;
}

const NOTHING: Include = new Map();

/**
 * A record as the app expects it: every field, null when unset, for a missing one would leave an
 * old value on the screen. Related records are embedded where `include` asks for them.
 */
export function answerOf(
  db: Database,
  record: StoredRecord,
  include = NOTHING,
  counts: string[] = [],
): Answer {
  const { id, table, createdAt, updatedAt, values } = record;
  const answer: Answer = { id, created_at: createdAt, updated_at: updatedAt };
  for (const [fieldId, { type }] of Object.entries(table.fields)) {
    if (SECRET_FIELDS.includes(fieldId)) continue;
    const embedded = include.get(fieldId);
    if (typeof type === 'string') {
      answer[fieldId] = values[fieldId] ?? null;
    } else if (type.type === 'belongsTo') {
      answer[fieldId] = values[fieldId] ?? null;
      if (embedded) {
        const related = findRecord(db, tableOf(type.tableId), values[fieldId]);
        answer[`${fieldId}_value`] = related ? embed(db, related, embedded) : null;
      }
    } else if (embedded || counts.includes(fieldId)) {
      const ids = relatedIds(db, table, id, fieldId);
      if (counts.includes(fieldId)) answer[`${fieldId}_count`] = ids.length;
      if (embedded) {
        const related = findRecords(db, tableOf(type.tableId), ids);
        answer[`${fieldId}_value`] = related.map((it) => embed(db, it, embedded));
      }
    }
  }
  return answer;
}

/** `_type` lets the app file an embedded record under its own table as well. */
const embed = (db: Database, record: StoredRecord, include: Include): Answer => ({
  ...answerOf(db, record, include),
  _type: record.table.tableId,
});
