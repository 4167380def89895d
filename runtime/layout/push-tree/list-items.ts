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
    children: children.map((child) => generateObjectFromTemplate(child, idInItem)),
    pushGraph: pushGraph && mapPushGraph(pushGraph, idInItem),
  };
}

/** The objects of a row, at any depth. A list among them makes its rows by itself. */
function generateObjectFromTemplate(
  template: LayoutNode,
  idInItem: (id: string) => string,
): LayoutNode {
  const { id, type, children, pushGraph } = template;
  const object = { ...template, id: idInItem(id) };
  if (type === objectTypes.LIST) return object;
  return {
    ...object,
    children: children?.map((child) => generateObjectFromTemplate(child, idInItem)),
    pushGraph: pushGraph && mapPushGraph(pushGraph, idInItem),
  };
}

const mapPushGraph = (
  { nodeIds, edges }: PushGraph,
  idInItem: (id: string) => string,
): PushGraph => ({
  nodeIds: nodeIds.map(idInItem),
  edges: edges.map(({ startNodeId, endNodeId }) => ({
    startNodeId: idInItem(startNodeId),
    endNodeId: idInItem(endNodeId),
  })),
});
