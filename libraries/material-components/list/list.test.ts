/*
 * Checks the arithmetic behind the lists without drawing anything: which rows stand near the
 * window, where a long title breaks and how a search field's border reacts to focus.
 */
import { expect, it } from 'vitest';
import { lightness } from '../../parts/colors';
import { breakTitle } from './LongTitle';
import { rowsNear } from './rows-near';
import { focusedBorder, restingBorder } from './search-bar-look';

/**
 * The list is 1000 high, so in each case `above`, the drawn rows and `below` add up to 1000.
 */
const rows = Array.from({ length: 10 }, () => 100);

// In the middle, the margin of 200 widens 450 to 650 into 250 to 850: rows 0 and 1 end before 250,
// and row 8 is the last to start before 850.
it.each([
  ['at its start', { top: 0, bottom: 200 }, { first: 0, end: 4, above: 0, below: 600 }],
  ['in its middle', { top: 450, bottom: 650 }, { first: 2, end: 9, above: 200, below: 100 }],
  ['at its end', { top: 800, bottom: 1000 }, { first: 5, end: 10, above: 500, below: 0 }],
  [
    'far below the window',
    { top: -900, bottom: -700 },
    { first: 0, end: 0, above: 0, below: 1000 },
  ],
  ['far above it', { top: 1500, bottom: 1700 }, { first: 10, end: 10, above: 1000, below: 0 }],
])('draws the rows near the window of a list that stands %s', (_place, span, expected) => {
  expect(rowsNear(rows, span, 200)).toEqual(expected);
});

// The blank at the break does not count: "one two " fits within 7, though it has 8 characters.
it.each([
  ['fits', 10, ['fits', '']],
  ['just fits', 9, ['just fits', '']],
  ['one two three', 6.9, ['one ', 'two three']],
  ['one two three', 7, ['one two ', 'three']],
  ['withoutblanks', 7.5, ['', 'withoutblanks']],
  // A list that has not been laid out yet has no room at all.
  ['one two', -13.5, ['', 'one two']],
])('breaks "%s" within %d characters', (title, limit, expected) => {
  expect(breakTitle(title, limit)).toEqual(expected);
});

it('makes the border of a search field stand out on focus', () => {
  // The simple preset ignores this black, so the border rests at the light #E0E0E0 and has to
  // darken.
  const light = restingBorder({ customStyles: 'simple', borderColor: '#000000' });
  const dark = restingBorder({ customStyles: 'custom', borderColor: '#333333' });
  const none = restingBorder({ borderSize: 0 });
  expect([light, dark, none].map((border) => focusedBorder(border).size)).toEqual([2, 2, 0]);
  expect(lightness(focusedBorder(light).color)).toBeLessThan(lightness(light.color));
  expect(lightness(focusedBorder(dark).color)).toBeGreaterThan(lightness(dark.color));
});
