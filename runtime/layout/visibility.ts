import type { StateContext } from '../bindings/context';
import { evaluateBinding, getConditionValue } from '../bindings/evaluation';
import { bindingTypes, type DeviceType } from '../constants';
import type { Binding, LayoutNode } from '../types';
import { getDeviceType } from './device-type';

/** The condition under which an object is drawn, if it has one. */
export function getVisibilityBinding({ attributes }: LayoutNode): Binding | undefined {
  const binding: Binding | null | undefined = attributes?.visibility;
  return binding?.source && binding.bindingType === bindingTypes.VISIBILITY ? binding : undefined;
}

/** Whether an object is drawn at all; one that is not takes no space. */
export function getVisible(
  object: LayoutNode,
  context: StateContext,
  deviceType?: DeviceType,
): boolean {
  const { getApp, getFlags } = context;
  const device = () => deviceType ?? getDeviceType(undefined, getApp?.(), getFlags);
  if (object.attributes?.deviceVisibility && !getVisibleOnDevice(object, device())) return false;

  const binding = getVisibilityBinding(object);
  if (!binding) return true;
  return getConditionValue(evaluateBinding(binding, context), binding, context);
}

/** A device that the object's map lacks does not show it. */
export function getVisibleOnDevice(
  { attributes }: LayoutNode,
  deviceType: DeviceType = getDeviceType(),
): boolean {
  const devices: Partial<Record<DeviceType, boolean>> | undefined = attributes?.deviceVisibility;
  return devices ? Boolean(devices[deviceType]) : true;
}
