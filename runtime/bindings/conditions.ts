import { type Comparator, comparators, dataTypes } from '../constants';
import type { LocationRecord } from '../types';
import { isMap } from '../values/maps';
import { byDay, byMinute, readDate, readLeniently } from './dates';
import { asKilometers, kilometersBetweenLocations } from './distance';

const {
  EQUAL,
  NOT_EQUAL,
  GREATER_THAN,
  GREATER_THAN_OR_EQUAL,
  LESS_THAN,
  LESS_THAN_OR_EQUAL,
  BETWEEN,
  TRUE,
  FALSE,
  EMPTY,
  NOT_EMPTY,
} = comparators;

interface ConditionOptions {
  /** The condition decides whether an object shows: a date is compared even with nothing then. */
  isVisibility?: boolean;
  /** Around a place. */
  radius?: unknown;
  unit?: unknown;
  now?(): number;
}

/** Zero, false and an empty list are values. */
export const empty = (value: unknown): boolean =>
  value === undefined || value === null || value === '';

/**
 * Decides every comparison of the app: which objects show, which actions run, which records a list
 * holds. An absent value (nothing has arrived, the record lacks the field) meets no condition but
 * "==" and "!="; null is a value like any other.
 */
export function evaluateCondition(
  value: unknown,
  comparator: Comparator | undefined,
  dataType?: unknown,
  comparison?: unknown,
  comparison2?: unknown,
  options: ConditionOptions = {},
): boolean {
  const isEquality = comparator === EQUAL || comparator === NOT_EQUAL;
  if (value === undefined && !isEquality) return false;
  if (comparator === TRUE || comparator === NOT_EMPTY) return Boolean(value);
  if (comparator === FALSE || comparator === EMPTY) return !value;

  switch (dataType) {
    case dataTypes.DATE:
      return compareDates(value, comparator, false, comparison, comparison2, options);
    case dataTypes.DATE_ONLY:
      return compareDates(value, comparator, true, comparison, comparison2, options);
    case dataTypes.TEXT:
      return compare(asText(value), comparator, asText(comparison), asText(comparison2), options);
    case dataTypes.NUMBER: {
      const number = asNumber(value);
      const other = asNumber(comparison);
      // Everything else that is falsy equals an empty comparison; a zero does not.
      if (number === 0 && isEquality) return comparator === EQUAL ? other === 0 : other !== 0;
      return compare(number, comparator, other, asNumber(comparison2), options);
    }
    default:
      return compare(value, comparator, comparison, comparison2, options);
  }
}

const asText = (operand: unknown) =>
  typeof operand === 'number' || typeof operand === 'boolean' ? String(operand) : operand;

/** A blank text is no number at all, any other that spells none is NaN and meets no condition. */
function asNumber(operand: unknown): unknown {
  if (typeof operand !== 'string') return operand;
  return operand.trim() === '' ? undefined : Number(operand);
}

function compare(
  value: unknown,
  comparator: Comparator | undefined,
  comparison: unknown,
  comparison2: unknown,
  options: ConditionOptions,
): boolean {
  // Two texts are ordered by their characters, everything else as numbers: what JavaScript does.
  const [a, b, c] = [value, comparison, comparison2] as number[];
  switch (comparator) {
    case EQUAL:
      return empty(comparison) ? !value : value === comparison;
    case NOT_EQUAL:
      return empty(comparison) ? Boolean(value) : value !== comparison;
    case GREATER_THAN:
      return a > b;
    case GREATER_THAN_OR_EQUAL:
      return a >= b;
    case LESS_THAN:
      return a < b;
    case LESS_THAN_OR_EQUAL:
      return a <= b;
    case BETWEEN:
      return a >= b && a < c;
    case comparators.CONTAINS:
      return containsText(value, comparison);
    case comparators.LIST_CONTAINS:
      return containsRecord(value, comparison);
    case comparators.LIST_NOT_CONTAINS:
      return !containsRecord(value, comparison);
    case comparators.DISTANCE_LESS_THAN:
      return compareDistance(value, comparison, options, (distance, border) => distance < border);
    case comparators.DISTANCE_GREATER_THAN:
      return compareDistance(value, comparison, options, (distance, border) => distance > border);
    default:
      return false;
  }
}

function containsText(value: unknown, comparison: unknown): boolean {
  const search = comparison ? (comparison as string).toLowerCase().trim() : '';
  return value === null ? search === '' : String(value).toLowerCase().includes(search);
}

function containsRecord(list: unknown, record: unknown): boolean {
  const idOf = (entry: unknown) => (isMap(entry) && entry.id) || entry;
  return ((list || []) as unknown[]).map(idOf).includes(idOf(record));
}

/** Without a place to measure from, or without a radius, the distance restricts nothing. */
function compareDistance(
  value: unknown,
  comparison: unknown,
  { radius, unit }: ConditionOptions,
  isMet: (distance: number, border: number) => boolean,
): boolean {
  if (!isMap(comparison) || empty(radius) || empty(unit)) return true;
  if (empty(value)) return false;
  const border = asKilometers(radius, unit);
  const { coordinates } = value as Required<LocationRecord>;
  return isMet(kilometersBetweenLocations(coordinates, comparison.coordinates), border);
}

/**
 * Dates are compared by the minute, days by the day; what cannot be read meets no condition. Filters
 * and actions let everything pass as long as there is no date to compare with.
 */
function compareDates(
  value: unknown,
  comparator: Comparator | undefined,
  isDay: boolean,
  comparison: unknown,
  comparison2: unknown,
  options: ConditionOptions,
): boolean {
  const { isVisibility, now = Date.now } = options;
  if (empty(comparison)) {
    if (comparator === EQUAL) return !value;
    if (comparator === NOT_EQUAL) return Boolean(value);
    if (!isVisibility) return true;
  }
  if (comparator === BETWEEN && empty(comparison2) && !isVisibility) return true;

  const date = readOperand(value, isDay);
  const from = comparison === undefined ? now() : readOperand(comparison, isDay);
  const to = comparison2 === undefined ? now() : readOperand(comparison2, isDay);
  const unit = isDay ? byDay : byMinute;
  switch (comparator) {
    case EQUAL:
      return unit.isSame(date, from);
    case NOT_EQUAL:
      return !Object.is(seconds(date), seconds(from));
    case GREATER_THAN:
      return unit.isAfter(date, from);
    case LESS_THAN:
      return unit.isBefore(date, from);
    case GREATER_THAN_OR_EQUAL:
      return seconds(date) >= seconds(from);
    case LESS_THAN_OR_EQUAL:
      return seconds(date) <= seconds(from);
    case BETWEEN:
      return unit.isBetween(date, from, to);
    default:
      return compare(value, comparator, comparison, comparison2, options);
  }
}

/** A day is the date at the start of a text, whatever time and offset follow it. */
function readOperand(operand: unknown, isDay: boolean): number {
  if (empty(operand)) return Number.NaN;
  return isDay ? readDate((operand as string).slice(0, 10)) : readLeniently(operand);
}

const seconds = (instant: number) => Math.floor(instant / 1000);
