import { isDeepStrictEqual } from 'node:util';
import { FIELDS } from '../../app-definition/data-ids';
import type { Values } from './records';

const { users, scheduledSpots, savedSpots, reviews } = FIELDS;

/** Everybody's lists show these: one name without an end would leave no room for the others. */
const NAMES: string[] = [
  users.fullName,
  users.lastName,
  users.username,
  users.companyName,
  users.city,
  scheduledSpots.vendorName,
  scheduledSpots.spotName,
  savedSpots.spotName,
];

/** Each text inside a place or a picture, and all that is in it. */
const MOST_INSIDE = 300;
const MOST_IN_ALL = 5000;

function mostLetters(fieldId: string): number {
  if (NAMES.includes(fieldId)) return 100;
  return fieldId === reviews.comment ? 150 : 1000;
}

/** What to tell whoever has written too much, by field. What was stored before there were limits stays. */
export function lengthProblems(values: Values, stored: Values = {}): Record<string, string> {
  const problems: Record<string, string> = {};
  for (const [fieldId, value] of Object.entries(values)) {
    const most = typeof value === 'object' ? MOST_INSIDE : mostLetters(fieldId);
    if (isTooLong(value, most) && !isDeepStrictEqual(value, stored[fieldId])) {
      problems[fieldId] = `Please enter at most ${most} letters.`;
    }
  }
  return problems;
}

function isTooLong(value: unknown, most: number): boolean {
  if (typeof value === 'string') return value.length > most;
  if (typeof value !== 'object' || value === null) return false;
  const isTooLarge = JSON.stringify(value).length > MOST_IN_ALL;
  return isTooLarge || Object.values(value).some((part) => isTooLong(part, most));
}
