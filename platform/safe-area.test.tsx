// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '../libraries/draw-in-test';

/**
 * Each drawing of the mocked listener leaves its handler here, through which the test reports
 * sizes.
 */
const phone = vi.hoisted(() => ({ report: (_: object) => {} }));
vi.mock('react-native-safe-area-context', () => ({
  SafeAreaListener: ({ onChange }: { onChange: typeof phone.report }) => {
    phone.report = onChange;
    return null;
  },
}));

it('keeps the screens in their place while a card hides the status bar, but not when the phone is turned', async () => {
  // By its whole name: the browser has another one.
  const { CoveredEdgesWatcher } =
    await vi.importActual<typeof import('./safe-area')>('./safe-area.tsx');
  const onChange = vi.fn();
  await draw(<CoveredEdgesWatcher onChange={onChange} />);
  const report = (height: number, top: number, bottom: number) =>
    act(async () => phone.report({ insets: { top, bottom }, frame: { height } }));

  // At the same height of 800, a top of 0 counts as the 24 before it, so the second and third
  // reports tell nothing new. The height of 360 means a turned phone, whose top of 0 is taken as
  // it is.
  await report(800, 24, 48);
  await report(800, 0, 48);
  await report(800, 24, 48);
  await report(360, 0, 24);
  expect(onChange.mock.calls).toEqual([[{ top: 24, bottom: 48 }], [{ top: 0, bottom: 24 }]]);
});
