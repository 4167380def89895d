import { getWindowSize } from '../../platform/window-size';
import { type DeviceType, deviceTypes, visibility } from '../constants';
import type { AppObject, Services } from '../types';

export const getScreenSize = getWindowSize;

/** The class of device by the width of its window; an app can be laid out for phones everywhere. */
export function getDeviceType(
  width: number = getScreenSize().width,
  app?: AppObject,
  getFlags?: Services['getFlags'],
): DeviceType {
  const isMobileOnly =
    getFlags?.().hasNewMobileOnlyApp === true && app?.webSettings?.layoutMode === 'mobile';
  if (isMobileOnly || width < visibility.MOBILE_BREAKPOINT) return deviceTypes.MOBILE;
  return width < visibility.TABLET_BREAKPOINT ? deviceTypes.TABLET : deviceTypes.DESKTOP;
}

const ROW = ' - ';
const IN_ROW = ' -- ';

/** What tells a row of a list from the others in the drawn tree. */
export const getRowPushId = (listPushId: string, itemId: string | number): string =>
  `${listPushId}${ROW}${itemId}`;

/**
 * What tells a drawn object from all others: its own id, and inside a row the row's before it, however
 * deep in the row it lies.
 *
 * @param listItemId the record of the row that the parent lies in
 * @param itemId the record of the row that the parent is drawing
 */
export function getPushId(
  listItemId: string | number | undefined,
  objectId: string,
  itemId?: string | number,
  parentPushId = '',
): string {
  if (itemId !== undefined) return `${getRowPushId(parentPushId, itemId)}${IN_ROW}${objectId}`;
  if (listItemId === undefined) return objectId;
  const end = parentPushId.lastIndexOf(IN_ROW);
  return `${end < 0 ? parentPushId : parentPushId.slice(0, end)}${IN_ROW}${objectId}`;
}
