import { StyleSheet, View } from 'react-native';
import type { Column, TableRecord } from './columns';
import { TableHeader } from './TableHeader';
import { TableRow, type TableRowProps } from './TableRow';

interface FrozenColumnProps extends Omit<TableRowProps, 'data'> {
  column: Column;
  rows: TableRecord[];
  /** The sizes that the column has in the table itself, once they are known. */
  width?: number;
  headerHeight?: number;
  rowHeights: Record<string, number>;
}

/** Covers the first column, and stays in place while the others are scrolled. */
export function FrozenColumn(props: FrozenColumnProps) {
  const { column, rows, width = column.style.minWidth, headerHeight, rowHeights, ...row } = props;
  const { theme } = row;
  const { backgroundColor, borderStyle, borderColor, borderWidth } = theme.tableContainer;
  const line = { borderStyle, borderRightColor: borderColor, borderRightWidth: borderWidth };
  return (
    // The line stands outside: texts break where those below them do.
    <View style={[styles.column, { backgroundColor, width: width + borderWidth }, line]}>
      <TableHeader
        columns={[column]}
        theme={theme}
        height={headerHeight}
        style={{ backgroundColor: theme.headerBackground.backgroundColor }}
      />
      {rows.map((record) => (
        <TableRow
          key={record.id}
          data={{ ...record, cells: record.cells.slice(0, 1) }}
          height={rowHeights[record.id]}
          {...row}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 0, left: 0, zIndex: 2 },
});
