import type { Table } from '../../runtime/types/data-model';
import { type Coordinates, kilometresBetween } from '../places/coordinates';
import { decodedOf, type Query, refuse } from '../requests';
import { fieldOf, relationOf, tableOf } from './model';
import type { Reader } from './reader';
import type { StoredRecord } from './records';

interface Condition {
  type: string;
  field: string | RelatedField;
  value?: unknown;
  value2?: unknown;
  options?: { radiusKms?: unknown };
}

/** A field of a record that the listed one is related to, or a part of a location. */
interface RelatedField {
  /** For a part of a location, there is none. */
  targetTable?: string;
  mainFieldId: string;
  id: string;
}

/** A record is listed when all conditions of one group hold. */
export function readConditions(query: Query): Condition[][] {
  const groups = decodedOf(query, 'column_filter') ?? [];
  if (Array.isArray(groups) && groups.every((it) => Array.isArray(it) && it.every(isCondition))) {
    return groups;
  }
  throw refuse(400, '"column_filter" must be a list of groups of conditions.');
}

function isCondition(condition: unknown): condition is Condition {
  const { type, field } = (condition ?? {}) as Partial<Condition>;
  if (typeof type !== 'string' || !field) return false;
  if (typeof field === 'string') return true;
  return [field.mainFieldId, field.id].every((id) => typeof id === 'string');
}

/** The app filters what it receives once more: a record too many does no harm, a missing one does. */
export const isListed = (reader: Reader, record: StoredRecord, groups: Condition[][]): boolean =>
  !groups.length || groups.some((group) => group.every((it) => holds(reader, record, it)));

function holds(reader: Reader, record: StoredRecord, condition: Condition): boolean {
  const { field } = condition;
  if (typeof field === 'string') {
    return compare(condition, fieldValue(record, field), typeOf(record.table, field));
  }
  if (!relationOf(record.table, field.mainFieldId)) {
    const part = partOf(fieldValue(record, field.mainFieldId), field.id);
    return compare(condition, part, typeof part);
  }
  const type = typeOf(tableOf(field.targetTable), field.id);
  const related = reader.related(record, field.mainFieldId).map((it) => fieldValue(it, field.id));
  return (related.length ? related : [null]).some((value) => compare(condition, value, type));
}

export function fieldValue(record: StoredRecord, fieldId: string): unknown {
  if (fieldId === 'id') return record.id;
  if (fieldId === 'created_at') return record.createdAt;
  if (fieldId === 'updated_at') return record.updatedAt;
  return ownValue(record.values, fieldId);
}

/** Every object has inherited functions as well, and some of those fail as soon as they are read. */
const ownValue = (holder: unknown, key: string): unknown =>
  Object.hasOwn(Object(holder), key) ? (holder as Record<string, unknown>)[key] : undefined;

/** "fullAddress" or "coordinates.latitude" of a location. */
const partOf = (location: unknown, path: string) => path.split('.').reduce(ownValue, location);

function typeOf(table: Table, fieldId: string) {
  if (fieldId === 'created_at' || fieldId === 'updated_at') return 'date';
  const type = fieldOf(table, fieldId)?.type;
  return typeof type === 'string' ? type : 'text';
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** A picked day comes with the time at which it begins, and the offset of where it was picked. */
const dayOf = (value: unknown) => (isEmpty(value) ? value : String(value).slice(0, 10));

function compare(condition: Condition, value: unknown, type: string): boolean {
  if (type === 'dateOnly') {
    const days = { value: dayOf(condition.value), value2: dayOf(condition.value2) };
    return compare({ ...condition, ...days }, dayOf(value), 'date');
  }
  const { value: wanted, value2, options } = condition;
  switch (condition.type) {
    case 'true':
      return Boolean(value);
    case 'false':
      return !value;
    case '==':
      return isEmpty(wanted) ? isEmpty(value) : difference(value, wanted, type) === 0;
    case '!=':
      return isEmpty(wanted) ? !isEmpty(value) : difference(value, wanted, type, SECOND) !== 0;
    case 'contains':
      return String(value ?? '')
        .toLowerCase()
        .includes(
          String(wanted ?? '')
            .trim()
            .toLowerCase(),
        );
    case 'distanceLessThan':
      return isNear(value, wanted, options?.radiusKms);
  }
  const isOpen = isEmpty(wanted) || (condition.type === 'between' && isEmpty(value2));
  if (type === 'date' && isOpen) return true;
  switch (condition.type) {
    case '>':
      return difference(value, wanted, type) > 0;
    case '<':
      return difference(value, wanted, type) < 0;
    case '>=':
      return difference(value, wanted, type, SECOND) >= 0;
    case 'between': {
      const bounds = [wanted, value2];
      if (type === 'date' && instant(wanted) > instant(value2)) bounds.reverse();
      return difference(value, bounds[0], type) >= 0 && difference(value, bounds[1], type) < 0;
    }
    default:
      return true;
  }
}

const instant = (value: unknown) => (isEmpty(value) ? Number.NaN : Date.parse(String(value)));

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Negative, 0 or positive like a sort's answer; not a number when the two do not compare. */
function difference(value: unknown, other: unknown, type: string, unit = MINUTE): number {
  if (isEmpty(value)) return Number.NaN;
  if (type === 'date') return Math.floor(instant(value) / unit) - Math.floor(instant(other) / unit);
  if (type === 'number') return Number(value) - Number(other);
  const [text, otherText] = [String(value), String(other)];
  return text === otherText ? 0 : text < otherText ? -1 : 1;
}

const coordinatesOf = (location: unknown) =>
  (location as { coordinates?: Coordinates } | null | undefined)?.coordinates;

function isNear(location: unknown, place: unknown, radiusKms: unknown): boolean {
  const from = coordinatesOf(place);
  if (!from || isEmpty(radiusKms)) return true;
  const to = coordinatesOf(location);
  return to !== undefined && kilometresBetween(from, to) < Number(radiusKms);
}
