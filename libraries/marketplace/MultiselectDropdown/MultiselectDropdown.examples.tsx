import { useState } from 'react';
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { MultiselectDropdown } from './MultiselectDropdown';

const vendors = ['tacos', 'dumplings', 'waffles', 'burgers', 'noodles', 'pretzels'].map((name) => ({
  id: name,
  itemLabel: `${name}@plates.example`,
  selectedAction: slowAction,
  deselectedAction: slowAction,
}));

/** Selecting an item changes its record so that the list no longer holds it. */
function Leaving() {
  const [items, setItems] = useState(vendors);
  const leave = (id: string) => async () => {
    await slowAction();
    setItems((current) => current.filter((item) => item.id !== id));
  };
  return (
    <MultiselectDropdown
      {...host}
      itemList={items.map((item) => ({ ...item, selectedAction: leave(item.id) }))}
    />
  );
}

export const multiselectDropdownExamples: ComponentExamples = {
  component: 'MultiselectDropdown',
  states: {
    'items that stay': <MultiselectDropdown {...host} itemList={vendors} />,
    'items that leave the list': <Leaving />,
    'without items': <MultiselectDropdown {...host} itemList={[]} />,
    loading: <MultiselectDropdown {...host} />,
  },
};
