import { useMemo } from 'react';
import { ActivityIndicator, View, type ViewStyle } from 'react-native';
import { bindingTypes, objectTypes } from '../../constants';
import { tapThrough } from '../../layout/containers';
import { getColumnCount } from '../../layout/list-columns';
import { PlacedRow, useListItems } from '../../layout/PlacedRow';
import type { BaseProps, Binding, LayoutNode, StoredRecord } from '../../types';
import { ListItem } from './ListItem';
import { ListWrapper } from './ListWrapper';
import { useSortedRecords } from './sort-items';

/** Draws its template once for each record that it is bound to. */
export function List(props: BaseProps) {
  const { object, bindingData, renderChildren, isPlaced, pushId = object.id } = props;
  const { attributes = {}, layout } = object;
  const columns = getColumnCount(object);
  const isMasonry = attributes.masonry === true;
  const template = useMemo(
    () => (isPlaced ? (object.children ?? []) : getTemplate(object, isMasonry)),
    [isPlaced, object, isMasonry],
  );

  const records = useSortedRecords(object, Array.isArray(bindingData) ? bindingData : undefined);

  const isBound = (object.dataBinding as Binding | undefined)?.bindingType === bindingTypes.LIST;
  const isLoading = isBound && !Array.isArray(bindingData);
  useListItems(isPlaced ? pushId : undefined, isLoading ? undefined : records);
  if (isLoading) return <ListLoading />;

  const renderItem = (item: StoredRecord, index: number) => {
    if (template.length === 0) return null;
    const objects = renderChildren(template, item);
    return (
      <ListItem object={object} item={item} style={isMasonry ? undefined : GROWTH}>
        {isPlaced ? (
          <PlacedRow list={object} listPushId={pushId} itemId={item.id} index={index}>
            {objects}
          </PlacedRow>
        ) : (
          objects
        )}
      </ListItem>
    );
  };
  // The room below the last row is taken back.
  const marginBottom = records.length > 0 ? -(attributes.rowMargin || 0) : 0;
  return (
    <View style={[layout as ViewStyle, { marginBottom }, tapThrough]}>
      <ListWrapper
        data={records}
        renderItem={renderItem}
        numberOfColumns={columns}
        gutter={isMasonry ? attributes.rowMargin || 0 : undefined}
      />
    </View>
  );
}

export function ListLoading() {
  return (
    <View style={{ padding: 10, alignItems: 'center' }}>
      <ActivityIndicator color="#999999" accessibilityLabel="Loading" />
    </View>
  );
}

/** The cells of a row are as high as the tallest one, whatever is in them. */
function getTemplate({ children = [] }: LayoutNode, isMasonry: boolean): LayoutNode[] {
  const [template] = children;
  if (!template || isMasonry) return children.slice(0, 1);
  const share = template.type === objectTypes.ROW ? SHARE_OF_WIDTH : GROWTH;
  return [
    {
      ...stretch(template, GROWTH),
      children: template.children?.map((child) =>
        child.children?.length ? stretch(child, share) : child,
      ),
    },
  ];
}

/** From the height of the content on: browsers would begin at none, and press it together. */
const GROWTH = { flexGrow: 1, flexShrink: 0, flexBasis: 'auto' } as const;
const SHARE_OF_WIDTH = { flex: 1 };

const stretch = (node: LayoutNode, growth: object): LayoutNode => ({
  ...node,
  layout: { ...node.layout, ...growth, alignSelf: 'stretch' } as LayoutNode['layout'],
});
