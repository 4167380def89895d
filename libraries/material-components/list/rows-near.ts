import type { VisibleSpan } from '../../../platform/visible-span';

interface NearRows {
  /** The rows to draw: from the first up to, but without, the end. */
  first: number;
  end: number;
  /** The heights of the rows before and after them. */
  above: number;
  below: number;
}

/** The rows that stand within a margin of the visible span of a list, and those from there to the kept ones. */
export function rowsNear(
  heights: readonly number[],
  { top, bottom }: VisibleSpan,
  margin: number,
  kept = { first: heights.length, end: 0 },
): NearRows {
  let first = 0;
  let above = 0;
  while (first < kept.first && above + heights[first] < top - margin) {
    above += heights[first];
    first += 1;
  }
  let end = first;
  let edge = above;
  while (end < heights.length && (end < kept.end || edge < bottom + margin)) {
    edge += heights[end];
    end += 1;
  }
  const below = heights.slice(end).reduce((sum, height) => sum + height, 0);
  return { first, end, above, below };
}
