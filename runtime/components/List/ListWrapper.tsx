import { Fragment, type ReactNode } from 'react';
import { FlatList, View } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import type { StoredRecord } from '../../types';

interface ListWrapperProps {
  data: StoredRecord[];
  renderItem(item: StoredRecord, index: number): ReactNode;
  numberOfColumns: number;
  /** Columns that stack their rows by themselves stand this far apart. */
  gutter?: number;
}

/** Lays the rows of a list out: below each other, in a grid, or in columns of their own. */
export function ListWrapper(props: ListWrapperProps) {
  const { numberOfColumns, gutter } = props;
  return numberOfColumns > 1 && gutter !== undefined ? (
    <Masonry {...props} gutter={gutter} />
  ) : (
    <Rows key={numberOfColumns} {...props} />
  );
}

/** Fills the last row of a grid, so that its cells are as wide as the others. */
interface Pad {
  empty: true;
}

function Rows({ data, renderItem, numberOfColumns }: ListWrapperProps) {
  const missing = (numberOfColumns - (data.length % numberOfColumns)) % numberOfColumns;
  const cells = [...data, ...Array<Pad>(missing).fill({ empty: true })];
  return (
    <FlatList<StoredRecord | Pad>
      data={cells}
      numColumns={numberOfColumns}
      keyExtractor={(cell, index) =>
        isRecord(cell) ? String(cell.id) : `pad-${index - data.length}`
      }
      renderItem={({ item: cell, index }) => (
        <View style={{ flex: 1, alignItems: 'stretch' }}>
          {isRecord(cell) && renderItem(cell, index)}
        </View>
      )}
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      // The screen scrolls, not the list, which would cut the borders and shadows of its rows off. In a
      // browser, a finger on a list that must not scroll would not move the screen either.
      scrollEnabled={platformName() === 'web'}
      style={{ overflow: 'visible' }}
    />
  );
}

const isRecord = (cell: StoredRecord | Pad): cell is StoredRecord => !('empty' in cell);

function Masonry({
  data,
  renderItem,
  numberOfColumns,
  gutter,
}: ListWrapperProps & { gutter: number }) {
  const columns = Array.from({ length: Math.min(numberOfColumns, data.length) }, (_, column) =>
    data.filter((__, index) => index % numberOfColumns === column),
  );
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start' }}>
      {columns.map((records, column) => (
        <Fragment key={records[0].id}>
          {column > 0 && <View style={{ width: gutter }} />}
          <View style={{ flex: 1 }}>
            {records.map((item, row) => (
              <View key={item.id}>{renderItem(item, row * numberOfColumns + column)}</View>
            ))}
          </View>
        </Fragment>
      ))}
    </View>
  );
}
