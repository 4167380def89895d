import { followsParent, objectTypes } from '../../constants';
import type { LayoutNode } from '../../types';
import { getColumnCount } from '../list-columns';

/** What an object has told of itself since its screen was opened. */
export interface DataNode {
  /** As measured, in whole points. */
  width?: number;
  height?: number;
  /** Whether its condition holds. */
  visible?: boolean;
  visibleOnDevice?: boolean;
  /** The records of a list, in their order; absent until they are known. */
  listItems?: (string | number)[];
}

export interface PushNode {
  id: string;
  /** What it takes of its parent's width in the design; on the screen, where the design does not say. */
  left: number;
  right: number;
  originalY: number;
  /** Absent for what the design has as high as its content. */
  originalHeight?: number;
  /** How far others have moved it. */
  yOffset: number;
  height: number;
  /** Holds nothing, and is as high as its parent lets it be. */
  isBehind: boolean;
}

export function createPushNode(object: LayoutNode, data: DataNode, children: PushNode[]): PushNode {
  const { x = 0, width, adjustedY = 0, height } = object.attributes ?? {};
  const { top, bottom, left, right } = object.layout ?? {};
  // Whoever holds others is not measured, and reaches as far as they do.
  const drawnWidth = width ?? data.width ?? Math.max(0, ...children.map((child) => child.right));
  const drawnHeight = data.visible === false ? 0 : getHeight(object, data, children);
  // What hangs from the far edge and states no size has its end there in the design.
  const hangsAside = width === undefined && left === undefined && right !== undefined;
  const hangs = height === undefined && top === undefined && bottom !== undefined;
  const start = hangsAside ? x - drawnWidth : x;
  return {
    id: object.id,
    left: start,
    right: start + drawnWidth,
    originalY: Math.round(hangs ? adjustedY - drawnHeight : adjustedY),
    originalHeight: height === undefined ? undefined : Math.round(height),
    yOffset: 0,
    height: drawnHeight,
    isBehind: isBehind(object),
  };
}

const isBehind = (object: LayoutNode): boolean =>
  object.type !== objectTypes.LIST && !object.children?.length && followsParent(object.layout);

/** The lower edge, from the top of the parent. */
export const getHeightPlusY = ({ originalY, yOffset, height }: PushNode): number =>
  originalY + yOffset + height;

export const hasDesignHeight = ({ originalHeight }: PushNode): boolean =>
  originalHeight !== undefined;

function getHeight(object: LayoutNode, data: DataNode, children: PushNode[]): number {
  const height = Math.round(object.attributes?.height ?? 0);
  if (object.type === objectTypes.LIST) {
    return data.listItems ? getChildrenHeightsForList(object, children) : height;
  }
  if (children.length === 0) return isBehind(object) ? height : (data.height ?? height);
  const { paddingBottom = 0 } = object.attributes ?? {};
  const inFront = children.filter((child) => !child.isBehind);
  const designed = inFront.filter(hasDesignHeight).map(getHeightPlusY);
  return Math.max(
    designed.length > 0 ? Math.max(...designed) + paddingBottom : height,
    ...inFront.map(getHeightPlusY),
    object.layout?.minHeight ?? 0,
  );
}

function getChildrenHeightsForList(list: LayoutNode, items: PushNode[]): number {
  if (items.length === 0) return 0;
  const { rowMargin = 0, masonry } = list.attributes ?? {};
  const columns = getColumnCount(list);
  const margins = (rowMargin * (items.length - 1)) / columns;
  return (masonry ? highestColumn(items, columns) : sumOfRows(items, columns)) + margins;
}

const highestColumn = (items: PushNode[], columns: number): number => {
  const sums = Array<number>(columns).fill(0);
  items.forEach(({ height }, index) => {
    sums[index % columns] += height;
  });
  return Math.max(...sums);
};

function sumOfRows(items: PushNode[], columns: number): number {
  let sum = 0;
  for (let first = 0; first < items.length; first += columns) {
    sum += Math.max(...items.slice(first, first + columns).map(({ height }) => height));
  }
  return sum;
}
