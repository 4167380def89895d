// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { dividerInset, rowLayout } from './row-layout';
import { SimpleList } from './SimpleList';
import type { SimpleListItem } from './simple-list-item';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const row = (id: number, text: string, subtitle = ''): SimpleListItem => ({
  id,
  firstLine: { text },
  secondLine: { text: subtitle },
});
const trucks = [row(1, 'Big TACO Truck'), row(2, 'Smoke', 'Tacos and ribs'), row(3, 'Waffles')];

async function type(page: HTMLElement, ...texts: string[]) {
  const field = page.querySelector('input') as HTMLInputElement;
  // Past React, which takes a value that it has seen set for no change.
  const value = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value');
  for (const text of texts) {
    await act(async () => {
      value?.set?.call(field, text);
      field.dispatchEvent(new Event('input', { bubbles: true }));
      vi.advanceTimersByTime(299);
    });
  }
}

it('searches both lines in any case, once typing has paused', async () => {
  const { page, find } = await draw(
    <SimpleList items={trucks} searchBar={{ enabled: true }} dividerType="inset" />,
  );
  const shown = () => find('listitem').map((item) => item.textContent);
  const isUnderlined = (item: HTMLElement) =>
    [...item.children].some((part) => getComputedStyle(part).height === '1px');

  await type(page, 'T', 'TA', 'TAC');
  expect(shown()).toHaveLength(3);
  await act(async () => vi.advanceTimersByTime(1));
  expect(shown()).toEqual(['Big TACO Truck', 'Smoke']);
  expect(find('listitem').map(isUnderlined)).toEqual([true, false]);

  await type(page, 'sushi');
  await act(async () => vi.advanceTimersByTime(1));
  expect(shown()).toEqual([]);
  expect(page.textContent).toBe('No Results');
  expect(page.querySelector('input')).not.toBeNull();
});

it('finds the words of a row whatever stands between them', async () => {
  const { page, find } = await draw(
    <SimpleList
      items={[row(1, 'Smoke', 'Barbecue\u00a0in\u00a0\nKansas'), row(2, 'Waffles')]}
      searchBar={{ enabled: true }}
    />,
  );
  // The keyboards of phones put a blank after the words that they complete.
  await type(page, 'barbecue in kansas ');
  await act(async () => vi.advanceTimersByTime(1));
  expect(find('listitem').map((item) => item.textContent)).toEqual(['Smoke']);
});

it('keeps what it is searched for while other records are on their way', async () => {
  const list = (items?: SimpleListItem[]) => (
    <SimpleList items={items} searchBar={{ enabled: true }} />
  );
  const { page, find, redraw } = await draw(list(trucks));
  await type(page, 'Taco');
  await act(async () => vi.advanceTimersByTime(1));
  await redraw(list());
  await redraw(list([row(4, 'Waffles'), row(5, 'Taco Tornado')]));
  expect(page.querySelector('input')?.value).toBe('Taco');
  expect(find('listitem').map((item) => item.textContent)).toEqual(['Taco Tornado']);
});

it('shows a spinner before its records have arrived, and the empty state alone without any', async () => {
  const look = {
    getFlags: () => ({ hasUpdatedLoadingStates: true }),
    listHeader: { enabled: true, header: 'Trucks' },
    searchBar: { enabled: true },
    listEmptyState: { title: 'None near you' },
  };
  const { page, redraw, find } = await draw(<SimpleList {...look} />);
  expect(find('progressbar')).toHaveLength(1);
  expect(page.textContent).toBe('');
  await redraw(<SimpleList {...look} items={[]} />);
  expect(page.textContent).toBe('None near you');
  expect(page.querySelector('input')).toBeNull();
});

it('runs the action of the row, of its picture or of its icon, and once for two taps', async () => {
  const [open, enlarge, remove] = [pendingAction(), pendingAction(), pendingAction()];
  const { tap } = await draw(
    <SimpleList
      items={[
        {
          ...row(1, 'Smoke'),
          onPress: open.action,
          leftSection: { enabled: true, type: 'image', onPress: enlarge.action },
          rightSection: { enabled: true, icon: 'delete', onPress: remove.action },
        },
      ]}
    />,
  );
  const calls = () => [open, enlarge, remove].map((action) => action.calls.length);
  await tap('button', 'Delete, Smoke');
  expect(calls()).toEqual([0, 0, 1]);
  await tap('button', 'Picture');
  await tap('button', 'Picture');
  expect(calls()).toEqual([0, 1, 1]);
  await tap('button', 'Smoke');
  await tap('button', 'Smoke');
  expect(calls()).toEqual([1, 1, 1]);
});

it.each([
  [undefined, 326, 16],
  [{ enabled: true, type: 'avatar' }, 270, 72],
  [{ enabled: true, type: 'icon' }, 270, 72],
  [{ enabled: true, type: 'image' }, 254, 88],
  [{ enabled: false, type: 'image' }, 326, 16],
])('leaves room beside %o', (leftSection, textWidth, inset) => {
  const item = { id: 1, leftSection };
  expect(rowLayout(item, 358).textWidth).toBe(textWidth);
  expect(rowLayout({ ...item, rightSection: { enabled: true } }, 358).textWidth).toBe(
    textWidth - 36,
  );
  expect(dividerInset(leftSection, 'inset')).toBe(inset);
});
