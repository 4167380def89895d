import dayjs from 'dayjs';

type DateValue = string | number | Date | null | undefined;

export const INVALID_DATE = 'Invalid date';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const DATE_ALONE = /^\d{4}-\d\d-\d\d$/;
const MONTH_DAY_YEAR = /^\D*(\d{1,2})\D+(\d{1,2})\D+(\d{4})/;

/**
 * The instant of a date value in milliseconds since 1970, or NaN. Without an offset a text is in
 * local time; a date alone is its local midnight.
 */
export function readDate(value: unknown): number {
  return typeof value === 'string' && DATE_ALONE.test(value)
    ? Date.parse(`${value}T00:00:00`)
    : readLeniently(value);
}

/** Dates that people typed are read too, month first. A date alone is midnight in UTC here. */
export function readLeniently(value: unknown): number {
  if (typeof value === 'number' || value instanceof Date) return new Date(value).getTime();
  if (typeof value !== 'string' || value === '') return Number.NaN;

  const instant = Date.parse(value);
  if (!Number.isNaN(instant)) return instant;
  // Engines differ in what they take beyond the full ISO form.
  const variant = dayjs(value).valueOf();
  return Number.isNaN(variant) ? readMonthDayYear(value) : variant;
}

function readMonthDayYear(text: string): number {
  const [, month, day, year] = (MONTH_DAY_YEAR.exec(text) ?? []).map(Number);
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 ? date.getTime() : Number.NaN;
}

/** The form in which dates are shown, compared and stored: local time with its offset. */
export function serializeDate(value: DateValue = Date.now()): string {
  const instant = readDate(value);
  return Number.isNaN(instant) ? INVALID_DATE : dayjs(instant).format();
}

export const getMostSuitableDateFromInput = (value: unknown): string =>
  serializeDate(readLeniently(value));

/** The same instant in UTC, without a fraction of a second. */
export const serializeInUTC = (instant: number): string =>
  `${new Date(instant).toISOString().slice(0, -'.000Z'.length)}Z`;

/** The day on which a value falls in UTC, as year-month-day. */
export function serializeDayInUTC(value: unknown): string {
  const instant = readLeniently(value);
  return Number.isNaN(instant) ? INVALID_DATE : serializeInUTC(instant).split('T')[0];
}

/**
 * What a "dateTime" link stands for: now, or the start of today, moved by a number of days. Whole
 * days keep the clock time when the clocks change, parts of days are elapsed time.
 */
export function getDateSourceValue(
  source: { options?: { startOfDay?: boolean; offset?: number } },
  inUTC = false,
  now = Date.now(),
): string {
  const { startOfDay, offset = 0 } = source.options ?? {};
  const date = new Date(now);
  if (startOfDay === true) setMomentToDayGranularity(date);
  // An hour that comes twice, as the clocks go back, would be taken for the first one.
  const hasWholeDays = offset !== 0 && Number.isInteger(offset);
  if (hasWholeDays) date.setDate(date.getDate() + offset);
  // The definition holds two hours as 0.083333333333333.
  else date.setTime(date.getTime() + Math.round(offset * DAY));
  return inUTC ? serializeInUTC(date.getTime()) : serializeDate(date);
}

/** Moves the given date to the start of its local day. */
export function setMomentToDayGranularity(date: Date): Date {
  date.setHours(0, 0, 0, 0);
  return date;
}

/** Moves the given date to a whole minute. */
export function setMomentToMinuteGranularity(date: Date): Date {
  date.setSeconds(0);
  return date;
}

/** Milliseconds since 1970 as the days in which formulas count. */
export const toDays = (instant: number): number => instant / DAY;
/** Whole milliseconds: a date cuts the fraction, and a picked time would read a minute early. */
export const fromDays = (days: number): number => Math.round(days * DAY);

/** Comparisons of date values that fall in the same unit; an absent value is now. */
const comparisonsBy = (unitOf: (instant: number) => number) => {
  const unit = (value: DateValue) => unitOf(readOperand(value));
  const comparisons = {
    isSame: (a: DateValue, b: DateValue) => unit(a) === unit(b),
    isBefore: (a: DateValue, b: DateValue) => unit(a) < unit(b),
    isAfter: (a: DateValue, b: DateValue) => unit(a) > unit(b),
    /** From the earlier bound up to, not including, the later one. */
    isBetween: (value: DateValue, from: DateValue, to: DateValue): boolean => {
      if (readOperand(from) > readOperand(to)) return comparisons.isBetween(value, to, from);
      return unit(value) >= unit(from) && unit(value) < unit(to);
    },
  };
  return comparisons;
};

const readOperand = (value: DateValue) => (value === undefined ? Date.now() : readDate(value));

export const byMinute = comparisonsBy((instant) => Math.floor(instant / MINUTE));

export const byDay = comparisonsBy((instant) => {
  const date = new Date(instant);
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
});
