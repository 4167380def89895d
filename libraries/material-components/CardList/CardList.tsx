import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyListWrapper, type EmptyState } from '../list/EmptyListWrapper';
import { inLines } from '../list/in-lines';
import { LoadingBox } from '../list/LoadingBox';
import { SearchBarWrapper } from '../list/SearchBarWrapper';
import type { SearchBar } from '../list/search-bar-look';
import { useSearch } from '../list/use-search';
import { VirtualRows } from '../list/VirtualRows';
import type { HostProps, TextStyles } from '../shared/types';
import { Card } from './Card';
import type { CardListItem } from './card-list-item';

interface CardListProps extends HostProps {
  /** Absent until the records have arrived. */
  items?: readonly CardListItem[];
  columnCount?: number;
  /** With two columns: "grid" for lines of equal cards, "masonry" for cards as high as they need. */
  cardLayout?: string;
  listHeader?: { enabled?: unknown; header?: string; styles?: TextStyles<'header'> } | null;
  searchBar?: SearchBar | null;
  listEmptyState?: EmptyState | null;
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
  _width = 0,
}: CardListProps) {
  const [fullWidth, setFullWidth] = useState(_width);
  const { foundItems, search } = useSearch(items, ({ title, subtitle }) => [
    title?.text,
    subtitle?.text,
  ]);

  if (!items) return <LoadingBox height={LOADING_HEIGHT} getFlags={getFlags} />;
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const cardWidth = (fullWidth - GAP * (columnCount - 1)) / columnCount;
  // Cards of their own heights stand in columns, which take the cards in turns.
  const columns =
    cardLayout === 'grid' || columnCount === 1
      ? [inLines(foundItems, columnCount)]
      : Array.from({ length: columnCount }, (_, column) =>
          foundItems.filter((_, index) => index % columnCount === column).map((item) => [item]),
        );

  return (
    <View onLayout={({ nativeEvent }) => setFullWidth(nativeEvent.layout.width)}>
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
        <View style={styles.columns}>
          {cardWidth > 0 &&
            columns.map((lines, column) => (
              <VirtualRows
                // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
                key={column}
                rows={lines}
                keyOf={([{ id }]) => id}
                estimatedHeight={cardWidth}
                renderRow={(line) => (
                  <View style={styles.line}>
                    {line.map((item) => (
                      <Card
                        key={item.id}
                        item={item}
                        width={cardWidth}
                        getFlags={getFlags}
                        _fonts={_fonts}
                      />
                    ))}
                  </View>
                )}
              />
            ))}
        </View>
      </SearchBarWrapper>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginBottom: GAP, fontSize: 18, fontWeight: '600', color: '#212121' },
  columns: { flexDirection: 'row', alignItems: 'flex-start', gap: GAP, marginBottom: -GAP },
  line: { flexDirection: 'row', gap: GAP, paddingBottom: GAP },
});
