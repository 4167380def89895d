import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { EmptyListWrapper, type EmptyState } from '../list/EmptyListWrapper';
import { inLines } from '../list/in-lines';
import { LoadingBox } from '../list/LoadingBox';
import { pictureHeight } from '../list/picture-height';
import { SearchBarWrapper } from '../list/SearchBarWrapper';
import type { SearchBar } from '../list/search-bar-look';
import { useSearch } from '../list/use-search';
import { VirtualRows } from '../list/VirtualRows';
import type { HostProps, TextStyles } from '../shared/types';
import { Cell } from './Cell';
import type { ImageListItem } from './image-list-item';

interface ImageListProps extends HostProps {
  /** Absent until the records have arrived. */
  items?: readonly ImageListItem[];
  columnCount?: number;
  listHeader?: { enabled?: unknown; header?: string; styles?: TextStyles<'header'> } | null;
  searchBar?: SearchBar | null;
  listEmptyState?: EmptyState | null;
}

/** Records as a grid of pictures. */
export function ImageList({
  items,
  columnCount = 1,
  listHeader,
  searchBar,
  listEmptyState,
  getFlags,
  _fonts,
  _width = 0,
  _height = 0,
}: ImageListProps) {
  const [fullWidth, setFullWidth] = useState(_width);
  const { foundItems, search } = useSearch(items, ({ title, subtitle }) => [
    title?.text,
    subtitle?.text,
  ]);
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setFullWidth(nativeEvent.layout.width);

  if (!items) {
    const height = columnCount === 2 ? _height / 2 : _height;
    return <LoadingBox height={height} getFlags={getFlags} onLayout={handleLayout} />;
  }
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const cellWidth = fullWidth / columnCount;
  const headerLook = listHeader?.styles?.header;

  return (
    <View onLayout={handleLayout}>
      <SearchBarWrapper
        searchBar={searchBar}
        onFilterElement={search}
        notFound={foundItems.length === 0}
        extraStyle={styles.searchField}
      >
        {listHeader?.enabled && listHeader.header && headerLook ? (
          <Text role="heading" numberOfLines={1} style={[styles.header, headerLook]}>
            {listHeader.header}
          </Text>
        ) : null}
        <View style={styles.grid}>
          {cellWidth > 0 && (
            <VirtualRows
              rows={inLines(foundItems, columnCount)}
              keyOf={([{ id }]) => id}
              estimatedHeight={pictureHeight(items[0]?.imageStyles?.shape, cellWidth) + 4}
              renderRow={(line, index) => (
                <View style={styles.line}>
                  {line.map((item, column) => (
                    <Cell
                      key={item.id}
                      item={item}
                      position={index * columnCount + column + 1}
                      width={cellWidth}
                      getFlags={getFlags}
                      _fonts={_fonts}
                    />
                  ))}
                </View>
              )}
            />
          )}
        </View>
      </SearchBarWrapper>
    </View>
  );
}

const styles = StyleSheet.create({
  searchField: { marginHorizontal: 2 },
  header: {
    marginBottom: 8,
    color: '#fff',
    fontSize: 24,
    fontWeight: '600',
    textAlign: 'left',
  },
  // Each picture keeps its distance by itself, which the outermost ones give up again.
  grid: { marginVertical: -2 },
  line: { flexDirection: 'row' },
});
