import { StyleSheet, View } from 'react-native';
import { MapView } from '../../../platform/map/MapView';
import type { MapMarker, MapViewProps } from '../../../platform/map/types';
import type { ImageSource, ListItem, RunAction } from '../../../runtime/types';
import { findPosition, spreadOut } from './marker-places';
import { useGeocoded } from './use-geocoded';

interface MarkerSettings {
  /** Read out before the address. */
  markerName?: string;
  markerAddress?: string;
  /** "custom" shows the picture in place of the standard marker. */
  markerSource?: string;
  onPress?: RunAction | null;
}

export interface MarkerMapProps {
  /** For the map vendor's address search. */
  apiKey?: string;
  /** "multiple" shows a marker for each record of the collection, anything else the one of `markers`. */
  markerType?: string;
  markerCollection?: (ListItem & {
    markers_list?: MarkerSettings & { listMarkerImage?: ImageSource };
  })[];
  markers?: MarkerSettings & { markerImage?: ImageSource };
  /** What the records of the collection were searched by, as a text that changes with it. */
  search?: string;
  style?: { mapStyle?: string; customStyle?: string; currentLocation?: boolean };
}

/** A map with markers at the addresses of records. */
export function MarkerMap({
  apiKey,
  markerType,
  markerCollection = [],
  markers = {},
  search,
  style = {},
}: MarkerMapProps) {
  const wanted =
    markerType === 'multiple'
      ? markerCollection.map((item) => {
          const { listMarkerImage, ...settings } = item.markers_list ?? {};
          return { ...settings, id: item.id, image: listMarkerImage, records: [item] };
        })
      : [{ ...markers, id: 'marker', image: markers.markerImage, records: markerCollection }];

  const placed = wanted.flatMap(({ markerAddress: address, records, ...marker }) =>
    address ? { ...marker, address, position: findPosition(address, records) } : [],
  );
  const unknown = placed.filter(({ position }) => !position).map(({ address }) => address);
  const geocoded = useGeocoded(unknown, apiKey);

  const shown = placed.flatMap((marker) => {
    const { id, address, markerName, image, onPress } = marker;
    const position = marker.position ?? geocoded[address];
    if (!position) return [];
    const picture = marker.markerSource === 'custom' ? firstPicture(image) : undefined;
    const press = onPress ? () => void onPress() : undefined;
    const label = [markerName, address].filter(Boolean).join(', ');
    return { id, position, label, picture, onPress: press } satisfies MapMarker;
  });

  return (
    <View style={styles.box}>
      <MapView
        kind={mapKind(style.mapStyle)}
        customStyle={parseStyle(style.customStyle)}
        showsUser={Boolean(style.currentLocation)}
        markers={spreadOut(shown)}
        search={markerType === 'multiple' ? search : markers.markerAddress}
      />
    </View>
  );
}

const KINDS: readonly string[] = ['roadmap', 'hybrid', 'satellite', 'terrain'];
const mapKind = (style = '') => (KINDS.includes(style) ? style : 'roadmap') as MapViewProps['kind'];

function parseStyle(text?: string): MapViewProps['customStyle'] {
  try {
    const style = text ? JSON.parse(text) : undefined;
    return Array.isArray(style) ? style : undefined;
  } catch {
    return undefined;
  }
}

function firstPicture(image: ImageSource | undefined): { uri: string } | undefined {
  const picture = Array.isArray(image) ? image[0] : image;
  if (typeof picture === 'string') return { uri: picture };
  return picture && typeof picture === 'object' && 'uri' in picture ? picture : undefined;
}

const styles = StyleSheet.create({
  /** Keeps the map's own layers below what the screen draws over it. */
  box: { flex: 1, overflow: 'hidden', zIndex: 0 },
});
