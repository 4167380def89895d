import { expect, it } from 'vitest';
import type { Transition } from '../../constants';
import { getScreenMove } from './transitions';

const WINDOW = { width: 375, height: 667 };

it.each<[string, boolean, string, [number, number], boolean, boolean]>([
  // transition, Android's style, axis, [top from, lower to], fades in, dims the lower one
  ['PUSH', true, 'translateY', [100, -10], true, true],
  ['PUSH', false, 'translateX', [375, -37.5], false, true],
  ['MODAL', true, 'translateY', [100, 0], true, true],
  ['MODAL', false, 'translateY', [667, 0], false, true],
  ['NONE', true, 'translateX', [0, 0], false, true],
  ['SLIDE_LEFT', true, 'translateX', [377, -377], false, false],
  ['SLIDE_RIGHT', false, 'translateX', [-377, 377], false, false],
  ['SLIDE_UP', true, 'translateY', [669, -669], false, false],
  ['SLIDE_DOWN', false, 'translateY', [-669, 669], false, false],
  ['FLOAT_LEFT', true, 'translateX', [375, 0], false, true],
  ['FLOAT_RIGHT', false, 'translateX', [-375, 0], false, true],
  ['FLOAT_UP', true, 'translateY', [667, 0], false, true],
  ['FLOAT_DOWN', false, 'translateY', [-667, 0], false, true],
  ['SIDEWAYS', false, 'translateX', [0, 0], false, true],
])('%s, Android %s', (name, isAndroid, axis, [topFrom, lowerTo], fadesIn, dimsLower) => {
  const move = getScreenMove(`TRANSITION_${name}` as Transition, WINDOW, isAndroid);
  expect(move).toEqual({ axis, topFrom, lowerTo, fadesIn, dimsLower });
});
