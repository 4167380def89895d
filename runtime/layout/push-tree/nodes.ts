import { objectTypes } from '../../constants';
import type { LayoutNode } from '../../types';
import { getColumnCount } from '../list-columns';

/** What an object has told of itself since its screen was opened. */
export interface DataNode {
  /** As measured, in whole points. */
  height?: number;
  /** Whether its condition holds. */
  visible?: boolean;
  visibleOnDevice?: boolean;
  /** The records of a list, in their order; absent until they are known. */
  listItems?: (string | number)[];
}

export interface PushNode {
  id: string;
  /** What it takes of its parent's width in the design. */
  left: number;
  right: number;
  originalY: number;
  originalHeight: number;
  /** How far others have moved it. */
  yOffset: number;
  height: number;
}

export function createPushNode(object: LayoutNode, data: DataNode, children: PushNode[]): PushNode {
  const { x = 0, width = 0, adjustedY, height } = object.attributes ?? {};
  return {
    id: object.id,
    left: x,
    right: x + width,
    originalY: wholePoints(adjustedY),
    originalHeight: wholePoints(height),
    yOffset: 0,
    height: data.visible === false ? 0 : getHeight(object, data, children),
  };
}

const wholePoints = (extent: unknown): number =>
  typeof extent === 'number' ? Math.round(extent) : 0;

/** The lower edge, from the top of the parent. */
export const getHeightPlusY = ({ originalY, yOffset, height }: PushNode): number =>
  originalY + yOffset + height;

function getHeight(object: LayoutNode, data: DataNode, children: PushNode[]): number {
  const { height, paddingBottom = 0 } = object.attributes ?? {};
  if (object.type === objectTypes.LIST) {
    return data.listItems ? getChildrenHeightsForList(object, children) : wholePoints(height);
  }
  if (children.length === 0) return data.height ?? wholePoints(height);
  return Math.max(...children.map(getHeightPlusY)) + paddingBottom;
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
