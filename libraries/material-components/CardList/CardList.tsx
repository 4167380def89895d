import { StyleSheet, Text, View } from 'react-native';
import { EmptyListWrapper } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import type { ListProps } from '../list/list-props';
import { SearchBarWrapper } from '../list/SearchBarWrapper';
import { useSearch } from '../list/use-search';
import { useWidth } from '../list/use-width';
import { VirtualGrid } from '../list/VirtualGrid';
import { Card } from './Card';
import type { CardListItem } from './card-list-item';

interface CardListProps extends ListProps<CardListItem> {
  columnCount?: number;
  /** With two columns: "grid" for lines of equal cards, "masonry" for cards as high as they need. */
  cardLayout?: string;
}

const GAP = 12;
const LOADING_HEIGHT = 160;

/** Records as cards with a picture, texts, buttons and icons. */
export function CardList({
  items,
  columnCount = 2,
  cardLayout = 'masonry',
  listHeader,
  searchBar,
  listEmptyState,
  getFlags,
  _fonts,
  _width,
}: CardListProps) {
  const { fullWidth, measureWidth } = useWidth(_width);
  const { foundItems, search } = useSearch(items, ({ title, subtitle }) => [
    title?.text,
    subtitle?.text,
  ]);

  if (!items) {
    return <LoadingBox height={LOADING_HEIGHT} getFlags={getFlags} onLayout={measureWidth} />;
  }
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const cardWidth = (fullWidth - GAP * (columnCount - 1)) / columnCount;
  const isGrid = cardLayout === 'grid' || columnCount === 1;
  // Cards of their own heights stand in grids of one column each, which take them in turns.
  const grids = isGrid ? [foundItems] : inTurns(foundItems, columnCount);

  return (
    <View onLayout={measureWidth}>
      {listHeader?.enabled && listHeader.header ? (
        <Text
          role="heading"
          style={[styles.header, { fontFamily: _fonts?.heading }, listHeader.styles?.header]}
        >
          {listHeader.header}
        </Text>
      ) : null}
      <SearchBarWrapper
        searchBar={searchBar}
        onFilterElement={search}
        notFound={foundItems.length === 0}
      >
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
                    getFlags={getFlags}
                    _fonts={_fonts}
                  />
                )}
              />
            ))}
        </View>
      </SearchBarWrapper>
    </View>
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
