import type { PushGraph } from '../../types';
import { getHeightPlusY, hasDesignHeight, type PushNode } from './nodes';

/**
 * Moves the children of one object: each keeps its design distance to the lowest edge above it. What a
 * growing object moves by two ways, beside another one or through it, so moves once. To what the design
 * has as high as its content there is no distance to keep: it only makes the room that it takes.
 */
export function makePushes(siblings: PushNode[], graph?: PushGraph): void {
  const fromTop = [...siblings].sort(
    (a, b) => a.originalY - b.originalY || designedEnd(a) - designedEnd(b),
  );
  fromTop.forEach((node, index) => {
    const above = fromTop
      .slice(0, index)
      .filter((other) => (graph ? hasEdge(graph, other, node) : isAbove(other, node)));
    const designed = above.filter(hasDesignHeight);
    if (designed.length > 0) {
      node.yOffset =
        Math.max(...designed.map(getHeightPlusY)) - Math.max(...designed.map(designedEnd));
    }
    const ends = above.filter((other) => !hasDesignHeight(other)).map(getHeightPlusY);
    node.yOffset = Math.max(node.yOffset, ...ends.map((end) => end - node.originalY));
  });
}

const designedEnd = ({ originalY, originalHeight = 0 }: PushNode) => originalY + originalHeight;

const hasEdge = ({ edges }: PushGraph, from: PushNode, to: PushNode): boolean =>
  edges.some(({ startNodeId, endNodeId }) => startNodeId === from.id && endNodeId === to.id);

const isAbove = (upper: PushNode, lower: PushNode): boolean =>
  designedEnd(upper) <= lower.originalY &&
  // What begins at the same height stands in front of the other, or behind it.
  (hasDesignHeight(upper) || upper.originalY < lower.originalY) &&
  upper.left < lower.right &&
  lower.left < upper.right;
