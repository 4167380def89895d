/*
 * Checks, by counting the calls of run, that a group which needs no tap starts once for each
 * opening and object.
 */
import { expect, it, vi } from 'vitest';
import type { ActionGroup, BaseProps, Opening, Services } from '../../types';
import { untappedGroup } from './untapped-group';

const group = { actions: [{ id: '1', actionType: 'navigate', options: {} }] } as ActionGroup;

/** The group of an object on a screen. */
const drawnIn = (opening: Opening, objectId: string, run: () => Promise<unknown>) =>
  untappedGroup(
    group,
    run,
    { object: { id: objectId, type: 'libraryComponent' }, app: {} } as BaseProps,
    { getOpening: () => opening } as Services,
  );

it('opens the next screen once for each opening of its own and each object', async () => {
  const run = vi.fn(async () => true);
  const first = { id: '1', params: {} };
  await drawnIn(first, 'customers', run).once();
  // Every drawnIn makes a new group, so the memory of the first run must live outside it.
  await drawnIn(first, 'customers', run).once();
  expect(run).toHaveBeenCalledTimes(1);
  // Another object, then another opening: 1 + 2 = 3 runs.
  await drawnIn(first, 'vendors', run).once();
  await drawnIn({ id: '2', params: {} }, 'customers', run).once();
  expect(run).toHaveBeenCalledTimes(3);
});
