import type { PushGraph } from '../../types';
import { getHeightPlusY, type PushNode } from './nodes';

/**
 * Moves the children of one object: each keeps its design distance to the lowest edge above it. What a
 * growing object moves by two ways, beside another one or through it, so moves once.
 */
export function makePushes(siblings: PushNode[], graph?: PushGraph): void {
  const fromTop = [...siblings].sort(
    (a, b) => a.originalY - b.originalY || designedEnd(a) - designedEnd(b),
  );
  fromTop.forEach((node, index) => {
    const above = fromTop
      .slice(0, index)
      .filter((other) => (graph ? hasEdge(graph, other, node) : isAbove(other, node)));
    if (above.length === 0) return;
    node.yOffset = Math.max(...above.map(getHeightPlusY)) - Math.max(...above.map(designedEnd));
  });
}

const designedEnd = ({ originalY, originalHeight }: PushNode) => originalY + originalHeight;

const hasEdge = ({ edges }: PushGraph, from: PushNode, to: PushNode): boolean =>
  edges.some(({ startNodeId, endNodeId }) => startNodeId === from.id && endNodeId === to.id);

const isAbove = (upper: PushNode, lower: PushNode): boolean =>
  designedEnd(upper) <= lower.originalY && upper.left < lower.right && lower.left < upper.right;
