// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { IconToggle, type IconToggleProps } from './IconToggle';

const isOn = (element: HTMLElement) => element.getAttribute('aria-checked') === 'true';

async function drawToggle(stored: boolean, actions: Partial<IconToggleProps> = {}) {
  const write = pendingAction();
  // The icon and the input come after the spread, so `actions` cannot replace them.
  const toggle = (value: boolean) => (
    <IconToggle {...actions} activeIcon="star" input={{ value, onChange: write.action }} />
  );
  const { redraw, find, tap } = await draw(toggle(stored));
  return {
    write,
    store: (value: boolean) => redraw(toggle(value)),
    // The name "Star" is derived from `activeIcon`, as no label is given.
    tap: () => tap('switch', 'Star'),
    isOn: () => isOn(find('switch')[0]),
  };
}

it('shows each choice at once, writes it, and follows the stored value again later', async () => {
  const { write, store, tap, isOn } = await drawToggle(false);
  await tap();
  expect(isOn()).toBe(true);
  await tap();
  expect(isOn()).toBe(false);
  expect(write.calls).toEqual([[true], [false]]);

  // The choices are now true, false. A stored true equals the oldest one, so none is dropped and
  // the last choice, false, still shows.
  await store(true);
  expect(isOn()).toBe(false);
  // False differs from the oldest choice, true, and drops it; the next true drops the remaining
  // false, so the stored value shows again.
  await store(false);
  await store(true);
  expect(isOn()).toBe(true);
});

it('takes a refused choice back and leaves out the actions that belong to it', async () => {
  const activeActions = vi.fn(async () => true);
  const { write, tap, isOn } = await drawToggle(false, { activeActions });
  await tap();
  // A write that ends in false makes `toggle` return before it reaches the actions.
  await write.end(false);
  expect(isOn()).toBe(false);
  expect(activeActions).not.toHaveBeenCalled();
});

it('takes a choice back when one of its actions did not run to its end', async () => {
  const { write, tap, isOn } = await drawToggle(false, { activeActions: async () => false });
  await tap();
  // The write succeeds, but `store` is not called, so the input still says false once the choice
  // is gone.
  await write.end(true);
  expect(isOn()).toBe(false);
});

it.each([
  [false, ['active', 'click']],
  [true, ['inactive', 'click']],
])(
  'runs the actions of the new value after the write, when it was %s',
  async (stored, expected) => {
    const order: string[] = [];
    // `push` returns the new length, a number and not false, so `run` counts these actions as
    // completed.
    const note = (name: string) => async () => order.push(name);
    const { write, tap } = await drawToggle(stored, {
      activeActions: note('active'),
      inactiveActions: note('inactive'),
      clickActions: note('click'),
    });
    await tap();
    // The write is still pending here, and the actions wait for it.
    expect(order).toEqual([]);
    await write.end(true);
    expect(order).toEqual(expected);
  },
);
