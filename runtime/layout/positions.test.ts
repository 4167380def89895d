import { describe, expect, it, vi } from 'vitest';
import type { LayoutNode, NodeLayout } from '../types';
import { getResponsiveObject } from './device-variant';
import { getCellMetadata, getPositioningLayout, type LayoutMetadata } from './positions';

vi.mock('../../platform/screen-size', () => ({
  getScreenSize: () => ({ width: 400, height: 800 }),
}));

const object = (layout: NodeLayout, settings: Partial<LayoutNode> = {}): LayoutNode => ({
  id: 'object',
  type: 'section',
  layout,
  ...settings,
});
const inside = (derivedWidth?: number): LayoutMetadata => ({
  derivedWidth,
  maxwidthConstrained: false,
});
const widthOf = (layout: NodeLayout, parent?: LayoutMetadata) =>
  getPositioningLayout(object(layout), undefined, parent).layoutMetadata.derivedWidth;

it.each<[NodeLayout, LayoutMetadata | undefined, number | undefined]>([
  [{ width: 120 }, inside(300), 120],
  [{ width: '50%' }, inside(300), 150],
  [{ width: '50%' }, undefined, 200],
  [{ left: 16, right: 4 }, inside(300), 280],
  [{ left: '50%', right: 4 }, inside(300), 146],
  [{ left: 16 }, inside(300), undefined],
])('is as wide as %o says in %o', (layout, parent, width) => {
  expect(widthOf(layout, parent)).toBe(width);
});

it.each<[string, Partial<LayoutNode>, NodeLayout, number | undefined, unknown]>([
  ['where it was pushed', {}, { top: 20 }, 70, 70],
  ['at the very top, pulled up', {}, { top: 20 }, 0, 0],
  ['at its design top until the tree is there', {}, { top: 20 }, undefined, 20],
  ['where it hangs', {}, { bottom: 0 }, 600, undefined],
  [
    'fixed while others scroll',
    { responsivity: { verticalPositioning: 'FIXED_ON_SCROLL' } },
    { top: 20 },
    70,
    20,
  ],
])('stands %s', (_, settings, layout, newY, top) => {
  expect(getPositioningLayout(object(layout, settings), newY).layout.top).toBe(top);
});

describe('in a grid of 3 columns, 300 wide', () => {
  const grid = (masonry: boolean) =>
    object({}, { attributes: { listType: 'grid', columnCount: 3, rowMargin: 6, masonry } });
  const cells = (layout: NodeLayout, masonry = false) =>
    [0, 1, 2].map((index) => {
      const cell = getCellMetadata(grid(masonry), inside(300), index);
      const placed = getPositioningLayout(object(layout), undefined, cell);
      const { left, right, width } = placed.layout;
      return [left, right, width, placed.layoutMetadata.derivedWidth];
    });

  it('cells stand one margin apart, and are equally wide', () => {
    expect(cells({ left: 0, right: 0 })).toEqual([
      [0, 4, undefined, 96],
      [2, 2, undefined, 96],
      [4, 0, undefined, 96],
    ]);
    expect(cells({ left: '0%', width: '100%' })).toEqual([
      ['0%', undefined, '96%', 96],
      ['2%', undefined, '96%', 96],
      ['4%', undefined, '96%', 96],
    ]);
  });

  it('columns of their own have gutters between them, and their cells none', () => {
    expect(cells({ left: 0, right: 0 }, true)).toEqual(Array(3).fill([0, 0, undefined, 96]));
  });
});

it('keeps to its least and its greatest width, the latter only once', () => {
  const limits = {
    minwidth: 200,
    minwidthLeft: '50%',
    minwidthMarginLeft: -100,
    maxwidth: 600,
    maxwidthLeft: '50%',
    maxwidthMarginLeft: -300,
  };
  const card = object({ left: 0, right: 0 }, { buildLayoutMetadata: limits });
  const place = (parent: LayoutMetadata) => getPositioningLayout(card, undefined, parent);

  expect(place(inside(400)).layout).toMatchObject({ left: 0, right: 0 });
  expect(place(inside(150)).layout).toMatchObject({
    left: '50%',
    width: 200,
    transform: [{ translateX: -100 }, { translateY: 0 }],
  });
  const wide = place(inside(900));
  expect(wide.layout).toMatchObject({ left: '50%', width: 600, right: undefined });
  expect(place({ ...wide.layoutMetadata, derivedWidth: 900 }).layout).toMatchObject({ right: 0 });
});

it('takes the layout of its device whole, and lays the attributes over its own', () => {
  const card = object(
    { left: 0, width: 100 },
    {
      attributes: { color: 'red', name: 'card', shared: { tablet: false } },
      tablet: { layout: { right: 0 }, attributes: { color: 'blue' } },
      desktop: { layout: { right: 8 } },
    },
  );
  expect(getResponsiveObject(card, 'tablet')).toMatchObject({
    layout: { right: 0 },
    attributes: { color: 'blue', name: 'card' },
  });
  expect(getResponsiveObject(card, 'tablet').layout).not.toHaveProperty('left');
  expect(getResponsiveObject(card, 'desktop').layout).toEqual({ left: 0, width: 100 });
});

it('lets a bar of the navigation library span the devices on which it stands at the top', () => {
  const bar = object(
    { left: 0, width: 80 },
    { attributes: { libraryName: '@korvane/navigation', onMobile: 'top', onTablet: 'left' } },
  );
  expect(getResponsiveObject(bar, 'mobile').layout).toMatchObject({ width: '100%', height: 66 });
  expect(getResponsiveObject(bar, 'tablet').layout).toEqual({ left: 0, width: 80 });
});
