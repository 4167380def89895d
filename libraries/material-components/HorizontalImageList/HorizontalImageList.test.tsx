// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { HorizontalImageList } from './HorizontalImageList';

it('opens a card, or runs the action of an icon or a button on it', async () => {
  const [open, share, call] = [pendingAction(), pendingAction(), pendingAction()];
  const { find, tap } = await draw(
    <HorizontalImageList
      imageList={[
        {
          id: 1,
          clickActions: open.action,
          imageOverlay: {
            enabled: true,
            tr: true,
            trIcon: 'share',
            trIconActions: share.action,
            br: false,
            brIcon: 'close',
          },
          bottomBarText: { enabled: true, bbTitle: 'Smoke' },
          bottomBarButtons: {
            enabled: true,
            leftButton: true,
            buttonTypeL: 'button',
            buttonTextL: 'Call',
            buttonActionL: call.action,
          },
        },
      ]}
    />,
  );
  const counts = () => [open, share, call].map(({ calls }) => calls.length);
  await tap('button', 'Smoke');
  expect(counts()).toEqual([1, 0, 0]);
  await tap('button', 'Share');
  await tap('button', 'Call');
  expect(counts()).toEqual([1, 1, 1]);
  // None stands inside another, which keyboards and screen readers could not reach.
  expect(find('button').filter((button) => button.querySelector('[role="button"]'))).toEqual([]);
  expect(find('button', 'Close')).toEqual([]);
});
