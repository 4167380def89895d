import type { ObjectSource, Steps } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { type RecordList, recordList } from '../../language/record-list';

/** A list of the signed-in vendor's spots, with icons to press in each row. */
export const ownSpots = (list: RecordList): ObjectSource =>
  recordList({
    emptyTextSize: 14,
    isLive: true,
    rounding: 4,
    ...list,
    layout: { marginTop: 16, marginBottom: 16, ...list.layout },
  });

/** An icon at the right end of a row. */
export const rowIcon = (icon: string, onPress: Steps) => ({ icon, color: DARK_GREY, onPress });
