import { StyleSheet, Text, type ViewStyle } from 'react-native';
import { ListFrame, type ListProps } from '../list/ListFrame';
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
  dividerType,
  dividerColor,
  background,
  listHeader,
  _fonts,
  ...list
}: SimpleListProps) {
  const hasHeader = Boolean(listHeader?.enabled);
  const hasBackground = Boolean(background?.enabled);

  return (
    <ListFrame
      {...list}
      loadingHeight={USUAL_ROW_HEIGHT}
      textsOf={({ firstLine, secondLine }) => [firstLine?.text, secondLine?.text]}
      header={
        hasHeader && listHeader?.header ? (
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
        ) : null
      }
      style={[
        styles.box,
        hasHeader && !hasBackground && styles.boxUnderHeader,
        hasBackground && boxStyle(background as Background),
      ]}
      border={Boolean(background?.border)}
    >
      {(items, fullWidth) => (
        <VirtualRows
          rows={items}
          keyOf={({ id }) => id}
          estimatedHeight={USUAL_ROW_HEIGHT}
          renderRow={(item, index) => (
            <Row
              item={item}
              isLast={index === items.length - 1}
              dividerType={dividerType}
              dividerColor={dividerColor}
              fullWidth={fullWidth}
              getFlags={list.getFlags}
              _fonts={_fonts}
            />
          )}
        />
      )}
    </ListFrame>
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
