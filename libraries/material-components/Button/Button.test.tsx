// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { draw, pendingAction } from '../../draw-in-test';
import { Button } from './Button';
import { type ButtonLook, buttonStyles } from './button-styles';

// The pending action stays open until `end` is called, which leaves time for a second tap while
// busy. One recorded call proves that this tap was dropped.
it('shows a spinner from the tap until the action has ended, and ignores taps meanwhile', async () => {
  const { action, calls, end } = pendingAction();
  const { find, tap } = await draw(<Button text="Set" action={action} />);
  await tap('button', 'Set');
  expect(find('progressbar')).toHaveLength(1);
  await tap('button', 'Set');
  expect(calls).toHaveLength(1);
  await end();
  expect(find('progressbar')).toHaveLength(0);
});

it('is never busy without an action', async () => {
  const { find, tap } = await draw(<Button text="Set" />);
  await tap('button', 'Set');
  expect(find('progressbar')).toHaveLength(0);
});

/**
 * Any string will do, so the shadow's values can change without breaking the tests.
 */
const raised = { boxShadow: expect.any(String) };

// The rows cover the branches of the style function. Grey has no saturation and gets the weaker
// outline of 0.23, the colour gets 0.5. An empty contrast colour falls back to the primary one. A
// named size spaces icon and label with `gap`, an unsized button with margins.
it.each<[string, ButtonLook, object]>([
  ['contained', { type: 'contained' }, { box: raised }],
  [
    'grey outline',
    { type: 'outlined', primaryColor: '#9E9E9E' },
    { box: { borderColor: 'rgba(158, 158, 158, 0.23)' } },
  ],
  [
    'coloured outline',
    { type: 'outlined', primaryColor: '#00A898' },
    { box: { borderColor: 'rgba(0, 168, 152, 0.5)' } },
  ],
  [
    'no contrast colour',
    { type: 'contained', primaryColor: '#123', contrastColor: '' },
    { label: { color: '#123' } },
  ],
  [
    'small, with an icon',
    { sizing: 'small', icon: 'add', text: 'SET', upperCase: true },
    { box: { gap: 4 }, icon: { size: 18 }, label: { fontSize: 12, letterSpacing: 0.6 } },
  ],
  [
    'unsized, with an icon',
    { icon: 'add', text: 'SET', upperCase: true },
    { label: { marginLeft: 8, marginRight: 5, letterSpacing: 1 } },
  ],
])('styles a button: %s', (_name, look, styles) => {
  // `toMatchObject` compares the listed keys and ignores the others, so each row names just what
  // it is about.
  expect(buttonStyles(look)).toMatchObject(styles);
});

it.each<ButtonLook>([{ type: 'contained', shadow: false }, { type: 'outlined' }, { type: 'text' }])(
  'keeps other buttons flat: %o',
  (look) => expect(buttonStyles(look).box).not.toMatchObject(raised),
);
