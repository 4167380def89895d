// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from '../../draw-in-test';
import { Lottie } from './Lottie';

vi.mock('../../../platform/animation/Animation', () => ({ Animation: () => 'animation' }));

it('plays an animation that can be tapped', async () => {
  const clickAction = vi.fn(async () => true);
  const { page, tap } = await draw(
    <Lottie json='{"nm": "GO", "layers": []}' animation={{ clickAction }} />,
  );
  expect(page.textContent).toBe('animation');
  await tap('button', 'GO');
  expect(clickAction).toHaveBeenCalledTimes(1);
});

it.each([undefined, '', '{"layers": [', 'null', '{"nm": "GO"}'])(
  'draws nothing for %s',
  async (json) => {
    const { page } = await draw(
      <Lottie json={json} animation={{ clickAction: async () => true }} />,
    );
    expect(page.innerHTML).toBe('');
  },
);
