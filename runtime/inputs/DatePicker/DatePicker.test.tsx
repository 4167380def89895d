// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { link, openApp, openingOf, screen } from '../../shell/fixtures/open-app';
import { tellTime } from '../../store/clock';
import { getRawValue, resetValue } from '../../store/form-inputs';
import type { Attributes } from '../../types';
import { pass, typeInto } from '../fixtures/type-into';
import { formatDate, getShownDate, toStoredDate } from './picked-date';

/** How far the zone of this run is from UTC, as stored dates tell it. */
const SUMMER = process.env.TZ === 'Asia/Kolkata' ? '+05:30' : '-05:00';
const WINTER = process.env.TZ === 'Asia/Kolkata' ? '+05:30' : '-06:00';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 4, 1, 11, 30, 20) });
});
afterEach(() => {
  vi.useRealTimers();
});

async function openPicker(attributes: Attributes) {
  const picker = { id: 'until', type: 'date-picker' as const, attributes };
  const app = await openApp([screen('home', picker, link('next')), screen('next')]);
  return {
    ...app,
    shown: () => app.top().querySelector('[role="button"]')?.textContent,
    stored: () => getRawValue(app.store.getState(), openingOf('home'), 'until'),
  };
}

const inThreeHours = { type: 'dateTime', options: { offset: 0.125, startOfDay: false } };

it('offers a time from now, which stays while the clock goes on, until it has passed or is reset', async () => {
  const { shown, stored, store } = await openPicker({ defaultDate: inThreeHours });
  expect(shown()).toBe('Wed, May 1, 2024 2:30 PM');
  expect(stored()).toBe(`2024-05-01T14:30:20${SUMMER}`);

  await pass(60 * 60_000);
  await act(async () => void store.dispatch(tellTime(Date.now())));
  expect(shown()).toBe('Wed, May 1, 2024 2:30 PM');
  await act(async () => void store.dispatch(resetValue(openingOf('home'), 'until')));
  expect(shown()).toBe('Wed, May 1, 2024 3:30 PM');

  await pass(5 * 60 * 60_000);
  await act(async () => void store.dispatch(tellTime(Date.now())));
  expect(shown()).toBe('Wed, May 1, 2024 8:30 PM');
});

it('shows the time that it is, in grey, as long as there is none', async () => {
  const { shown, stored, top } = await openPicker({});
  expect(shown()).toBe('Wed, May 1, 2024 11:30 AM');
  expect(stored()).toBeUndefined();
  const text = top().querySelector('[role="button"] > div') as HTMLElement;
  expect(getComputedStyle(text).color).toContain('158, 158, 158');
});

it('takes the picked time, unless it is cancelled', async () => {
  const { shown, stored } = await openPicker({ defaultDate: inThreeHours });
  const tap = (words: string) =>
    act(async () => {
      const buttons = [...document.querySelectorAll<HTMLElement>('[role="button"]')];
      buttons.find(({ textContent }) => textContent === words)?.click();
    });
  const pick = async (time: string, button: string) => {
    await tap(String(shown()));
    await typeInto(document.querySelector('input'), time);
    await tap(button);
  };
  await pick('2024-12-24T18:05', 'Cancel');
  expect(shown()).toBe('Wed, May 1, 2024 2:30 PM');
  // As when people type the year in two digits.
  await pick('0024-12-24T18:05', 'OK');
  expect(shown()).toBe('Tue, Dec 24, 2024 6:05 PM');
  expect(stored()).toBe(`2024-12-24T18:05:00${WINTER}`);
  expect(document.querySelector('[role="dialog"]')).toBeNull();
});

it.each([
  [undefined, `2024-05-01T14:30:00${SUMMER}`, 'Wed, May 1, 2024 2:30 PM'],
  ['dateOnly', `2024-05-01T00:00:00${SUMMER}`, 'Wednesday, May 1, 2024'],
  ['dateTextInput', `2024-05-01T00:00:00${SUMMER}`, '05/01/2024'],
])('keeps the precision of the kind %s', (style, stored, shown) => {
  expect(toStoredDate(new Date(2024, 4, 1, 14, 30, 45), style)).toBe(stored);
  // The service gives the same instant back in UTC, and the clocks may have changed since.
  vi.setSystemTime(new Date(2024, 11, 24));
  expect(formatDate(getShownDate(new Date(stored).toISOString(), style), style)).toBe(shown);
});
