/*
 * Passes single values through formatValue and compares the results with what an object should
 * show; one test gives typed texts to parseStringToNumber instead. The format helper wraps a value
 * in a field link of the given type and adds a fixed clock. The date cases repeat per time zone,
 * so what depends on the zone has to be computed inside a test, after the hook has set it.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { type DataType, dataTypes } from '../constants';
import type { BindingSource, Format } from '../types';
import { formatValue } from './formats';
import { parseStringToNumber } from './numbers';

// Vitest lifts this call above the imports, so the modules under test already load with the German
// locale.
vi.mock('../../platform/locale', () => ({ getUserLocale: () => 'de-DE' }));

/**
 * A function, since text without an offset is read in the local zone: parsed on loading, noon
 * would be that of the machine and not of the stubbed zone.
 */
const NOON = () => Date.parse('2024-05-01T12:00:00');

const format = (dataType: DataType, value: unknown, type?: Format['type'], words: Format = {}) =>
  formatValue({ source: { type: 'field', dataType } }, value, { type, ...words }, { now: NOON });

describe('numbers', () => {
  const vendors = { suffix: 'vendors', suffixSingular: 'vendor' };
  it.each([
    [1234, {}, '1,234'],
    [4.567, {}, '4.57'],
    [12.5, {}, '12.5'],
    [[3, 7], {}, '3 - 7'],
    [1, vendors, '1 vendor'],
    [0, vendors, '0 vendors'],
    [1, { suffix: 'vendors' }, '1'],
    [2, { prefix: 'about', prefixSingular: 'just' }, 'about 2'],
    [1, { prefix: 'about', prefixSingular: 'just' }, 'just 1'],
  ])('%j with commas and %j', (value, words, shown) => {
    expect(format(dataTypes.NUMBER, value, 'commas', words)).toBe(shown);
  });

  it('stay numbers without a format', () => {
    expect(format(dataTypes.NUMBER, '12')).toBe(12);
  });

  // Three digits are kept, and rounding can carry into the next unit: 999,500 becomes 1000K and so
  // 1M, while 999,499 stays 999K.
  it.each([
    [1234, '1.23K'],
    [12345, '12.3K'],
    [123456, '123K'],
    [100000, '100K'],
    [1e6, '1M'],
    [999, '999'],
    [-1500, '-1.5K'],
    [999.6, '1K'],
    [999_499, '999K'],
    [999_500, '1M'],
    [-999_500_000, '-1B'],
  ])('%d abbreviated', (value, shown) => {
    expect(format(dataTypes.NUMBER, value, 'abbreviated')).toBe(shown);
  });

  // The space before the sign is a no-break one; a plain space would fail the comparison.
  it.each([
    [{}, '1.234,50\u00a0$'],
    [{ currency: 'eur' }, '1.234,50\u00a0€'],
    [{ currency: 'tacos' }, '1,234.5'],
  ])('as an amount with %j, on a German phone', (settings, shown) => {
    expect(format(dataTypes.NUMBER, 1234.5, 'currency', settings)).toBe(shown);
  });

  // A comma counts as a decimal point, so '1,234' gives 1.234 and '1,234.56' gives 0. The letter
  // drops out of '1e5', which leaves 15.
  it('are read as people type them', () => {
    const texts = ['12.50', '3,5', '1,234', '1,234.56', '-7', '7-', 'abc', '42 kg', '1e5', '', 8];
    expect(texts.map(parseStringToNumber)).toStrictEqual([
      12.5,
      3.5,
      1.234,
      0,
      -7,
      7,
      0,
      42,
      15,
      '',
      8,
    ]);
  });
});

describe.each(['America/Chicago', 'UTC', 'Asia/Kolkata'])('dates in %s', (zone) => {
  beforeAll(() => void vi.stubEnv('TZ', zone));
  afterAll(() => void vi.unstubAllEnvs());

  it.each([
    ['absoluteDatetime', '2024-05-01T15:07:00', '5/1/2024 3:07 PM'],
    ['time', '2024-05-01T15:07:00', '3:07 PM'],
    ['time', '2024-05-01T12:00:00', '12:00 PM'],
    ['time', '2024-05-01T00:05:00', '12:05 AM'],
    ['relativeDate', '2024-05-01T14:00:00', 'in 2 hours'],
    ['relativeDate', '2024-04-28T12:00:00', '3 days ago'],
    ['time', 'soon', 'Invalid date'],
    [undefined, '2024-05-01T19:07:00Z', '2024-05-01T19:07:00Z'],
  ] as const)('%s of %s', (type, value, shown) => {
    expect(format(dataTypes.DATE, value, type)).toBe(shown);
  });

  // Taken as midnight in UTC, this day would start at 19:00 on 30 April in Chicago and show as
  // 4/30/2024.
  it('shows a day as the same day everywhere', () => {
    expect(format(dataTypes.DATE_ONLY, '2024-05-01')).toBe('2024-05-01');
    expect(format(dataTypes.DATE_ONLY, '2024-05-01', 'dateOnlyAbsoluteDate')).toBe('5/1/2024');
    expect(format(dataTypes.DATE_ONLY, '2024-05-01', 'dateOnlyRelative')).toBe('12 hours ago');
  });
});

it('hands coordinates to map links whole, whatever the format', () => {
  const place: BindingSource = { type: 'field', dataType: 'location' };
  const latitude: BindingSource = {
    type: 'field',
    dataType: 'number',
    fieldId: 'coordinates.latitude',
    source: place,
  };
  // As plain text 0.0000001 would be 1e-7. Twelve fixed decimals avoid the exponent, and trimming
  // their zeros leaves 100 whole.
  const shown = [37.774929, -97.3301, 0.0000001, 100].map((value) =>
    formatValue({ source: latitude }, value, { type: 'commas' }),
  );
  expect(shown).toStrictEqual(['37.774929', '-97.3301', '0.0000001', '100']);
});

it('shows empty values as the empty text, and leaves an empty picture alone', () => {
  expect(
    [null, undefined, [], false, 0].map((value) => format(dataTypes.TEXT, value)),
  ).toStrictEqual(['', '', '', false, 0]);
  expect(format(dataTypes.IMAGE, null)).toBeNull();
});

it('turns the name of an upload into its address', () => {
  const context = {
    isUploadURL: true,
    getImageUploadsBaseURL: () => 'https://images',
    getFileUploadsBaseURL: () => 'https://files',
  };
  // The type of the parent source picks the base address, so the link itself needs none.
  const address = (dataType: DataType) =>
    formatValue({ source: { type: 'field' } }, 'menu.jpg', undefined, {
      ...context,
      parentSource: { dataType },
    });
  expect(address('image')).toBe('https://images/menu.jpg?orient');
  expect(address('file')).toBe('https://files/menu.jpg?orient');
});
