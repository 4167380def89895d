import { expect, it } from 'vitest';
import { overhang } from './ActionButton';

it.each([
  ['left', 30],
  ['center', 15],
  ['right', 0],
])('grows from 120 to 150 points to the side "%s"', (side, moved) => {
  expect(overhang(side, 150, 120)).toBe(moved);
});
