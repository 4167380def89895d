/*
 * Checks how date texts are read, how "dateTime" sources move the clock, and how values compare by
 * minute and by day. The main suite runs once per time zone, with TZ stubbed before its tests, so
 * a mix-up of local time and UTC shows in New York even where UTC hides it. The last cases set New
 * York themselves, for the days on which its clocks change.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { byDay, byMinute, getDateSourceValue, getMostSuitableDateFromInput } from './dates';

afterAll(() => vi.unstubAllEnvs());

describe.each([
  ['America/New_York', '-04:00', '2024-04-30T20:00:00-04:00'],
  ['UTC', '+00:00', '2024-05-01T00:00:00+00:00'],
])('in %s', (zone, offset, midnightInUTC) => {
  beforeAll(() => void vi.stubEnv('TZ', zone));

  it.each([
    ['2024-05-01', midnightInUTC],
    ['2024-05-01T10:00:00', `2024-05-01T10:00:00${offset}`],
    ['05-01-2024', `2024-05-01T00:00:00${offset}`],
    ['5. 1. 2024', `2024-05-01T00:00:00${offset}`],
    ['abc', 'Invalid date'],
    ['', 'Invalid date'],
    [null, 'Invalid date'],
  ])('reads %j as %s', (input, date) => {
    expect(getMostSuitableDateFromInput(input)).toBe(date);
  });

  it('moves the clock of a "dateTime" source', () => {
    // Built inside the test, because the body of describe runs before beforeAll has set the zone.
    const now = new Date(2024, 4, 1, 15, 7, 9, 500).getTime();
    const source = (options: object) => getDateSourceValue({ options }, false, now);
    expect(source({})).toBe(`2024-05-01T15:07:09${offset}`);
    expect(source({ startOfDay: true, offset: 1 })).toBe(`2024-05-02T00:00:00${offset}`);
    // This part of a day comes to just under 7,200,000 milliseconds and is rounded to two full
    // hours; the next one is five minutes back.
    expect(source({ offset: 0.083333333333333 })).toBe(`2024-05-01T17:07:09${offset}`);
    expect(source({ offset: -0.003472222222222 })).toBe(`2024-05-01T15:02:09${offset}`);

    const midnight = new Date(2024, 4, 2).toISOString().replace('.000', '');
    expect(getDateSourceValue({ options: { startOfDay: true, offset: 1 } }, true, now)).toBe(
      midnight,
    );
  });

  it('compares dates by the minute, days by the day, and swaps reversed bounds', () => {
    const [early, late, next] = ['10:05:10', '10:05:59', '10:06:00'].map((t) => `2024-05-01T${t}`);
    expect(byMinute.isSame(early, late)).toBe(true);
    expect(byMinute.isAfter(late, early)).toBe(false);
    expect(byMinute.isAfter(next, late)).toBe(true);
    expect(byDay.isSame('2024-05-01', late)).toBe(true);

    // The bounds stand in reverse, so they are swapped first: 11:00 belongs to the range, 12:00
    // does not.
    const between = (time: string) =>
      byMinute.isBetween(`2024-05-01T${time}`, '2024-05-01T12:00:00', '2024-05-01T11:00:00');
    expect(['10:59:59', '11:00:00', '11:59:59', '12:00:00'].map(between)).toStrictEqual([
      false,
      true,
      true,
      false,
    ]);
  });
});

it.each([
  [
    'keeps the clock time when whole days are added',
    '2024-03-09T20:00-05:00',
    1,
    '2024-03-10T20:00:00-04:00',
  ],
  [
    'is no hour early in the hour that comes twice',
    '2024-11-03T01:30-05:00',
    0,
    '2024-11-03T01:30:00-05:00',
  ],
])('%s while the clocks change', (_, now, offset, date) => {
  // The first case spans 23 elapsed hours. In the second, setting the day would turn -05:00 into
  // -04:00, so an offset of 0 must not take that path.
  vi.stubEnv('TZ', 'America/New_York');
  expect(getDateSourceValue({ options: { offset } }, false, Date.parse(now))).toBe(date);
});
