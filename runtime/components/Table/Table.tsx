import { useCallback, useMemo, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { BaseProps, Binding, BindingSource } from '../../types';
import { useSortedRecords } from '../List/sort-items';
import {
  type Column,
  getBindingData,
  getFields,
  getShouldFreezeFirstColumn,
  getTableWidth,
  type TableRecord,
} from './columns';
import { PaginationControls } from './PaginationControls';
import { TableContextProvider, TableRow } from './TableRow';
import { makeTheme, sharedStyles, type TableTheme } from './theme';
import { useTablePages } from './use-table-pages';

/** The records of a list as rows of a table, a page at a time. */
export function Table({ object, bindingData }: BaseProps) {
  const records = useSortedRecords(object, Array.isArray(bindingData) ? bindingData : undefined);
  const fields = getFields(object);
  const { columns, data } = useMemo(() => getBindingData(fields, records), [fields, records]);
  const theme = useMemo(() => makeTheme(object), [object]);
  const { rows, page, isPaged, ...controls } = useTablePages(object, data);

  const datasource = (object.dataBinding as Binding | undefined)?.source as
    | BindingSource
    | undefined;
  if (!datasource || columns.length === 0 || (rows.length === 0 && page === 0)) return null;

  return (
    <TableContextProvider>
      <View style={object.layout as object}>
        <TableFrame theme={theme}>
          {(noteHeaderHeight) => {
            const isFrozen = getShouldFreezeFirstColumn(object);
            const row = { datasource, theme, tableObject: object };
            return (
              <>
                {isFrozen && <FixedColumn firstColumn={columns[0]} data={rows} {...row} />}
                <ScrollView
                  horizontal
                  showsHorizontalScrollIndicator={false}
                  style={styles.scroll}
                  contentContainerStyle={styles.scrolled}
                >
                  <View style={[styles.table, { minWidth: getTableWidth(columns) }]}>
                    <View
                      style={[sharedStyles.header, theme.header]}
                      onLayout={({ nativeEvent }) => noteHeaderHeight(nativeEvent.layout.height)}
                    >
                      {columns.map((column, position) => (
                        <HeaderCell
                          key={column.label}
                          column={column}
                          theme={theme}
                          isEmpty={isFrozen && position === 0}
                        />
                      ))}
                    </View>
                    {rows.map((data) => (
                      <TableRow key={data.id} data={data} hideFirstColumn={isFrozen} {...row} />
                    ))}
                  </View>
                </ScrollView>
                {isPaged && <PaginationControls currentPage={page} {...controls} />}
              </>
            );
          }}
        </TableFrame>
      </View>
    </TableContextProvider>
  );
}

/** The box of the table. The header's colour spans what can be seen of it, however far it is scrolled. */
function TableFrame({
  theme,
  children,
}: {
  theme: TableTheme;
  children(noteHeaderHeight: (height: number) => void): React.ReactNode;
}) {
  const [width, setWidth] = useState<number>();
  const [headerHeight, setHeaderHeight] = useState<number>();
  const noteWidth = useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
    [],
  );
  return (
    <View style={[styles.container, theme.tableContainer]} onLayout={noteWidth}>
      {width !== undefined && headerHeight !== undefined && (
        <View
          style={[
            styles.headerBackground,
            theme.headerBackground,
            { width: width - 2 * theme.tableContainer.borderWidth, height: headerHeight },
          ]}
        />
      )}
      {children(setHeaderHeight)}
    </View>
  );
}

function HeaderCell({
  column,
  theme,
  isEmpty = false,
}: {
  column: Column;
  theme: TableTheme;
  isEmpty?: boolean;
}) {
  return (
    <View style={[sharedStyles.headerCell, column.style]}>
      {!isEmpty && <Text style={[sharedStyles.headerText, theme.headerText]}>{column.label}</Text>}
    </View>
  );
}

/** The first column stays in place above the others while they are scrolled. */
function FixedColumn({
  firstColumn,
  data,
  ...row
}: {
  firstColumn: Column;
  data: TableRecord[];
} & Omit<React.ComponentProps<typeof TableRow>, 'data'>) {
  const { theme } = row;
  const { backgroundColor, borderStyle, borderColor, borderWidth } = theme.tableContainer;
  const line = { borderStyle, borderRightColor: borderColor, borderRightWidth: borderWidth };
  const headerColor = { backgroundColor: theme.headerBackground.backgroundColor };
  return (
    <View style={[styles.fixedColumn, { backgroundColor }, line]}>
      <View style={[sharedStyles.header, theme.header, headerColor]}>
        <HeaderCell column={firstColumn} theme={theme} />
      </View>
      {data.map((record) => (
        <TableRow key={record.id} data={{ ...record, cells: record.cells.slice(0, 1) }} {...row} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flexDirection: 'column', overflow: 'hidden' },
  headerBackground: { position: 'absolute', top: 0, left: 0 },
  scroll: { flexGrow: 0 },
  scrolled: { flexGrow: 1 },
  table: { width: '100%' },
  fixedColumn: { position: 'absolute', top: 0, left: 0, zIndex: 2 },
});
