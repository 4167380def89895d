import { StyleSheet, Text, View } from 'react-native';
import { EmptyListWrapper } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import type { ListProps } from '../list/list-props';
import { pictureHeight } from '../list/picture-height';
import { SearchBarWrapper } from '../list/SearchBarWrapper';
import { useSearch } from '../list/use-search';
import { useWidth } from '../list/use-width';
import { VirtualGrid } from '../list/VirtualGrid';
import { Cell } from './Cell';
import type { ImageListItem } from './image-list-item';

interface ImageListProps extends ListProps<ImageListItem> {
  columnCount?: number;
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
  _width,
  _height = 0,
}: ImageListProps) {
  const { fullWidth, measureWidth } = useWidth(_width);
  const { foundItems, search } = useSearch(items, ({ title, subtitle }) => [
    title?.text,
    subtitle?.text,
  ]);

  if (!items) {
    const height = columnCount === 2 ? _height / 2 : _height;
    return <LoadingBox height={height} getFlags={getFlags} onLayout={measureWidth} />;
  }
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const cellWidth = fullWidth / columnCount;
  const headerLook = listHeader?.styles?.header;

  return (
    <View onLayout={measureWidth}>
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
            <VirtualGrid
              items={foundItems}
              columnCount={columnCount}
              estimatedHeight={pictureHeight(items[0]?.imageStyles?.shape, cellWidth) + 4}
              renderItem={(item, index) => (
                <Cell
                  key={item.id}
                  item={item}
                  position={index + 1}
                  width={cellWidth}
                  getFlags={getFlags}
                  _fonts={_fonts}
                />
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
});
