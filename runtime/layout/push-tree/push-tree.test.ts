import { expect, it } from 'vitest';
import type { DeviceType } from '../../constants';
import type { Attributes, LayoutNode, PushGraph } from '../../types';
import type { DataNode } from './nodes';
import { buildPushTree, getNodeHeight, getNodeY } from './push-tree';

/** An object of the design: its place, and whatever the test is about. */
const at = (
  id: string,
  [x, adjustedY, width, height]: [number, number, number, number],
  { attributes, ...settings }: Partial<LayoutNode> = {},
): LayoutNode => ({
  id,
  type: 'label',
  attributes: { x, adjustedY, width, height, ...attributes },
  ...settings,
});

/** Freezes what it is given: a build that changed its inputs would fail. */
function freeze<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value;
  for (const part of Object.values(value)) freeze(part);
  return Object.freeze(value);
}

/** The tree of a page with these objects. */
const build = (
  children: LayoutNode[],
  data: Record<string, DataNode> = {},
  { device = 'mobile', pushGraph }: { device?: DeviceType; pushGraph?: PushGraph } = {},
) => {
  const page = at('page', [0, 0, 375, 0], { type: 'wrapper', children, pushGraph });
  return buildPushTree([freeze(page)], freeze(data), device);
};

/** Two equally high texts side by side, a card below both, and a line further down. */
const board = [
  at('left', [16, 20, 160, 40]),
  at('right', [192, 20, 160, 40]),
  at('card', [16, 70, 336, 100]),
  at('line', [16, 180, 336, 10]),
];

it.each<[string, Record<string, DataNode>, [card: number, line: number]]>([
  ['the design', {}, [70, 180]],
  ['texts that grow by 50 and 20', { left: { height: 90 }, right: { height: 60 } }, [120, 230]],
  ['one text gone', { left: { visible: false } }, [70, 180]],
  ['both gone', { left: { visible: false }, right: { visible: false } }, [30, 140]],
  ['both back as they were', { left: { visible: true, height: 40 }, right: {} }, [70, 180]],
  ['the card gone, a text grown', { card: { visible: false }, left: { height: 50 } }, [80, 90]],
  ['a text that this device lacks', { left: { visibleOnDevice: false } }, [70, 180]],
])('moves what lies below, once: %s', (_, data, expected) => {
  const tree = build(board, data);
  expect([getNodeY(tree, 'card'), getNodeY(tree, 'line')]).toEqual(expected);
});

it('moves only what shares its width, or what the design names', () => {
  const beside = at('beside', [200, 70, 100, 20]);
  const grown = { left: { height: 90 } };
  expect(getNodeY(build([board[0], beside], grown), 'beside')).toBe(70);
  const pushGraph = {
    nodeIds: ['left', 'beside'],
    edges: [{ startNodeId: 'left', endNodeId: 'beside' }],
  };
  expect(getNodeY(build([board[0], beside], grown, { pushGraph }), 'beside')).toBe(120);
});

it('moves a group that states no width', () => {
  const group = at('group', [16, 70, 0, 40], {
    type: 'group',
    attributes: { width: undefined },
    children: [at('icon', [0, 0, 40, 40])],
  });
  expect(getNodeY(build([board[0], group], { left: { height: 90 } }), 'group')).toBe(120);
});

it('makes a card as high as what it holds, and moves on what lies below it', () => {
  const card = at('card', [0, 0, 375, 100], {
    type: 'section',
    attributes: { paddingBottom: 20 },
    children: [at('title', [16, 16, 343, 24]), at('note', [16, 50, 343, 30])],
  });
  const objects = [card, at('next', [0, 110, 375, 20])];
  const measure = (data: Record<string, DataNode>) => {
    const tree = build(objects, data);
    return [getNodeHeight(tree, 'card'), getNodeY(tree, 'next')];
  };
  expect(measure({ card: { height: 100 } })).toEqual([100, 110]);
  expect(measure({ title: { height: 48 } })).toEqual([124, 134]);
  expect(measure({ note: { visible: false } })).toEqual([70, 80]);
  expect(measure({ card: { visible: false }, title: { height: 48 } })).toEqual([0, 10]);
});

it.each<LayoutNode['layout']>([
  { top: 0, height: '100%' },
  { top: 0, bottom: 0 },
])('lets a card shrink again although something lies behind its texts: %o', (layout) => {
  const card = at('card', [0, 0, 375, 100], {
    type: 'section',
    attributes: { paddingBottom: 60 },
    children: [
      at('photo', [0, 0, 375, 100], { type: 'image', layout }),
      at('text', [0, 16, 375, 24]),
    ],
  });
  const grown = { photo: { height: 180 }, text: { height: 104 } };
  expect(getNodeHeight(build([card], grown), 'card')).toBe(180);
  expect(getNodeHeight(build([card], { ...grown, text: { height: 24 } }), 'card')).toBe(100);
});

/** A list of cards of the given heights, and a text below it. */
function openList(attributes: Attributes, heights: number[]) {
  const list = at('list', [0, 0, 300, 200], {
    type: 'list',
    attributes,
    children: [at('card', [0, 0, 300, 30], { type: 'section' })],
  });
  const items = heights.map((_, index) => index + 1);
  const cards = heights.map((height, index) => [`list - ${index + 1} -- card`, { height }]);
  const data = { list: { listItems: items }, ...Object.fromEntries(cards) };
  return build([list, at('below', [0, 210, 300, 20])], data);
}

it.each<[string, Attributes, number]>([
  ['one column', { rowMargin: 10 }, 250],
  ['a grid', { rowMargin: 10, listType: 'grid', columnCount: 2 }, 190],
  ['columns of their own', { rowMargin: 10, listType: 'grid', columnCount: 2, masonry: true }, 190],
  ['one column, no margin', { columnCount: 2 }, 230],
])('knows how high a list is in %s', (_, attributes, height) => {
  const tree = openList(attributes, [100, 50, 80]);
  expect(getNodeHeight(tree, 'list')).toBe(height);
  expect(getNodeY(tree, 'below')).toBe(height + 10);
});

it('keeps the place of a list until its records are known, and closes that of an empty one', () => {
  expect(getNodeY(openList({}, []), 'below')).toBe(10);
  const loading = build([at('list', [0, 0, 300, 200], { type: 'list' })]);
  expect(getNodeHeight(loading, 'list')).toBe(200);
});

it('gives a list in a row the rows of its own records', () => {
  const tags = at('tags', [0, 30, 300, 0], {
    type: 'list',
    children: [at('tag', [0, 0, 50, 20])],
  });
  const list = at('list', [0, 0, 300, 0], {
    type: 'list',
    children: [at('name', [0, 0, 300, 20]), tags],
  });
  const tree = build([list], {
    list: { listItems: [5, 6] },
    'list - 5 -- tags': { listItems: ['a', 'b'] },
    'list - 6 -- tags': { listItems: [] },
    'list - 5 -- tags - a -- tag': { height: 25 },
    'list - 5 -- name': { height: 40 },
  });
  expect(getNodeY(tree, 'list - 5 -- tags')).toBe(50);
  expect(getNodeHeight(tree, 'list - 5')).toBe(95);
  expect(getNodeHeight(tree, 'list - 6')).toBe(30);
  expect(getNodeHeight(tree, 'list')).toBe(125);
});

/** An object whose design leaves out how wide it is, or how high. */
const free = (id: string, attributes: Attributes, layout?: LayoutNode['layout']): LayoutNode => ({
  id,
  type: 'label',
  attributes,
  layout,
});

it.each<[string, Record<string, DataNode>, [card: number, state: number]]>([
  ['a narrow text', { name: { width: 80, height: 40 } }, [70, 50]],
  ['a wide text', { name: { width: 320, height: 40 } }, [70, 70]],
  ['an icon that hangs from the right', { icon: { width: 24, height: 40 } }, [50, 70]],
])('takes the width on the screen where the design has none: %s', (_, data, expected) => {
  const name = free('name', { x: 16, adjustedY: 20, height: 20 });
  const icon = free('icon', { x: 359, adjustedY: 20, height: 20 }, { right: 16 });
  const tree = build(
    [name, icon, at('card', [16, 50, 100, 20]), at('state', [300, 50, 59, 20])],
    data,
  );
  expect([getNodeY(tree, 'card'), getNodeY(tree, 'state')]).toEqual(expected);
});

it.each([
  [30, [21, 50, 110]],
  [60, [21, 80, 140]],
])('makes room for a text of no designed height only where it reaches: %i', (height, expected) => {
  const card = at('card', [0, 0, 300, 100], {
    type: 'section',
    attributes: { paddingBottom: 30 },
    children: [
      free('text', { x: 0, adjustedY: 20 }),
      at('beside', [250, 21, 50, 20]),
      at('note', [0, 50, 240, 20]),
    ],
  });
  const tree = build([card, at('below', [0, 110, 300, 20])], { text: { width: 240, height } });
  expect(['beside', 'note', 'below'].map((id) => getNodeY(tree, id))).toEqual(expected);
});

it('takes the places of the device, and 0 for what it does not know', () => {
  const card = at('card', [0, 20, 300, 100], { tablet: { attributes: { adjustedY: 60 } } });
  expect(getNodeY(build([card], {}, { device: 'tablet' }), 'card')).toBe(60);
  expect(getNodeY(build([card]), 'card')).toBe(20);
  expect([getNodeY(build([]), 'gone'), getNodeHeight(build([]), 'gone')]).toEqual([0, 0]);
});
