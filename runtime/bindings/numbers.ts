import { getUserLocale } from '../../platform/locale';
import { numberFormats } from '../constants';
import type { Format } from '../types';

const upToDecimals = (maximumFractionDigits: number) =>
  new Intl.NumberFormat('en-US', { maximumFractionDigits });

const withDecimals = [upToDecimals(0), upToDecimals(1), upToDecimals(2)];

/** Without a format the value stays a number, so that components can compute with it. */
export function formatNumber(value: unknown, format: Format = {}): string | number {
  if (Array.isArray(value)) {
    const [first, ...rest] = value.map((entry) => formatNumber(entry, format));
    return rest.length ? [first, ...rest].join(' - ') : first;
  }
  const number = Number(value);
  switch (format.type) {
    case numberFormats.COMMAS:
      return withDecimals[2].format(number);
    case numberFormats.ABBREVIATED:
      return abbreviate(number);
    case numberFormats.ABBREVIATED_CURRENCY:
      return number < 0 ? `-$${abbreviate(-number)}` : `$${abbreviate(number)}`;
    case numberFormats.CURRENCY:
      return formatCurrency(number, format.currency || 'usd');
    default:
      return number;
  }
}

const MAGNITUDES = [
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

/** Three significant digits: 1.23K, 12.3K, 123K. */
function abbreviate(number: number): string {
  // 999,600 is a million by then, not a thousand thousands.
  const rounded = Number(Math.abs(number).toPrecision(3));
  const [size, letter] = MAGNITUDES.find(([size]) => rounded >= size) ?? [1, ''];
  const scaled = number / size;
  const wholeDigits = Math.trunc(Math.abs(scaled)).toString().length;
  return `${withDecimals[Math.max(0, 3 - wholeDigits)].format(scaled)}${letter}`;
}

function formatCurrency(number: number, currency: string): string {
  try {
    return number.toLocaleString(getUserLocale(), { style: 'currency', currency });
  } catch {
    // Not a currency code: the amount is still worth showing.
    return withDecimals[2].format(number);
  }
}

/**
 * Reads what people type as a number. Digits count, a minus in front, and the first comma and point
 * as the decimal point; what cannot be read then is 0. Other values and "" come back as they are.
 */
export function parseStringToNumber<T>(value: T): T | number {
  if (typeof value !== 'string' || value === '') return value;
  const readable = value.replace(/\D/g, (character, index) => {
    if (character === '-') return index === 0 ? '-' : '';
    const isSeparator = character === ',' || character === '.';
    return isSeparator && value.indexOf(character) === index ? '.' : '';
  });
  return Number(readable) || 0;
}
