/*
 * Turns the loosely typed query of a request into checked values. Each parameter passes through
 * textOf as a single string; filter and column_filter are then decoded from Base64 JSON, and a
 * wrong shape is refused with status 400. The filter is resolved to record ids right here, by
 * lookups in the database, whereas conditions, sorting and paging are only parsed. What to embed
 * and what to count are read separately from the list itself.
 */
import type { Database } from '../database';
import type { Coordinates } from '../places/distance';
import { refuse } from '../refusal';
import type { Condition } from './conditions';
import { tableOf } from './model';
import { recordId, relatedIds } from './records';

export type Query = Record<string, unknown>;

/** Related records to embed: relation field to what is embedded in turn. */
export type Include = Map<string, Include>;

/**
 * An empty ids list comes from a relation that led nowhere and must not be mistaken for undefined,
 * which would list the whole table.
 */
export interface ListRequest {
  /** Only these records; undefined for the whole table. */
  ids?: number[];
  /** A record is listed when all conditions of one group hold. */
  groups: Condition[][];
  sort: { fieldId: string; descending: boolean; reference?: Coordinates };
  offset: number;
  limit: number;
}

export function readListRequest(db: Database, query: Query): ListRequest {
  const filter = textOf(query, 'filter');
  const conditions = textOf(query, 'column_filter');
  // A leading minus asks for descending order: "-x" gives the field "x" with descending true, and
  // no sort at all gives "id", ascending.
  const sort = textOf(query, 'sort');
  return {
    ids: filter ? relatedTo(db, decode(filter, 'filter')) : undefined,
    groups: conditions ? readGroups(decode(conditions, 'column_filter')) : [],
    sort: {
      fieldId: sort.replace(/^-/, '') || 'id',
      descending: sort.startsWith('-'),
      reference: readCoordinates(textOf(query, 'sortReference')),
    },
    offset: wholeNumber(query, 'offset', 0),
    limit: wholeNumber(query, 'limit', Number.POSITIVE_INFINITY),
  };
}

/** "belongsTo~a.hasMany~b,belongsTo~c": each path begins at the record that is asked for. */
export function readInclude(query: Query): Include {
  const include: Include = new Map();
  for (const path of textOf(query, 'include').split(',').filter(Boolean)) {
    let level = include;
    for (const segment of path.split('.')) {
      const fieldId = segment.slice(segment.indexOf('~') + 1);
      // Paths with the same beginning share a level: "belongsTo~a.hasMany~b,belongsTo~a.hasMany~c"
      // gives a with both b and c, because a level that exists is extended, not replaced.
      const next: Include = level.get(fieldId) ?? new Map();
      level.set(fieldId, next);
      level = next;
    }
  }
  return include;
}

export const readCounts = (query: Query) => textOf(query, 'counts').split(',').filter(Boolean);

function textOf(query: Query, key: string): string {
  const value = query[key] ?? '';
  if (typeof value !== 'string') throw refuse(400, `"${key}" must be given once.`);
  return value;
}

function wholeNumber(query: Query, key: string, absent: number) {
  const text = textOf(query, key);
  // Signs, fractions and exponents are refused. "0" is not an empty text, so it gives 0 and not
  // the fallback.
  if (text && !/^\d+$/.test(text)) throw refuse(400, `"${key}" must be a whole number.`);
  return text ? Number(text) : absent;
}

function readCoordinates(text: string): Coordinates | undefined {
  if (!text) return undefined;
  const [latitude, longitude] = text.split(',').map(Number);
  // A missing longitude is undefined and a word becomes NaN; both fail here.
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) {
    throw refuse(400, '"sortReference" must be a latitude and a longitude.');
  }
  return { latitude, longitude };
}

function decode(text: string, key: string): unknown {
  try {
    // Buffer.from skips characters outside the alphabet instead of throwing, so broken input shows
    // only when the JSON is parsed.
    return JSON.parse(Buffer.from(text, 'base64').toString());
  } catch {
    throw refuse(400, `"${key}" must be the Base64 form of a JSON text.`);
  }
}

/** Steps lead from the listed table to one record, so they are followed from the last to the first. */
function relatedTo(db: Database, filter: unknown): number[] {
  const { relation, value } = (filter ?? {}) as { relation?: unknown; value?: unknown };
  if (!Array.isArray(relation)) throw refuse(400, '"filter" must hold a list of relations.');
  const root = recordId(value);
  let ids = root === undefined ? [] : [root];
  for (const step of relation.toReversed()) {
    const from = tableOf(String(step?.targetTable));
    const found = ids.flatMap((id) => relatedIds(db, from, id, String(step.fieldId)));
    // Several records can lead to the same one; without the set, its id would be followed and
    // listed repeatedly.
    ids = [...new Set(found)];
  }
  return ids;
}

function readGroups(groups: unknown): Condition[][] {
  if (Array.isArray(groups) && groups.every((it) => Array.isArray(it) && it.every(isCondition))) {
    return groups;
  }
  throw refuse(400, '"column_filter" must be a list of groups of conditions.');
}

function isCondition(condition: unknown): condition is Condition {
  const { type, field } = (condition ?? {}) as Partial<Condition>;
  if (typeof type !== 'string' || !field) return false;
  if (typeof field === 'string') return true;
  return [field.targetTable, field.mainFieldId, field.id].every((id) => typeof id === 'string');
}
