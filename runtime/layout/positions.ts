import type { ViewStyle } from 'react-native';
import { getScreenSize } from '../../platform/screen-size';
import { responsivePositioningOptions } from '../constants';
import type { LayoutNode, NodeLayout, ScreenDefinition } from '../types';
import { getColumnCount } from './list-columns';

/** Whether the objects of a screen stand in places of their own, and not one after the other. */
export const isPlacedScreen = ({ layoutVersion }: ScreenDefinition): boolean =>
  layoutVersion === '0.3';

/** What an object tells those inside it of its own box. */
export interface LayoutMetadata {
  /** In points; absent for what is as wide as its content. */
  derivedWidth?: number;
  /** Inside what is held to its greatest width, nothing else is. */
  maxwidthConstrained: boolean;
  /** What a cell of a grid leaves free at its sides. */
  gutter?: { left: number; right: number };
  /** In a row of a grid: how high that is, and which objects of its cells reach down to its end. */
  row?: { height: number; lowest: string[] };
}

/**
 * The box of an object in that of its parent.
 *
 * @param newY where those above have moved it; absent as long as nobody knows
 * @param parent absent for what stands on the screen itself
 */
export function getPositioningLayout(
  object: LayoutNode,
  newY: number | undefined,
  parent?: LayoutMetadata,
): { layout: ViewStyle; layoutMetadata: LayoutMetadata } {
  const { layout = {} } = object;
  const { top, bottom, height, zIndex, marginTop = 0 } = layout;
  const parentWidth = parent?.derivedWidth ?? getScreenSize().width;
  const placed = besideGutter(layout, parentWidth, parent?.gutter);
  const derivedWidth = deriveWidth(placed, parentWidth);
  const limit = getAnchoring(layout) && findLimit(object, derivedWidth, parent);
  const { left, right, width, marginLeft = 0 } = limit ? limit.layout : placed;

  return {
    layout: {
      position: 'absolute',
      top: isPushed(object) ? (newY ?? top) : top,
      bottom,
      left,
      right,
      width,
      height,
      zIndex,
      ...((marginLeft !== 0 || marginTop !== 0) && {
        transform: [{ translateX: marginLeft }, { translateY: marginTop }],
      }),
    } as ViewStyle,
    layoutMetadata: {
      derivedWidth: limit ? limit.layout.width : derivedWidth,
      maxwidthConstrained: limit ? limit.isGreatest : false,
    },
  };
}

export const isFixedOnScroll = ({ responsivity }: LayoutNode): boolean =>
  responsivity?.verticalPositioning === responsivePositioningOptions.FIXED_ON_SCROLL;

/** What hangs from the lower edge of its parent moves with that edge alone. */
const isPushed = (object: LayoutNode): boolean =>
  !isFixedOnScroll(object) &&
  (object.layout?.top !== undefined || object.layout?.bottom === undefined);

function deriveWidth({ width, left, right }: NodeLayout, parentWidth: number): number | undefined {
  /** Numbers are points, texts are percentages of the parent's width. */
  const points = (extent: number | string) =>
    typeof extent === 'number' ? extent : (Number.parseFloat(extent) / 100) * parentWidth;
  if (width !== undefined) return points(width);
  const hasSides = left !== undefined && right !== undefined;
  return hasSides ? parentWidth - points(left) - points(right) : undefined;
}

/** Only what follows its parent's width gives way to a gutter or keeps to limits. */
function getAnchoring({ left, right, width }: NodeLayout): 'LEFT_AND_RIGHT' | 'CENTER' | undefined {
  if (width === undefined && typeof left === 'number' && typeof right === 'number') {
    return 'LEFT_AND_RIGHT';
  }
  const isCentred = typeof width === 'string' && typeof left === 'string' && right === undefined;
  return isCentred ? 'CENTER' : undefined;
}

function besideGutter(
  layout: NodeLayout,
  parentWidth: number,
  gutter: LayoutMetadata['gutter'],
): NodeLayout {
  const anchoring = getAnchoring(layout);
  if (!gutter || !anchoring) return layout;
  const { left, right, width } = layout;
  if (anchoring === 'LEFT_AND_RIGHT') {
    return { ...layout, left: Number(left) + gutter.left, right: Number(right) + gutter.right };
  }
  const change = (extent: unknown, points: number) =>
    `${Number.parseFloat(String(extent)) + (points / parentWidth) * 100}%`;
  return {
    ...layout,
    left: change(left, gutter.left),
    width: change(width, -gutter.left - gutter.right),
  };
}

interface LimitedLayout {
  width: number;
  left: string;
  marginLeft: number;
  right?: undefined;
}

const isLimit = (layout: Partial<LimitedLayout>): layout is LimitedLayout =>
  layout.width !== undefined && layout.left !== undefined && layout.marginLeft !== undefined;

/** Where an object stands that would be narrower or wider than it may be. */
function findLimit(
  { buildLayoutMetadata = {} }: LayoutNode,
  derivedWidth: number | undefined,
  parent: LayoutMetadata | undefined,
): { layout: LimitedLayout; isGreatest: boolean } | undefined {
  if (derivedWidth === undefined) return undefined;
  const { minwidth, minwidthLeft, minwidthMarginLeft } = buildLayoutMetadata;
  const least = { width: minwidth, left: minwidthLeft, marginLeft: minwidthMarginLeft };
  if (isLimit(least) && derivedWidth < least.width) return { layout: least, isGreatest: false };

  const { maxwidth, maxwidthLeft, maxwidthMarginLeft } = buildLayoutMetadata;
  const greatest = { width: maxwidth, left: maxwidthLeft, marginLeft: maxwidthMarginLeft };
  const mayBeHeld = parent?.maxwidthConstrained === false;
  return mayBeHeld && isLimit(greatest) && derivedWidth > greatest.width
    ? { layout: greatest, isGreatest: true }
    : undefined;
}

/**
 * What a list tells the objects of one of its rows: the box that they stand in.
 *
 * @param row the same for all cells beside each other
 */
export function getCellMetadata(
  list: LayoutNode,
  { derivedWidth, ...metadata }: LayoutMetadata,
  index: number,
  row?: LayoutMetadata['row'],
): LayoutMetadata {
  const columns = getColumnCount(list);
  const { rowMargin = 0, masonry } = list.attributes ?? {};
  if (derivedWidth === undefined || columns === 1) return { ...metadata, derivedWidth };
  if (masonry) {
    return { ...metadata, derivedWidth: (derivedWidth - rowMargin * (columns - 1)) / columns };
  }
  // Each cell gives up the same part, so that its neighbours stand one margin apart.
  const column = index % columns;
  const gutter = {
    left: (column / columns) * rowMargin,
    right: ((columns - column - 1) / columns) * rowMargin,
  };
  return { ...metadata, derivedWidth: derivedWidth / columns, gutter, row };
}
