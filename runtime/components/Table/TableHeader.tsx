import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { CellRow } from './CellRow';
import type { Column } from './columns';
import type { TableTheme } from './theme';

interface TableHeaderProps {
  columns: Column[];
  theme: TableTheme;
  style?: ViewStyle;
  height?: number;
  /** The first label keeps its place, and shows above it. */
  isFirstHidden?: boolean;
  onHeight?(height: number): void;
  onFirstWidth?(width: number): void;
}

export function TableHeader(props: TableHeaderProps) {
  const { columns, theme, style, isFirstHidden = false, onFirstWidth, ...size } = props;
  return (
    <CellRow minHeight={50} style={[theme.header, style]} {...size}>
      {columns.map((column, position) => {
        const isHidden = position === 0 && isFirstHidden;
        const onWidth = position === 0 ? onFirstWidth : undefined;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
            key={position}
            style={[styles.cell, column.style, isHidden && { opacity: 0 }]}
            aria-hidden={isHidden}
            onLayout={onWidth && (({ nativeEvent }) => onWidth(nativeEvent.layout.width))}
          >
            <Text style={[styles.text, theme.headerText]}>{column.label}</Text>
          </View>
        );
      })}
    </CellRow>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'flex-start', padding: 10, paddingLeft: 20, paddingTop: 15 },
  text: { maxWidth: '100%', fontSize: 13, fontWeight: '600', lineHeight: 15.25 },
});
