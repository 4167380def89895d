import { View } from 'react-native';
import { type ComponentExamples, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { MarkerMap, type MarkerMapProps } from './MarkerMap';

const spot = (id: string, fullAddress: string, latitude: number, longitude: number) => ({
  id,
  _meta: { record: { location: { fullAddress, coordinates: { latitude, longitude } } } },
  markers_list: {
    markerAddress: fullAddress,
    markerSource: 'default',
    listMarkerImage: picture(id),
    onPress: slowAction,
  },
});

const spots = [
  spot('tacos', '233 S Wacker Dr, Chicago, IL', 41.8789, -87.6359),
  spot('dumplings', '600 E Grand Ave, Chicago, IL', 41.8917, -87.6086),
  spot('waffles', '600 E Grand Ave, Chicago, IL', 41.8917, -87.6086),
  spot('burgers', '1060 W Addison St, Chicago, IL', 41.9484, -87.6553),
];

const inBox = (props: MarkerMapProps) => (
  <View style={{ height: 300, marginHorizontal: -16, marginBottom: -16 }}>
    <MarkerMap style={{ mapStyle: 'roadmap' }} {...props} />
  </View>
);

export const mapExamples: ComponentExamples = {
  component: 'Map',
  states: {
    'a marker for each record': inBox({ markerType: 'multiple', markerCollection: spots }),
    'with pictures as markers': inBox({
      markerType: 'multiple',
      markerCollection: spots.map((item) => ({
        ...item,
        markers_list: { ...item.markers_list, markerSource: 'custom' },
      })),
    }),
    'one marker': inBox({
      markerType: 'simple',
      markerCollection: spots,
      markers: { markerAddress: '1060 W Addison St, Chicago, IL' },
    }),
    'without records': inBox({ markerType: 'multiple', markerCollection: [] }),
  },
};
