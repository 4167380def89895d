import { useMemo } from 'react';
import { ActivityIndicator, View, type ViewStyle } from 'react-native';
import { bindingTypes, listTypes } from '../../constants';
import { tapThrough } from '../../layout/containers';
import type { BaseProps, Binding, LayoutNode, StoredRecord } from '../../types';
import { ListItem } from './ListItem';
import { ListWrapper } from './ListWrapper';

/** Draws its template once for each record that it is bound to. */
export function List(props: BaseProps) {
  const { object, bindingData, renderChildren } = props;
  const { attributes = {}, layout } = object;
  const columns = attributes.listType === listTypes.GRID ? attributes.columnCount || 1 : 1;
  const isMasonry = attributes.masonry === true;
  const template = useMemo(() => getTemplate(object, isMasonry), [object, isMasonry]);

  const isBound = (object.dataBinding as Binding | undefined)?.bindingType === bindingTypes.LIST;
  if (isBound && !Array.isArray(bindingData)) return <ListLoading />;
  const records: StoredRecord[] = bindingData ?? [];

  const renderItem = (item: StoredRecord) =>
    template && (
      <ListItem object={object} item={item}>
        {renderChildren([template], item)}
      </ListItem>
    );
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

/** The cells of a row stretch to the height of the tallest one. */
function getTemplate({ children = [] }: LayoutNode, isMasonry: boolean): LayoutNode | undefined {
  const [template] = children;
  if (!template || isMasonry) return template;
  const stretch = (node: LayoutNode): LayoutNode => ({
    ...node,
    layout: { ...node.layout, flex: 1, alignSelf: 'stretch' } as LayoutNode['layout'],
  });
  return {
    ...stretch(template),
    children: template.children?.map((child) => (child.children ? stretch(child) : child)),
  };
}
