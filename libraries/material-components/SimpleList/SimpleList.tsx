import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { EmptyListWrapper } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import type { ListProps } from '../list/list-props';
import { SearchBarWrapper } from '../list/SearchBarWrapper';
import { useSearch } from '../list/use-search';
import { useWidth } from '../list/use-width';
import { VirtualRows } from '../list/VirtualRows';
import { Row } from './Row';
import type { SimpleListItem } from './simple-list-item';

interface Background {
  enabled?: unknown;
  backgroundColor?: string;
  border?: unknown;
  borderSize?: number;
  borderColor?: string;
  rounding?: number;
  shadow?: unknown;
}

interface SimpleListProps extends ListProps<SimpleListItem> {
  /** "inset", "none", or another value for lines over the whole width. */
  dividerType?: string;
  dividerColor?: string;
  background?: Background | null;
}

const USUAL_ROW_HEIGHT = 72;

/** Records as rows of one or two lines, with pictures, icons and switches at their sides. */
export function SimpleList({
  items,
  dividerType,
  dividerColor,
  background,
  listHeader,
  searchBar,
  listEmptyState,
  getFlags,
  _fonts,
  _width,
}: SimpleListProps) {
  const { fullWidth, measureWidth } = useWidth(_width);
  const { foundItems, search } = useSearch(items, ({ firstLine, secondLine }) => [
    firstLine?.text,
    secondLine?.text,
  ]);

  if (!items) return <LoadingBox height={72} getFlags={getFlags} onLayout={measureWidth} />;
  if (listEmptyState && items.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const hasHeader = Boolean(listHeader?.enabled);
  const hasBackground = Boolean(background?.enabled);

  return (
    <View>
      {hasHeader && listHeader?.header ? (
        <Text
          role="heading"
          style={[
            styles.header,
            hasBackground && styles.headerOverBox,
            listHeader.styles?.header ?? { fontFamily: _fonts?.heading },
          ]}
        >
          {listHeader.header}
        </Text>
      ) : null}
      <View
        onLayout={measureWidth}
        style={[
          styles.box,
          hasHeader && !hasBackground && styles.boxUnderHeader,
          hasBackground && boxStyle(background as Background),
        ]}
      >
        <SearchBarWrapper
          searchBar={searchBar}
          onFilterElement={search}
          notFound={foundItems.length === 0}
          border={Boolean(background?.border)}
        >
          <VirtualRows
            rows={foundItems}
            keyOf={({ id }) => id}
            estimatedHeight={USUAL_ROW_HEIGHT}
            renderRow={(item, index) => (
              <Row
                item={item}
                isLast={index === foundItems.length - 1}
                dividerType={dividerType}
                dividerColor={dividerColor}
                fullWidth={fullWidth}
                getFlags={getFlags}
                _fonts={_fonts}
              />
            )}
          />
        </SearchBarWrapper>
      </View>
    </View>
  );
}

const boxStyle = (background: Background): ViewStyle => ({
  // The waves of pressed rows end at the rounded corners.
  overflow: 'hidden',
  backgroundColor: background.backgroundColor,
  borderRadius: background.rounding,
  ...(background.border
    ? { borderWidth: background.borderSize, borderColor: background.borderColor }
    : null),
  ...(background.shadow ? { boxShadow: '2px 2px 10px rgba(0, 0, 0, 0.15)' } : null),
});

const styles = StyleSheet.create({
  header: { fontSize: 16, fontWeight: '600', marginLeft: 16 },
  headerOverBox: { marginBottom: 10 },
  box: { paddingVertical: 8 },
  boxUnderHeader: { paddingTop: 4 },
});
