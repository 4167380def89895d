import { useCallback, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { BaseProps, Binding, BindingSource } from '../../types';
import { ListLoading } from '../List/List';
import { useSortedRecords } from '../List/sort-items';
import { getBindingData, getFields, getShouldFreezeFirstColumn, getTableWidth } from './columns';
import { FrozenColumn } from './FrozenColumn';
import { PaginationControls } from './PaginationControls';
import { TableHeader } from './TableHeader';
import { TableContextProvider, TableRow } from './TableRow';
import { makeTheme } from './theme';
import { useTablePages } from './use-table-pages';

/** The records of a list as rows of a table, a page at a time. */
export function Table({ object, bindingData }: BaseProps) {
  const records = useSortedRecords(object, Array.isArray(bindingData) ? bindingData : undefined);
  const fields = getFields(object);
  const { columns, data } = useMemo(() => getBindingData(fields, records), [fields, records]);
  const theme = useMemo(() => makeTheme(object), [object]);
  const { rows, page, isPaged, isLoading, ...controls } = useTablePages(object, data);

  const [width, setWidth] = useState<number>();
  const [headerHeight, setHeaderHeight] = useState<number>();
  const [firstWidth, setFirstWidth] = useState<number>();
  const [rowHeights, setRowHeights] = useState<Record<string, number>>({});
  const noteRowHeight = useCallback(
    (id: string | number, height: number) =>
      setRowHeights((known) => (known[id] === height ? known : { ...known, [id]: height })),
    [],
  );

  const datasource = (object.dataBinding as Binding | undefined)?.source as
    | BindingSource
    | undefined;
  const isEmpty = rows.length === 0;
  if (!datasource || columns.length === 0 || (isEmpty && page === 0 && !isLoading)) return null;

  const isFrozen = getShouldFreezeFirstColumn(object);
  const row = { datasource, theme, tableObject: object };
  const minWidth = getTableWidth(columns);
  return (
    <TableContextProvider>
      <View style={object.layout as object}>
        <View
          style={[styles.container, theme.tableContainer]}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {width !== undefined && headerHeight !== undefined && (
            // Spans what can be seen of the table, however far it is scrolled.
            <View
              style={[
                styles.headerBackground,
                theme.headerBackground,
                { width: width - 2 * theme.tableContainer.borderWidth, height: headerHeight },
              ]}
            />
          )}
          {isFrozen && (
            <FrozenColumn
              column={columns[0]}
              rows={rows}
              width={firstWidth}
              headerHeight={headerHeight}
              rowHeights={rowHeights}
              {...row}
            />
          )}
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.scroll}
            contentContainerStyle={[styles.scrolled, { minWidth }]}
          >
            <View style={styles.table}>
              <TableHeader
                columns={columns}
                theme={theme}
                isFirstHidden={isFrozen}
                height={headerHeight}
                onHeight={setHeaderHeight}
                onFirstWidth={setFirstWidth}
              />
              {rows.map((data) => (
                <TableRow
                  key={data.id}
                  data={data}
                  {...(isFrozen && {
                    isFirstHidden: true,
                    height: rowHeights[data.id],
                    onHeight: noteRowHeight,
                  })}
                  {...row}
                />
              ))}
            </View>
          </ScrollView>
          {isEmpty && isLoading && <ListLoading />}
          {isPaged && <PaginationControls currentPage={page} {...controls} />}
        </View>
      </View>
    </TableContextProvider>
  );
}

const styles = StyleSheet.create({
  container: { flexDirection: 'column', overflow: 'hidden' },
  headerBackground: { position: 'absolute', top: 0, left: 0 },
  scroll: { flexGrow: 0 },
  // As wide as the table can be seen, or as its columns need: never as wide as its texts.
  scrolled: { flexGrow: 1, flexBasis: 0 },
  table: { width: '100%' },
});
