// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { SECOND_TAP } from '../../../platform/second-tap';
import { draw, pendingAction } from '../../draw-in-test';
import { TwoStateButton } from './TwoStateButton';

const texts = { activeText: 'Following', inactiveText: 'Follow' };

afterEach(() => {
  vi.useRealTimers();
});

it('writes the new state and runs the actions of the old one, once for any number of taps', async () => {
  vi.useFakeTimers();
  const onChange = vi.fn(async () => true);
  const follow = pendingAction();
  const unfollow = vi.fn(async () => true);
  const button = (value: boolean) => (
    <TwoStateButton
      {...texts}
      isToggle
      input={{ value, onChange }}
      inactiveActions={follow.action}
      activeActions={unfollow}
    />
  );
  const { find, tap, redraw } = await draw(button(false));
  await tap('button', 'Follow');
  await redraw(button(true));
  await tap('button');
  expect(find('progressbar')).toHaveLength(1);
  await follow.end();
  expect(find('progressbar')).toHaveLength(0);
  await tap('button', 'Following');
  expect(onChange.mock.calls).toEqual([[true]]);
  expect(follow.calls).toHaveLength(1);
  expect(unfollow).not.toHaveBeenCalled();
  vi.advanceTimersByTime(SECOND_TAP);
  await tap('button', 'Following');
  expect(unfollow).toHaveBeenCalledTimes(1);
});

it('can be tapped again at once after a failure', async () => {
  const follow = vi.fn(async () => false);
  const { tap } = await draw(<TwoStateButton {...texts} inactiveActions={follow} />);
  await tap('button', 'Follow');
  await tap('button', 'Follow');
  expect(follow).toHaveBeenCalledTimes(2);
});

it('leaves the value alone unless it is a toggle', async () => {
  const onChange = vi.fn(async () => true);
  const clickAction = vi.fn(async () => true);
  const { tap } = await draw(
    <TwoStateButton {...texts} input={{ value: true, onChange }} clickAction={clickAction} />,
  );
  await tap('button', 'Following');
  expect(clickAction).toHaveBeenCalledTimes(1);
  expect(onChange).not.toHaveBeenCalled();
});
