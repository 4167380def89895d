import { type DeviceType, deviceTypes, visibility } from '../constants';

/** The class of device that has a window of this width, in points. */
export function deviceTypeByWidth(width: number): DeviceType {
  if (width < visibility.MOBILE_BREAKPOINT) return deviceTypes.MOBILE;
  return width < visibility.TABLET_BREAKPOINT ? deviceTypes.TABLET : deviceTypes.DESKTOP;
}
