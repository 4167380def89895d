import { StyleSheet, Text, View } from 'react-native';
import type { Column } from './columns';
import type { TableTheme } from './theme';

interface TableHeaderProps {
  columns: Column[];
  theme: TableTheme;
  /** Of a header that stands beside another one: as high as that, and coloured by itself. */
  beside?: { height?: number };
  /** The first label keeps its place, and shows above it. */
  isFirstHidden?: boolean;
  onHeight?(height: number): void;
  onFirstWidth?(width: number): void;
}

export function TableHeader(props: TableHeaderProps) {
  const { columns, theme, beside, isFirstHidden = false, onHeight, onFirstWidth } = props;
  const { backgroundColor } = theme.headerBackground;
  return (
    <View
      style={[styles.header, theme.header, beside && { backgroundColor, ...beside }]}
      onLayout={({ nativeEvent }) => onHeight?.(nativeEvent.layout.height)}
    >
      {columns.map(({ label, style }, position) => {
        const isFirst = position === 0;
        const isHidden = isFirst && isFirstHidden;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
            key={position}
            style={[styles.cell, style, isHidden && { opacity: 0 }]}
            aria-hidden={isHidden}
            onLayout={({ nativeEvent }) => isFirst && onFirstWidth?.(nativeEvent.layout.width)}
          >
            <Text style={[styles.text, theme.headerText]}>{label}</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 50 },
  cell: { alignItems: 'flex-start', padding: 10, paddingLeft: 20, paddingTop: 15 },
  text: { fontSize: 13, fontWeight: '600', lineHeight: 15.25 },
});
