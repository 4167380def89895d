// @vitest-environment happy-dom
import { afterEach, expect, it } from 'vitest';
import { setPlatformName } from '../../../platform/platform-name';
import { draw, pendingAction } from '../../draw-in-test';
import { withOpacity } from '../../parts/colors';
import { AppBar } from './AppBar';
import { appBar } from './AppBar.manifest';
import { barStyle, titleMargins } from './app-bar-styles';

afterEach(() => setPlatformName(undefined));

it.each([
  [{ left: false, right1: false, right2: false }, 'center', 12, 12],
  [{ left: true, right1: false, right2: false }, 'center', 72, 72],
  [{ left: true, right1: true, right2: true }, 'left', 72, 100],
  [{ left: false, right1: true, right2: false }, 'left', 12, 72],
])(
  'keeps the title clear of the icons %o, aligned "%s"',
  (icons, align, marginLeft, marginRight) => {
    expect(titleMargins(icons, align)).toEqual({ marginLeft, marginRight });
  },
);

it('grows by its border', () => {
  const border = { bottomBorder: true, borderWidth: 2 };
  expect(barStyle(border).height).toBe(108);
  expect(barStyle({ ...border, barType: 'backgroundImage' }).height).toBe(182);
});

it('casts a shadow, but not on Android', () => {
  expect(barStyle({ shadow: true }).boxShadow).toBeDefined();
  setPlatformName('android');
  expect(barStyle({ shadow: true }).boxShadow).toBeUndefined();
});

it.each([
  ['#00A898', 'rgba(0, 168, 152, 0.5)'],
  ['#00A89880', 'rgba(0, 168, 152, 0.5)'],
  ['rgba(10, 20, 30, 1)', 'rgba(10, 20, 30, 0.5)'],
])('tints a translucent bar with %s', (color, tint) => {
  expect(withOpacity(color, 0.5)).toBe(tint);
});

it('draws the title in the colour of the icons, unless it has one of its own', async () => {
  const title = appBar.childComponents?.find(({ name }) => name === 'title');
  const usual = title?.props.find(({ name }) => name === 'text')?.styles?.color;
  const bar = (color?: string) => (
    <AppBar color="#212121" title={{ text: 'Reviews', styles: { text: { color } } }} />
  );
  const { find, redraw } = await draw(bar(usual));
  const shown = () => getComputedStyle(find('heading')[0]).color;
  expect(shown()).toContain('33, 33, 33');
  await redraw(bar('#dd1b4c'));
  expect(shown()).toContain('221, 27, 76');
});

it('shows the icons that are on, and a spinner in the place of each whose action runs', async () => {
  const [back, share] = [pendingAction(), pendingAction()];
  const { find, tap } = await draw(
    <AppBar
      getFlags={() => ({ hasUpdatedLoadingStates: true })}
      title={{ text: 'Reviews' }}
      leftIcon={{ enabled: true, icon: 'arrow-back', action: back.action }}
      rightIcon1={{ enabled: true, icon: 'share', action: share.action }}
      rightIcon2={{ enabled: false, icon: 'search' }}
    />,
  );
  expect(find('button')).toHaveLength(2);
  await tap('button', 'Back');
  await tap('button', 'Share');
  expect(find('progressbar')).toHaveLength(2);
  await back.end();
  expect(find('progressbar')).toHaveLength(1);
  expect(find('button', 'Back')).toHaveLength(1);
});
