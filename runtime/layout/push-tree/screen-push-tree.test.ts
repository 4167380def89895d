/*
 * Runs the push tree of a screen on a fake clock, to pin when it builds and where it then puts an
 * object. Each test opens the same small page through open(), reports sizes as drawn objects
 * would, moves the clock and reads the y of the lower text.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { LayoutNode, Opening } from '../../types';
import { getPushTree } from './screen-push-tree';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The title ends at 0 + 20 and the note begins at 30, so the note keeps 10 below it. Their widths
 * overlap; otherwise the title would not push the note.
 */
const text = (id: string, adjustedY: number): LayoutNode => ({
  id,
  type: 'label',
  attributes: { x: 0, adjustedY, width: 300, height: 20 },
});
const page: LayoutNode = {
  id: 'page',
  type: 'wrapper',
  children: [text('title', 0), text('note', 30)],
};

/** A new opening of the page, whose two texts have just been drawn. */
function open() {
  const opening = { id: 'opening', params: {} } as Opening;
  const pushTree = getPushTree({ getOpening: () => opening });
  const onBuild = vi.fn();
  pushTree.subscribe(onBuild);
  pushTree.expectSize('title');
  pushTree.expectSize('note');
  pushTree.addObjects([page], 'mobile');
  return { pushTree, onBuild };
}

it('is there as soon as all that was drawn has been measured', () => {
  const { pushTree, onBuild } = open();
  pushTree.setSize('title', { width: 300, height: 40 });
  vi.advanceTimersByTime(50);
  expect(pushTree.getY('note')).toBeUndefined();
  pushTree.setSize('note', { width: 300, height: 20 });
  vi.advanceTimersByTime(1);
  expect(pushTree.getY('note')).toBe(50);
  expect(onBuild).toHaveBeenCalledOnce();
});

it('waits no longer than 300 ms for what nobody measures, or for more and more objects', () => {
  const { pushTree } = open();
  vi.advanceTimersByTime(200);
  for (const text of ['title', 'note']) pushTree.setSize(text, { width: 300, height: 20 });
  // The first expectSize set the time limit, which stays until a build, so this late object holds
  // the build back only to 300 ms.
  pushTree.expectSize('row');
  vi.advanceTimersByTime(99);
  expect(pushTree.getY('note')).toBeUndefined();
  vi.advanceTimersByTime(1);
  expect(pushTree.getY('note')).toBe(30);
});

it('applies what follows together, and changes nothing for what is known', () => {
  const { pushTree, onBuild } = open();
  vi.advanceTimersByTime(1000);
  // The height 30 is built at once, at 1000 ms; 40 and 50 share the build at 1300 ms. With the
  // first one at 300 ms that makes three.
  for (const height of [30, 40, 50]) {
    pushTree.setSize('title', { width: 300, height: height });
    vi.advanceTimersByTime(100);
  }
  vi.advanceTimersByTime(1000);
  expect(pushTree.getY('note')).toBe(60);
  expect(onBuild).toHaveBeenCalledTimes(3);
  // Sizes are rounded, so this equals the known 50 and schedules nothing.
  pushTree.setSize('title', { width: 300, height: 50.2 });
  vi.advanceTimersByTime(1000);
  expect(onBuild).toHaveBeenCalledTimes(3);
});

it('keeps the heights of each opening to itself', () => {
  const [first, second] = [open(), open()];
  first.pushTree.setSize('title', { width: 300, height: 90 });
  vi.advanceTimersByTime(300);
  expect([first.pushTree.getY('note'), second.pushTree.getY('note')]).toEqual([100, 30]);
});
