import { type ReactNode, useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { useServices } from '../context/services';
import type { LayoutNode, RendererSettings } from '../types';
import { getPushId } from './push-id';
import { withPushIds } from './push-tree/list-items';
import { getPushTree } from './push-tree/screen-push-tree';
import { useDeviceType } from './ResponsiveComponent';

interface PlacedBodyProps extends Pick<RendererSettings, 'listItemId' | 'pushId'> {
  objects: LayoutNode[];
  /** The same objects, drawn. */
  children: ReactNode;
}

/**
 * Objects in their own places take no room: their body is as high as the lowest of them reaches.
 *
 * @param pushId of the object in whose place the body is shown; absent for that of the screen itself
 */
export function PlacedBody({ objects, listItemId, pushId, children }: PlacedBodyProps) {
  const pushTree = getPushTree(useServices());
  const device = useDeviceType();
  const drawn = useMemo(() => {
    const toPushId = (id: string) => getPushId(listItemId, id, undefined, pushId);
    return objects.map((object) => withPushIds(object, toPushId));
  }, [objects, listItemId, pushId]);
  useLayoutEffect(() => pushTree.addObjects(drawn, device), [pushTree, drawn, device]);
  const height = useSyncExternalStore(pushTree.subscribe, () => pushTree.getEnd(drawn));
  // Until all have told how high they are, they would lie on each other.
  return <View style={{ height, opacity: height === undefined ? 0 : 1 }}>{children}</View>;
}
