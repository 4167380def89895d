/*
 * Checks the zoom geometry in a box of 400 by 200, whose middle is at 200, 100.
 */
import { expect, it } from 'vitest';
import { enlarge, FITTED, move } from './zoom';

const box = { width: 400, height: 200 };

it('keeps what lies under the finger there, between the whole picture and its largest size', () => {
  const finger = { x: 300, y: 100 };
  // The finger is 100 right of the middle, so doubling gives x = 100 - 100 * 2 = -100.
  const twice = enlarge(FITTED, 2, finger, box, 4);
  expect(twice).toEqual({ scale: 2, x: -100, y: 0 });
  expect(enlarge(twice, 10, finger, box, 4)).toEqual({ scale: 4, x: -300, y: 0 });
  expect(enlarge(twice, 0.1, finger, box, 4)).toEqual(FITTED);
});

it('moves a picture until its edge would come into the box', () => {
  const twice = { scale: 2, x: 0, y: 0 };
  expect(move(twice, { x: 50, y: -50 }, box)).toEqual({ scale: 2, x: 50, y: -50 });
  // At scale 2 the picture overhangs by 200 at each side and 100 above and below, which are the
  // limits.
  expect(move(twice, { x: 999, y: -999 }, box)).toEqual({ scale: 2, x: 200, y: -100 });
  expect(move(FITTED, { x: 50, y: 50 }, box)).toEqual(FITTED);
});
