// @vitest-environment happy-dom
import { act } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { draw } from '../draw-in-test';
import { Ripple } from './Ripple';

// This page animates nothing: whatever is to end ends at once.
Element.prototype.animate = () =>
  Object.defineProperty({}, 'onfinish', { set: (end) => end() }) as Animation;

/**
 * The event has to bubble, because React listens at the root of the page, and `act` lets the
 * resulting updates finish first.
 */
const key = (element: HTMLElement, type: 'keydown' | 'keyup', name: string) =>
  act(async () => element.dispatchEvent(new KeyboardEvent(type, { key: name, bubbles: true })));

// Ripple adds its own handling of the space bar for roles other than "button".
it('lets the space bar press what is no button', async () => {
  const press = vi.fn();
  const { find } = await draw(
    <Ripple role="switch" onPress={press}>
      <Text>Follow</Text>
    </Ripple>,
  );
  // No keyup follows, so the press has to come from the keydown alone.
  await key(find('switch')[0], 'keydown', ' ');
  expect(press).toHaveBeenCalledTimes(1);
});

it('shows a wave for as long as a key presses it', async () => {
  const { find } = await draw(
    <Ripple onPress={() => {}}>
      <Text>Follow</Text>
    </Ripple>,
  );
  const [box] = find('button');
  await key(box, 'keydown', 'Enter');
  // The wave stays although animations end at once here: it is the keyup that lets it go.
  expect(box.querySelectorAll('span')).toHaveLength(1);
  await key(box, 'keyup', 'Enter');
  expect(box.querySelectorAll('span')).toHaveLength(0);
});
