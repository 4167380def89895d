import { type ReactNode, useContext, useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import type { DeviceType } from '../constants';
import { useServices } from '../context/services';
import type { LayoutNode, StoredRecord } from '../types';
import { tapThrough } from './containers';
import { getDeviceProperties } from './device-variant';
import { getColumnCount } from './list-columns';
import { getCellMetadata } from './positions';
import { getListItemObjectId } from './push-id';
import { getPushTree } from './push-tree/screen-push-tree';
import { ParentLayout, useDeviceType } from './ResponsiveComponent';

/**
 * Tells the push tree which rows a list has, in their order.
 *
 * @param listPushId absent for a list whose rows are laid out by their parents
 * @param records absent until they are known
 */
export function useListItems(listPushId?: string, records?: StoredRecord[]): void {
  const services = useServices();
  useLayoutEffect(() => {
    if (listPushId === undefined || !records) return;
    const ids = records.map(({ id }) => id);
    getPushTree(services).setListItems(listPushId, ids);
  }, [services, listPushId, records]);
}

interface PlacedRowProps {
  list: LayoutNode;
  listPushId: string;
  itemId: string | number;
  /** Its position in the list. */
  index: number;
  children: ReactNode;
}

/** The box of a row whose objects stand in places of their own: as high as these need. */
export function PlacedRow({ list, listPushId, itemId, index, children }: PlacedRowProps) {
  const pushTree = getPushTree(useServices());
  const pushId = getListItemObjectId(listPushId, itemId);
  const height = useSyncExternalStore(pushTree.subscribe, () => pushTree.getHeight(pushId));
  const rowHeight = useSyncExternalStore(pushTree.subscribe, () =>
    pushTree.getRowHeight(listPushId, index, getColumnCount(list)),
  );
  const device = useDeviceType();
  const row = useMemo(
    () => (rowHeight ? { height: rowHeight, lowest: getLowest(list, device) } : undefined),
    [list, device, rowHeight],
  );
  const listBox = useContext(ParentLayout);
  const box = useMemo(
    () => listBox && getCellMetadata(list, listBox, index, row),
    [list, listBox, index, row],
  );
  return (
    <View style={[{ height, opacity: height ? 1 : 0 }, tapThrough]}>
      <ParentLayout value={box}>{children}</ParentLayout>
    </View>
  );
}

/** The objects of a row that reach farthest down in the design. */
function getLowest({ children = [] }: LayoutNode, device: DeviceType): string[] {
  const ends = children.map((child) => {
    const { adjustedY = 0, height = 0 } = getDeviceProperties(child, device).attributes ?? {};
    return adjustedY + height;
  });
  const end = Math.max(...ends);
  return children.filter((_, index) => ends[index] === end).map(({ id }) => id);
}
