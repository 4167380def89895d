import { StyleSheet, Text, View } from 'react-native';
import { ListFrame, type ListProps } from '../list/ListFrame';
import { VirtualGrid, wholeColumns } from '../list/VirtualGrid';
import { Card } from './Card';
import type { CardListItem } from './card-list-item';

interface CardListProps extends ListProps<CardListItem> {
  columnCount?: number;
  /** With two columns: "grid" for lines of equal cards, "masonry" for cards as high as they need. */
  cardLayout?: string;
}

const GAP = 12;

/** Records as cards with a picture, texts, buttons and icons. */
export function CardList({
  columnCount: bound,
  cardLayout = 'masonry',
  listHeader,
  _fonts,
  ...list
}: CardListProps) {
  const columnCount = wholeColumns(bound, 2);
  const isGrid = cardLayout === 'grid' || columnCount === 1;

  const draw = (items: readonly CardListItem[], width: number) => {
    const cardWidth = (width - GAP * (columnCount - 1)) / columnCount;
    // Cards of their own heights stand in grids of one column each, which take them in turns.
    const grids = isGrid ? [items] : inTurns(items, Math.min(columnCount, items.length));
    return (
      <View style={styles.grids}>
        {cardWidth > 0 &&
          grids.map((cards, place) => (
            <VirtualGrid
              // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
              key={place}
              items={cards}
              columnCount={isGrid ? columnCount : 1}
              estimatedHeight={cardWidth}
              lineStyle={styles.line}
              renderItem={(item) => (
                <Card
                  key={item.id}
                  item={item}
                  width={cardWidth}
                  getFlags={list.getFlags}
                  _fonts={_fonts}
                />
              )}
            />
          ))}
      </View>
    );
  };

  return (
    <ListFrame
      {...list}
      loadingHeight={160}
      textsOf={({ title, subtitle }) => [title?.text, subtitle?.text]}
      header={
        listHeader?.enabled && listHeader.header ? (
          <Text
            role="heading"
            style={[styles.header, { fontFamily: _fonts?.heading }, listHeader.styles?.header]}
          >
            {listHeader.header}
          </Text>
        ) : null
      }
    >
      {draw}
    </ListFrame>
  );
}

const inTurns = <Item,>(items: readonly Item[], columnCount: number): Item[][] =>
  Array.from({ length: columnCount }, (_, column) =>
    items.filter((_item, index) => index % columnCount === column),
  );

const styles = StyleSheet.create({
  header: { marginBottom: GAP, fontSize: 18, fontWeight: '600', color: '#212121' },
  grids: { flexDirection: 'row', alignItems: 'flex-start', gap: GAP, marginBottom: -GAP },
  line: { gap: GAP, paddingBottom: GAP },
});
