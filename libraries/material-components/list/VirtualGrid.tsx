import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { ListItem } from '../../../runtime/types';
import { VirtualRows } from './VirtualRows';

interface VirtualGridProps<Item> {
  items: readonly Item[];
  columnCount: number;
  renderItem(item: Item, index: number): ReactNode;
  estimatedHeight: number;
  lineStyle?: StyleProp<ViewStyle>;
}

/** A number that is bound may be any, or none: a list has whole columns, and at least one. */
export function wholeColumns(count: unknown, usual: number): number {
  const columns = Math.floor(Number(count));
  return columns >= 1 ? columns : usual;
}

/** Items side by side in lines, of which only those near the window are drawn. */
export function VirtualGrid<Item extends ListItem>({
  items,
  columnCount,
  renderItem,
  estimatedHeight,
  lineStyle,
}: VirtualGridProps<Item>) {
  const lines: Item[][] = [];
  for (let start = 0; start < items.length; start += columnCount) {
    lines.push(items.slice(start, start + columnCount));
  }
  return (
    <VirtualRows
      rows={lines}
      keyOf={([{ id }]) => id}
      estimatedHeight={estimatedHeight}
      renderRow={(line, index) => (
        <View style={[{ flexDirection: 'row' }, lineStyle]}>
          {line.map((item, column) => renderItem(item, index * columnCount + column))}
        </View>
      )}
    />
  );
}
