/*
 * Declares which properties of the zoomable picture a screen can set; the `longPress` group
 * matches the nested object from which the component reads action and duration.
 */
import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, child, colors, images, numbers, texts } from '../../declare';

export const imageZoom: LibraryComponentManifest = {
  displayName: 'Zoomable Image',
  resizeY: true,
  props: [
    ...images('image'),
    ...texts('resizeMode'),
    ...colors('backgroundColor'),
    ...numbers('maxZoom'),
  ],
  childComponents: [
    child('longPress', 'Long Press', [...actions('action'), ...numbers('duration')]),
  ],
};
