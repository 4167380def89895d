/*
 * Declares which properties of the countdown a screen can set, and of what kind. The groups
 * `timer`, `actions` and `labels` bear the names of the nested objects that the component reads,
 * so a key renamed in `CountdownProps` has to change here too.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, booleans, child, colors, numbers, texts } from '../../declare';

export const countdown: LibraryComponentManifest = {
  displayName: 'Countdown',
  resizeY: false,
  props: numbers('until', 'format'),
  childComponents: [
    child('timer', 'Timer', [
      ...numbers('size', 'borderWidth'),
      ...colors('backgroundColor', 'borderColor', 'fontColor'),
      ...texts('fontWeight'),
    ]),
    child('actions', 'Actions', actions('clickAction', 'finishAction')),
    child('labels', 'Labels', [
      ...booleans('enabled'),
      ...colors('fontColor'),
      ...texts('seconds', 'minutes', 'hours', 'days', 'fontWeight'),
    ]),
  ],
};
