import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { type DateFormat, dataTypes, formatters } from '../constants';
import type { BindingSource, EvaluationContext, Format } from '../types';
import { isMap } from '../values/maps';
import { uprightAddress } from '../values/uploads';
import { INVALID_DATE, readDate, serializeDayInUTC, serializeInUTC } from './dates';
import { formatNumber } from './numbers';
import { isLink } from './sources';

dayjs.extend(relativeTime);

/** The size from which on a picked file is refused, in bytes. */
export const dataLimit = 50_000_000;

const { date, dateOnly } = formatters;

const padded = (number: number) => String(number).padStart(2, '0');

const writeDay = (day: Date) => `${day.getMonth() + 1}/${day.getDate()}/${day.getFullYear()}`;

const writeTime = (day: Date) =>
  `${day.getHours() % 12 || 12}:${padded(day.getMinutes())} ${day.getHours() < 12 ? 'AM' : 'PM'}`;

const byPattern = (pattern: string) => (day: Date) => dayjs(day).format(pattern);

/**
 * Dates are in English everywhere, as the texts around them are. Every row of a list may show one or
 * two, at every change of the store: the usual ones are written without the help of a library.
 */
const writers: Partial<Record<DateFormat, (day: Date) => string>> = {
  [date.ABSOLUTE_DATETIME]: (day) => `${writeDay(day)} ${writeTime(day)}`,
  [date.ABSOLUTE_DATE]: writeDay,
  [date.TIME]: writeTime,
  [date.ISO]: (day) => serializeInUTC(day.getTime()),
  [date.UNIVERSAL_DATE]: byPattern('D/M/YYYY'),
  [date.DAY_NUMBER]: byPattern('D'),
  [date.MONTH_NUMBER]: byPattern('M'),
  [date.MONTH_NAME_SHORT]: byPattern('MMM'),
  [date.MONTH_NAME_LONG]: byPattern('MMMM'),
  [date.WEEK_DAY_SHORT]: byPattern('ddd'),
  [date.WEEK_DAY_LONG]: byPattern('dddd'),
  [date.YEAR_NUMBER_SHORT]: byPattern('YY'),
  [date.YEAR_NUMBER_LONG]: byPattern('YYYY'),
};

/** Without a format the stored text stays as it is. */
function formatDate(value: unknown, format: Format = {}, now = Date.now()): unknown {
  const type = format.type as DateFormat | undefined;
  const write = type && writers[type];
  const isRelative = type === date.RELATIVE || type === date.RELATIVE_SHORT;
  if (!write && !isRelative) return value;

  const instant = readDate(value);
  if (Number.isNaN(instant)) return INVALID_DATE;
  return write ? write(new Date(instant)) : dayjs(instant).from(now, type === date.RELATIVE_SHORT);
}

/** Each format of a day looks like the date format of the same name. */
const formatsOfDays = new Map<unknown, DateFormat>(
  Object.entries(dateOnly).map(([name, type]) => [type, date[name as keyof typeof dateOnly]]),
);

/** Without a format a day shows as year-month-day. */
function formatDateOnly(value: unknown, format: Format = {}, now = Date.now()): unknown {
  const type = formatsOfDays.get(format.type);
  if (!type || type === date.ISO) return serializeDayInUTC(value);
  const [day] = String(value).split('T');
  return formatDate(day, { type }, now);
}

/**
 * What an object shows of a value, by the type of the link that it comes from. An empty value shows
 * as the empty text, so that texts around it stay whole; an empty picture stays as it is.
 */
export function formatValue(
  { source }: { source?: unknown },
  value: unknown,
  format: Format = {},
  context: EvaluationContext = {},
): unknown {
  if (!isMap(source)) return '';
  const link = source as BindingSource;
  const { dataType } = link;
  if (value === undefined || value === null || value === '' || isEmptyList(value)) {
    return dataType === dataTypes.IMAGE ? value : '';
  }
  const uploadsURL = context.isUploadURL && getUploadsURL(context);
  if (uploadsURL) return uprightAddress(uploadsURL, String(value));
  return addWords(formatByType(link, value, format, context), value, dataType, format);
}

const isEmptyList = (value: unknown) => Array.isArray(value) && value.length === 0;

function getUploadsURL(context: EvaluationContext): string | undefined {
  const field = context.parentSource as BindingSource | undefined;
  return field?.dataType === dataTypes.IMAGE
    ? context.getImageUploadsBaseURL?.()
    : context.getFileUploadsBaseURL?.();
}

function formatByType(
  link: BindingSource,
  value: unknown,
  format: Format,
  { now }: EvaluationContext,
): unknown {
  if (isCoordinate(link)) return formatCoordinate(value);
  switch (link.dataType) {
    case dataTypes.DATE:
      return formatDate(value, format, now?.());
    case dataTypes.DATE_ONLY:
      return formatDateOnly(value, format, now?.());
    case dataTypes.NUMBER:
      return formatNumber(value, format);
    default:
      return value;
  }
}

const isCoordinate = ({ source, fieldId }: BindingSource) =>
  isLink(source) &&
  source.dataType === dataTypes.LOCATION &&
  fieldId?.split('.')[0] === 'coordinates';

/** Coordinates go into addresses: all their digits, no grouping and no exponent. */
const formatCoordinate = (value: unknown): string =>
  Number(value)
    .toFixed(12)
    .replace(/\.?0+$/, '');

/** At exactly 1 the singular words take the place of the others, even where there are none. */
function addWords(
  formatted: unknown,
  value: unknown,
  dataType: BindingSource['dataType'],
  format: Format,
): unknown {
  const isSingular = dataType === dataTypes.NUMBER && Number(value) === 1;
  const prefix = isSingular ? format.prefixSingular : format.prefix;
  const suffix = isSingular ? format.suffixSingular : format.suffix;
  const withPrefix = prefix ? `${prefix} ${formatted}` : formatted;
  return suffix ? `${withPrefix} ${suffix}` : withPrefix;
}
