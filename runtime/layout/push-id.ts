const ROW = ' - ';
const IN_ROW = ' -- ';

/** The row of a record. */
export const getListItemObjectId = (listPushId: string, itemId: string | number): string =>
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
  if (itemId !== undefined) {
    return `${getListItemObjectId(parentPushId, itemId)}${IN_ROW}${objectId}`;
  }
  if (listItemId === undefined) return objectId;
  const end = parentPushId.lastIndexOf(IN_ROW);
  return `${end < 0 ? parentPushId : parentPushId.slice(0, end)}${IN_ROW}${objectId}`;
}
