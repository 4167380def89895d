import { type DeviceType, deviceTypes } from '../constants';
import type { Attributes, LayoutNode, NodeLayout } from '../types';

/** An object as one kind of device draws it. */
export function getResponsiveObject(object: LayoutNode, device: DeviceType): LayoutNode {
  const isShared = object.attributes?.shared?.[device] !== false;
  const { attributes, layout, ...placement } = (!isShared && object[device]) || {};
  const variant: LayoutNode = {
    ...object,
    ...placement,
    ...(attributes && { attributes: { ...object.attributes, ...attributes } }),
  };
  return {
    ...variant,
    layout: { ...(layout ?? object.layout), ...navigationBarSize(variant.attributes, device) },
  };
}

/** Its place in the design for one kind of device, which objects have that are drawn alike on all, too. */
export function getDeviceProperties(object: LayoutNode, device: DeviceType): LayoutNode {
  const entry = object[device];
  if (!entry) return object;
  return { ...object, ...entry, attributes: { ...object.attributes, ...entry.attributes } };
}

const NAVIGATION_LIBRARY = '@korvane/navigation';

const PLACES: Record<DeviceType, string> = {
  [deviceTypes.MOBILE]: 'onMobile',
  [deviceTypes.TABLET]: 'onTablet',
  [deviceTypes.DESKTOP]: 'onDesktop',
};

/** The bar of this library stands at different edges of different devices. */
const navigationBarSize = (attributes: Attributes = {}, device: DeviceType): NodeLayout =>
  attributes.libraryName === NAVIGATION_LIBRARY && attributes[PLACES[device]] === 'top'
    ? { width: '100%', height: 66 }
    : {};
