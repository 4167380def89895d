import { useState } from 'react';
import type { ListItem, RunAction } from '../../../runtime/types';

export interface SelectableItem extends ListItem {
  itemLabel?: string;
  selectedAction?: RunAction | null;
  deselectedAction?: RunAction | null;
}

type Id = ListItem['id'];

/** Keeps which items are selected, and runs an item's own action when that changes. */
export function useSelection(items: readonly SelectableItem[]) {
  const [selected, setSelected] = useState<ReadonlySet<Id>>(new Set());

  // An action can take its item out of the list; should it come back, it is not selected.
  const remaining = items.filter(({ id }) => selected.has(id)).map(({ id }) => id);
  if (remaining.length < selected.size) setSelected(new Set(remaining));

  const mark = (id: Id, isSelected: boolean) =>
    setSelected((before) => {
      const after = new Set(before);
      if (isSelected) after.add(id);
      else after.delete(id);
      return after;
    });

  const change = async (item: SelectableItem, isSelected: boolean) => {
    mark(item.id, isSelected);
    const hasRun = isSelected
      ? await item.selectedAction?.()
      : await item.deselectedAction?.(item.itemLabel);
    if (hasRun === false) mark(item.id, !isSelected);
  };

  /** Selects or deselects the items that are not so already. */
  const select = (changed: readonly SelectableItem[], isSelected: boolean) => {
    for (const item of changed) {
      if (selected.has(item.id) !== isSelected) void change(item, isSelected);
    }
  };

  return { isSelected: ({ id }: SelectableItem) => selected.has(id), select };
}
