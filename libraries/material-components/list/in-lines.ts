/** The items of a grid, line by line. */
export function inLines<Item>(items: readonly Item[], columnCount: number): Item[][] {
  const lines: Item[][] = [];
  for (let start = 0; start < items.length; start += columnCount) {
    lines.push(items.slice(start, start + columnCount));
  }
  return lines;
}
