import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import type { HostProps, TextStyles } from '../../../runtime/types';
import { EmptyListWrapper, type EmptyState } from './EmptyListWrapper';
import { LoadingBox } from './LoadingBox';
import { SearchBarWrapper, type SearchBarWrapperProps } from './SearchBarWrapper';
import type { SearchBar } from './search-bar-look';

/** What the lists that fill a screen's width have in common. */
export interface ListProps<Item> extends HostProps {
  /** Absent until the records have arrived. */
  items?: readonly Item[];
  listHeader?: { enabled?: unknown; header?: string; styles?: TextStyles<'header'> } | null;
  searchBar?: SearchBar | null;
  listEmptyState?: EmptyState | null;
}

interface ListFrameProps<Item>
  extends Pick<ListProps<Item>, 'items' | 'searchBar' | 'listEmptyState' | 'getFlags' | '_width'>,
    Pick<SearchBarWrapperProps, 'border' | 'extraStyle'> {
  loadingHeight: number;
  /** What the search reads of an item. */
  textsOf(item: Item): unknown[];
  /** Stands above the box with the search field and the items. */
  header?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Draws the items that were found, in a list of this width. */
  children(items: readonly Item[], width: number): ReactNode;
}

/** A list that waits for its records, tells that there are none, or lets them be searched. */
export function ListFrame<Item>({
  items,
  searchBar,
  listEmptyState,
  getFlags,
  _width = 0,
  loadingHeight,
  textsOf,
  header,
  style,
  border,
  extraStyle,
  children,
}: ListFrameProps<Item>) {
  const [width, setWidth] = useState(_width);
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    // A screen that is hidden for a while reports no width.
    setWidth((before) => nativeEvent.layout.width || before);
  const [query, setQuery] = useState('');

  if (!items) return <LoadingBox height={loadingHeight} getFlags={getFlags} onLayout={measure} />;
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const words = searchable(query).trim();
  const matches = (item: Item) => textsOf(item).some((text) => searchable(text).includes(words));
  const found = words ? items.filter(matches) : items;
  return (
    <View>
      {header}
      <View onLayout={measure} style={style}>
        <SearchBarWrapper
          searchBar={searchBar}
          query={query}
          onFilterElement={setQuery}
          notFound={found.length === 0}
          border={border}
          extraStyle={extraStyle}
        >
          {children(found, width)}
        </SearchBarWrapper>
      </View>
    </View>
  );
}

/** Nobody sees whether a text has a plain blank, a non-breaking one or a new line between two words. */
const searchable = (text: unknown) =>
  String(text ?? '')
    .toLowerCase()
    .replace(/\s+/g, ' ');
