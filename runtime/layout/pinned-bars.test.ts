import { afterEach, expect, it } from 'vitest';
import type { ObjectSource } from '../../language/define';
import { card, label, object } from '../../language/objects';
import { at, placedScreen } from '../../language/placed-screen';
import { setPlatformName } from '../../platform/platform-name';
import type { LayoutNode, NodeLayout } from '../types';
import { fitPinnedBars, heightAtBottom } from './pinned-bars';
import { getPositioningLayout } from './positions';

afterEach(() => setPlatformName(undefined));

const EDGES = { top: 24, bottom: 34 };
const open = (...fixed: ObjectSource[]) =>
  placedScreen({ id: 'page', name: 'Page' }, { height: 667, body: [], fixed });
const pin = (source: ObjectSource, device: 'mobile' | 'tablet' = 'mobile'): LayoutNode =>
  fitPinnedBars(open(source), device, EDGES)[0].children?.[0] as LayoutNode;

const title = at({ top: 16, left: 16, width: 200, height: 24 }, label('Taco Royale'));
const bar = (layout: NodeLayout) => at(layout, card([title], { borderWidth: 0 }));

it.each<[string, NodeLayout, object]>([
  ['the top', { top: 20, left: 0, width: 375, height: 56 }, { top: -4, height: 80 }],
  ['the top, by its sides', { top: 20, left: 0, right: 0, height: 56 }, { top: -4, height: 80 }],
  ['the top, just wide enough', { top: 20, width: 100, height: 56 }, { top: -4, height: 80 }],
  ['the top, too narrow', { top: 20, width: 99, height: 56 }, { top: 20, height: 56 }],
  ['near the top', { top: 21, width: '100%', height: 56 }, { top: 21, height: 56 }],
  ['the bottom', { bottom: 0, width: '100%', height: 50 }, { bottom: 0, height: 50 }],
  ['below the bottom', { bottom: -20, width: '100%', height: 50 }, { bottom: 0, height: 50 }],
  ['the lowest place', { top: 617, width: '100%', height: 50 }, { bottom: 0, height: 50 }],
])('on Android, a bar at %s reaches under the status bar alone', (_, layout, expected) => {
  setPlatformName('android');
  expect(pin(bar(layout)).layout).toMatchObject(expected);
});

it('keeps what a bar holds where it was, and the definition as it is', () => {
  const screen = open(bar({ top: 20, width: '100%', height: 56 }));
  const before = structuredClone(screen);
  for (let drawing = 0; drawing < 2; drawing += 1) {
    const [root] = fitPinnedBars(screen, 'mobile', EDGES);
    const [{ layout, children = [] }] = root.children as LayoutNode[];
    expect(Number(layout?.top) + Number(children[0].layout?.top)).toBe(36);
  }
  expect(screen).toEqual(before);
});

it.each([
  [56, 81],
  ['100%', '100%'],
])(
  'lengthens the background of a group that is a bar, on the device where it is one',
  (designed, drawn) => {
    const group = object('group', {}, [
      at({ top: 0, left: 0, width: '100%', height: designed }, card([], { borderWidth: 1 })),
      title,
    ]);
    const place = { left: 0, width: '100%', height: 56 };
    const source = at({ ...place, top: 90 }, group, { tablet: { ...place, top: 20 } });
    expect(pin(source, 'mobile').layout).toMatchObject({ top: 90 });
    const { layout, children = [] } = pin(source, 'tablet');
    expect(layout).toMatchObject({ top: -5, height: 81 });
    expect(children.map((child) => child.layout)).toMatchObject([
      { top: 0, height: drawn },
      { top: 41 },
    ]);
  },
);

it('fills the place of the home indicator on iOS', () => {
  setPlatformName('ios');
  expect(pin(bar({ bottom: 0, width: '100%', height: 50 })).layout).toMatchObject({
    bottom: -34,
    height: 84,
  });
});

it('shows all of what the design lets hang out below, and ends the body above it', () => {
  const tabs = at({ bottom: -20, left: 0, right: 0, height: 56 }, label('Tabs'));
  const pinned = fitPinnedBars(open(tabs), 'mobile', EDGES);
  expect(pinned[0].children?.[0].layout).toMatchObject({ bottom: 0 });
  expect(heightAtBottom(pinned, open(tabs))).toBe(56);
});

it('keeps what stands in the middle of the screen there, however high that is', () => {
  const sign = at({ top: '50%', right: 16, width: 56, height: 56 }, card([]));
  const screen = { derivedWidth: 375, maxwidthConstrained: false };
  expect(getPositioningLayout(pin(sign), 333, screen).layout).toMatchObject({ top: '50%' });
});

it('ends the body above what is pinned to the lower edge', () => {
  const button = at({ bottom: 70, right: 16, width: 56, height: 56 }, label('+'));
  const screen = open(
    bar({ top: 20, width: '100%', height: 56 }),
    button,
    bar({ bottom: 0, width: '100%', height: 50 }),
  );
  expect(heightAtBottom(fitPinnedBars(screen, 'mobile', EDGES), screen)).toBe(126);
});
