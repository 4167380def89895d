import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useMemo,
  useSyncExternalStore,
} from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { type DeviceType, followsParent, type ObjectType, objectTypes } from '../constants';
import { useServices } from '../context/services';
import type { Extent, LayoutNode } from '../types';
import { tapThrough } from './containers';
import { getDeviceType } from './device-type';
import { getResponsiveObject } from './device-variant';
import { getPositioningLayout, isFixedOnScroll, type LayoutMetadata } from './positions';
import { getPushTree } from './push-tree/screen-push-tree';
import { getVisibleOnDevice } from './visibility';

/** The kind of device, as long as the window has this width. */
export function useDeviceType(): DeviceType {
  const { getApp, getFlags } = useServices();
  return getDeviceType(undefined, getApp(), getFlags);
}

/** What the object around tells of its box; absent on the screen itself. */
export const ParentLayout = createContext<LayoutMetadata | undefined>(undefined);

interface ResponsiveComponentProps {
  object: LayoutNode;
  pushId: string;
  visible: boolean;
  /** Draws the object as this device shows it, so that it fills the box it is given. */
  draw(object: LayoutNode): ReactNode;
}

/**
 * Puts an object in its place on a screen that is laid out by position, and moves it when others grow. For
 * that it tells the push tree whether it is there itself, and how large.
 */
export function ResponsiveComponent({ object, pushId, visible, draw }: ResponsiveComponentProps) {
  const { getApp } = useServices();
  const device = useDeviceType();
  const variant = useMemo(() => getResponsiveObject(object, device), [object, device]);
  const isOnDevice = !getApp().magicLayout || getVisibleOnDevice(object, device);
  const handleLayout = useReports(pushId, visible, isOnDevice, isMeasured(variant));

  const parent = useContext(ParentLayout);
  const { newY, nodeHeight } = usePushNode(pushId);
  const stretched = parent?.row?.lowest.includes(object.id) && parent.row.height - (newY ?? 0);
  const height = getHeight(variant, stretched || nodeHeight);
  const sized = useMemo(
    () => ({ ...variant, layout: { ...variant.layout, height } }),
    [variant, height],
  );
  const { layout, layoutMetadata } = getPositioningLayout(sized, newY, parent);
  const { derivedWidth, maxwidthConstrained } = layoutMetadata;
  const metadata = useMemo(
    () => ({ derivedWidth, maxwidthConstrained }),
    [derivedWidth, maxwidthConstrained],
  );
  // An object that is only moved is not drawn again.
  const drawn = useMemo(() => visible && draw(fillBox(sized)), [visible, draw, sized]);

  if (!visible) return null;
  // Of a card whose content has gone, the border would be left.
  const isEmpty = height === 0 && holdsOthers(variant);
  return (
    <View style={[layout, isEmpty && { opacity: 0 }, tapThrough]} onLayout={handleLayout}>
      <ParentLayout value={metadata}>{drawn}</ParentLayout>
    </View>
  );
}

const holdsOthers = ({ type, children }: LayoutNode): boolean =>
  type !== objectTypes.LIST && Boolean(children?.length);

/** The heights of all others follow from what they hold, or from the design. */
const UNMEASURED = new Set<ObjectType>([objectTypes.GROUP, objectTypes.LIST]);
const isMeasured = (object: LayoutNode): boolean =>
  !UNMEASURED.has(object.type) && !holdsOthers(object) && !isFixedOnScroll(object);

/** Whoever holds others is as high as they need, unless it follows its own parent. */
function getHeight(object: LayoutNode, nodeHeight?: number): Extent | undefined {
  const { layout, children = [], attributes } = object;
  if (followsParent(layout) || !holdsOthers(object)) return layout?.height;
  // A list that fills does not stretch a panel that stays in its place.
  const hasList = children.some(({ type }) => type === objectTypes.LIST);
  return isFixedOnScroll(object) && hasList ? attributes?.height : (nodeHeight ?? layout?.height);
}

/** The box stands in the object's place, and the object takes all of the box. */
function fillBox({ layout = {}, ...object }: LayoutNode): LayoutNode {
  const { top, left, right, bottom, marginTop, marginLeft, zIndex, height, ...own } = layout;
  const drawnHeight = followsParent(layout) ? '100%' : height;
  return { ...object, layout: { ...own, width: '100%', height: drawnHeight } };
}

/** Where the others have moved an object, and how high it has to be for what it holds. */
function usePushNode(pushId: string) {
  const pushTree = getPushTree(useServices());
  const newY = useSyncExternalStore(pushTree.subscribe, () => pushTree.getY(pushId));
  const nodeHeight = useSyncExternalStore(pushTree.subscribe, () => pushTree.getHeight(pushId));
  return { newY, nodeHeight };
}

/** Returns what is to be told of the size of the object's box. */
function useReports(
  pushId: string,
  visible: boolean,
  visibleOnDevice: boolean,
  isMeasured: boolean,
) {
  const pushTree = getPushTree(useServices());
  // Before the box is measured.
  useLayoutEffect(() => {
    if (visible && isMeasured) pushTree.expectSize(pushId);
    pushTree.setVisible(pushId, visible, visibleOnDevice);
  }, [pushTree, pushId, visible, visibleOnDevice, isMeasured]);
  return isMeasured
    ? ({ nativeEvent }: LayoutChangeEvent) => pushTree.setSize(pushId, nativeEvent.layout)
    : undefined;
}
