import { objectTypes } from '../../constants';
import type { LayoutNode, PushGraph } from '../../types';
import { getListItemObjectId, getPushId } from '../push-id';

/** A list holds a row for each of its records, in place of the template. */
export function addListItems(object: LayoutNode, listItems: (string | number)[] = []): LayoutNode {
  if (object.type !== objectTypes.LIST) return object;
  return { ...object, children: listItems.map((itemId) => createListItem(object, itemId)) };
}

function createListItem(list: LayoutNode, itemId: string | number): LayoutNode {
  const { children = [], pushGraph } = list;
  const idInItem = (id: string) => getPushId(undefined, id, itemId, list.id);
  return {
    id: getListItemObjectId(list.id, itemId),
    type: objectTypes.LIST_ITEM,
    children: children.map((child) => withPushIds(child, idInItem)),
    pushGraph: pushGraph && mapPushGraph(pushGraph, idInItem),
  };
}

/**
 * An object and all in it, as one of the places where they are drawn knows them. A list among them makes
 * its rows by itself.
 */
export function withPushIds(template: LayoutNode, toPushId: (id: string) => string): LayoutNode {
  const { id, type, children, pushGraph } = template;
  const object = { ...template, id: toPushId(id) };
  if (type === objectTypes.LIST) return object;
  return {
    ...object,
    children: children?.map((child) => withPushIds(child, toPushId)),
    pushGraph: pushGraph && mapPushGraph(pushGraph, toPushId),
  };
}

const mapPushGraph = (
  { nodeIds, edges }: PushGraph,
  toPushId: (id: string) => string,
): PushGraph => ({
  nodeIds: nodeIds.map(toPushId),
  edges: edges.map(({ startNodeId, endNodeId }) => ({
    startNodeId: toPushId(startNodeId),
    endNodeId: toPushId(endNodeId),
  })),
});
