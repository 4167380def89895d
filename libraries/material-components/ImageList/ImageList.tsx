import { StyleSheet, Text, View } from 'react-native';
import { ListFrame, type ListProps } from '../list/ListFrame';
import { pictureHeight } from '../list/picture-height';
import { VirtualGrid, wholeColumns } from '../list/VirtualGrid';
import { Cell } from './Cell';
import type { ImageListItem } from './image-list-item';

interface ImageListProps extends ListProps<ImageListItem> {
  columnCount?: number;
}

/** Records as a grid of pictures. */
export function ImageList({
  columnCount: bound,
  listHeader,
  _fonts,
  _height = 0,
  ...list
}: ImageListProps) {
  const columnCount = wholeColumns(bound, 1);
  const headerLook = listHeader?.styles?.header;

  const draw = (items: readonly ImageListItem[], width: number) => {
    const cellWidth = width / columnCount;
    return (
      <>
        {listHeader?.enabled && listHeader.header && headerLook ? (
          <Text role="heading" numberOfLines={1} style={[styles.header, headerLook]}>
            {listHeader.header}
          </Text>
        ) : null}
        <View style={styles.grid}>
          {cellWidth > 0 && (
            <VirtualGrid
              items={items}
              columnCount={columnCount}
              estimatedHeight={pictureHeight(items[0]?.imageStyles?.shape, cellWidth) + 4}
              renderItem={(item, index) => (
                <Cell
                  key={item.id}
                  item={item}
                  position={index + 1}
                  width={cellWidth}
                  getFlags={list.getFlags}
                  _fonts={_fonts}
                />
              )}
            />
          )}
        </View>
      </>
    );
  };

  return (
    <ListFrame
      {...list}
      loadingHeight={columnCount === 2 ? _height / 2 : _height}
      textsOf={({ title, subtitle }) => [title?.text, subtitle?.text]}
      extraStyle={styles.searchField}
    >
      {draw}
    </ListFrame>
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
