import type { LibraryComponentManifest } from '../../../runtime/types';
import { actions, booleans, child, images, lists, perRecordOf, texts } from '../../declare';

export const map: LibraryComponentManifest = {
  displayName: 'Map',
  resizeY: true,
  props: [
    { name: 'apiKey', type: 'text', global: true },
    ...texts('markerType', 'search'),
    ...lists('markerCollection'),
  ],
  childComponents: [
    child('markers', 'Marker', [
      ...texts('markerAddress', 'markerSource'),
      ...images('markerImage'),
      ...actions('onPress'),
    ]),
    ...perRecordOf('markerCollection', [
      child('markers_list', 'Markers', [
        ...texts('markerName', 'markerAddress', 'markerSource'),
        ...images('listMarkerImage'),
        ...actions('onPress'),
      ]),
    ]),
    child('style', 'Style', [...texts('mapStyle', 'customStyle'), ...booleans('currentLocation')]),
  ],
};
