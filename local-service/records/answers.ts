import { type Query, refuse, textOf } from '../requests';
import { SECRET_FIELDS } from './model';
import type { Reader } from './reader';
import { relatedIds, type StoredRecord } from './records';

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

/** Two accounts with some thousand posts are enough to make an answer that no memory holds. */
const MOST_EMBEDDED = 10_000;
/** So is one account with long texts, embedded with each of its reviews. */
const MOST_LETTERS = 20_000_000;

/**
 * Records as the app expects them: every field, null when unset, for a missing one would leave an
 * old value on the screen. Related records are embedded where `include` asks for them.
 */
export function answersOf(
  reader: Reader,
  records: StoredRecord[],
  include = NOTHING,
  counts: string[] = [],
): Answer[] {
  let [embedded, letters] = [0, 0];
  const lengths = new Map<number, number>();
  const lengthOf = ({ id, values }: StoredRecord) => {
    const length = lengths.get(id) ?? JSON.stringify(values).length;
    lengths.set(id, length);
    return length;
  };

  /** `_type` lets the app file an embedded record under its own table as well. */
  const embed = (record: StoredRecord, inner: Include): Answer => {
    embedded += 1;
    letters += lengthOf(record);
    if (embedded > MOST_EMBEDDED || letters > MOST_LETTERS) {
      throw refuse(400, '"include" asks for too much.');
    }
    return { ...answer(record, inner, []), _type: record.table.tableId };
  };

  const answer = (record: StoredRecord, wanted: Include, counted: string[]): Answer => {
    const { id, table, createdAt, updatedAt, values } = record;
    const fields: Answer = { id, created_at: createdAt, updated_at: updatedAt };
    for (const [fieldId, { type }] of Object.entries(table.fields)) {
      if (SECRET_FIELDS.includes(fieldId)) continue;
      const isList = typeof type === 'object' && type.type !== 'belongsTo';
      if (!isList) fields[fieldId] = values[fieldId] ?? null;
      if (isList && counted.includes(fieldId)) {
        fields[`${fieldId}_count`] = relatedIds(reader.db, table, [id], fieldId).length;
      }
      const inner = wanted.get(fieldId);
      if (!inner || typeof type === 'string') continue;
      const related = reader.related(record, fieldId).map((it) => embed(it, inner));
      fields[`${fieldId}_value`] = isList ? related : (related[0] ?? null);
    }
    return fields;
  };

  return records.map((record) => answer(reader.see(record), include, counts));
}

export const answerOf = (reader: Reader, record: StoredRecord, include?: Include): Answer =>
  answersOf(reader, [record], include)[0];
