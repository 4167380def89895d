import { getScreenSize } from '../../platform/screen-size';
import { type DeviceType, deviceTypes } from '../constants';
import type { AppObject, Services } from '../types';
import { deviceTypeByWidth } from '../values/device-type';

/** The class of device that objects are drawn for; an app can be laid out for phones everywhere. */
export function getDeviceType(
  width: number = getScreenSize().width,
  app?: AppObject,
  getFlags?: Services['getFlags'],
): DeviceType {
  const isMobileOnly =
    getFlags?.().hasNewMobileOnlyApp === true && app?.webSettings?.layoutMode === 'mobile';
  return isMobileOnly ? deviceTypes.MOBILE : deviceTypeByWidth(width);
}
