// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '../../draw-in-test';
import { MultiselectDropdown } from './MultiselectDropdown';

/** The dialog lies over the page, not in it. */
const rows = () => [...document.querySelectorAll<HTMLElement>('[role="checkbox"]')];

it('selects all items at once, and closes when the last one has left the list', async () => {
  const close = vi.fn(async (_name: string) => true);
  const items = ['Smoke', 'Waffles'].map((itemLabel, id) => ({
    id,
    itemLabel,
    selectedAction: () => close(itemLabel),
  }));
  const { tap, redraw } = await draw(
    <MultiselectDropdown itemList={items} stringOverrides={{ selectSomeItems: undefined }} />,
  );
  await tap('button', 'Select some items...');
  expect(rows().map((row) => row.getAttribute('aria-label'))).toEqual([
    'Select all',
    'Smoke',
    'Waffles',
  ]);
  await act(async () => rows()[0].click());
  expect(close.mock.calls).toEqual([['Smoke'], ['Waffles']]);
  await redraw(<MultiselectDropdown itemList={[]} />);
  expect(rows()).toEqual([]);
});

it('opens to say that there is nothing to select, but only once that is known', async () => {
  const { tap, redraw } = await draw(<MultiselectDropdown />);
  const dialog = () => document.querySelector('[role="dialog"]');
  await tap('button', 'Select some items...');
  expect(dialog()).toBeNull();
  await redraw(<MultiselectDropdown itemList={[]} />);
  await tap('button', 'Select some items...');
  expect(dialog()?.textContent).toContain('No Results');
});
