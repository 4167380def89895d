import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import {
  readDate,
  serializeDate,
  setMomentToDayGranularity,
  setMomentToMinuteGranularity,
} from '../../bindings/dates';
import { dataTypes } from '../../constants';

dayjs.extend(localizedFormat);

/** The kinds of date that the definition tells apart, with the form in which each is shown. */
const formats: Record<string, string> = {
  [dataTypes.DATE]: 'llll',
  dateTextInput: 'L',
};
const DAY_FORMAT = 'dddd, LL';

/** Whether a time of day belongs to the date. */
export const getShowTime = (style: string = dataTypes.DATE): boolean => style === dataTypes.DATE;

/** What is picked counts by the minute, or by the day. */
const toPrecision = (date: Date, style?: string): Date =>
  getShowTime(style)
    ? setMomentToMinuteGranularity(new Date(date))
    : setMomentToDayGranularity(new Date(date));

/** The stored form of a picked date; nothing for one that is none. */
export function toStoredDate(date: Date | undefined, style?: string): string | undefined {
  if (!date || Number.isNaN(date.getTime())) return undefined;
  return serializeDate(toPrecision(date, style));
}

/** The date to show for a stored one; now as long as none is stored. */
export function getShownDate(stored: unknown, style?: string): Date {
  const instant = readDate(stored);
  if (Number.isNaN(instant)) return toPrecision(new Date(), style);
  return getShowTime(style) ? new Date(instant) : toPrecision(new Date(instant), style);
}

/** In English everywhere, as all texts of the app are. */
export const formatDate = (date: Date, style: string = dataTypes.DATE): string =>
  dayjs(date)
    .locale('en')
    .format(formats[style] ?? DAY_FORMAT);
