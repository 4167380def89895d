// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '../../draw-in-test';
import { type SelectableItem, useSelection } from './use-selection';

let selection: ReturnType<typeof useSelection>;
function Selection({ items }: { items: SelectableItem[] }) {
  selection = useSelection(items);
  return null;
}

it('runs the own action of each newly selected item, and forgets items that left', async () => {
  const close = vi.fn(async (_id: string) => true);
  const vendor = (id: string): SelectableItem => ({ id, selectedAction: () => close(id) });
  const [tacos, waffles, noodles] = ['tacos', 'waffles', 'noodles'].map(vendor);
  const { redraw } = await draw(<Selection items={[tacos, waffles, noodles]} />);

  await act(async () => selection.select([waffles], true));
  await act(async () => selection.select([tacos, waffles, noodles], true));
  expect(close.mock.calls).toEqual([['waffles'], ['tacos'], ['noodles']]);

  await redraw(<Selection items={[tacos]} />);
  await redraw(<Selection items={[tacos, waffles]} />);
  expect([tacos, waffles].map(selection.isSelected)).toEqual([true, false]);
});

it('deselects an item whose action did not run to its end', async () => {
  const item = { id: 1, selectedAction: async () => false };
  await draw(<Selection items={[item]} />);
  await act(async () => selection.select([item], true));
  expect(selection.isSelected(item)).toBe(false);
});
