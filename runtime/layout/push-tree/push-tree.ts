import type { DeviceType } from '../../constants';
import type { LayoutNode } from '../../types';
import { getDeviceProperties } from '../device-variant';
import { addListItems } from './list-items';
import { createPushNode, type DataNode, type PushNode } from './nodes';
import { makePushes } from './pushes';

/**
 * Where the objects of a screen stand and how high they are, by their push ids, now that some have grown,
 * shrunk or gone since they were designed.
 */
export type PushTree = ReadonlyMap<string, PushNode>;

export function buildPushTree(
  objects: LayoutNode[],
  dataMap: Record<string, DataNode>,
  device: DeviceType,
): PushTree {
  const tree = new Map<string, PushNode>();

  const addNode = (designed: LayoutNode): PushNode => {
    const data = dataMap[designed.id] ?? {};
    const object = addListItems(getDeviceProperties(designed, device), data.listItems);
    // Whoever holds others is as high as these need, so they come first. What this device does not show
    // leaves its place free, with everything in it.
    const children = (object.children ?? [])
      .filter(({ id }) => dataMap[id]?.visibleOnDevice !== false)
      .map(addNode);
    makePushes(children, object.pushGraph);
    const node = createPushNode(object, data, children);
    tree.set(object.id, node);
    return node;
  };

  objects.forEach(addNode);
  return tree;
}

/** Where an object begins, from the top of its parent. */
export function getNodeY(tree: PushTree, pushId: string): number {
  const node = tree.get(pushId);
  return node ? node.originalY + node.yOffset : 0;
}

export const getNodeHeight = (tree: PushTree, pushId: string): number =>
  tree.get(pushId)?.height ?? 0;
