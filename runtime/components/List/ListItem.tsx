import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import { ServicesProvider } from '../../context/services';
import { tapThrough } from '../../layout/containers';
import type { BaseProps, LayoutNode, StoredRecord } from '../../types';
import { isEmpty } from '../../values/maps';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';
import { useRowServices } from '../row-services';

interface ListItemProps {
  /** The list. */
  object: LayoutNode;
  item: StoredRecord;
  style?: ViewStyle;
  children: ReactNode;
}

/** One row of a list. For everything in it, the row's record comes before those further out. */
export function ListItem({ object, item, style, children }: ListItemProps) {
  const services = useRowServices(object, item, item._meta ?? {});
  const rowStyle = [style, { marginBottom: object.attributes?.rowMargin }];
  return (
    <ServicesProvider value={services}>
      {isEmpty(object.actions) ? (
        <View style={[rowStyle, tapThrough]}>{children}</View>
      ) : (
        <ActionWrapper object={object} style={rowStyle} hitSlop={0}>
          {children}
        </ActionWrapper>
      )}
    </ServicesProvider>
  );
}

/** A row that a list body draws by itself: its record is its bound value. */
export function WrappedListItem({ object, bindingData, renderChildren }: BaseProps) {
  const [item]: StoredRecord[] = bindingData;
  const [template] = object.children ?? [];
  if (!template) return null;
  const { marginLeft, marginRight } = object.layout ?? {};
  return (
    <ListItem object={object} item={item} style={{ marginLeft, marginRight }}>
      {renderChildren([template], item)}
    </ListItem>
  );
}
