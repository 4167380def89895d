// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import type { MapMarker } from '../../../platform/map/types';
import { draw } from '../../draw-in-test';
import { MarkerMap } from './MarkerMap';

let markers: MapMarker[] = [];
vi.mock('../../../platform/map/MapView', () => ({
  MapView: (props: { markers: MapMarker[] }) => {
    markers = props.markers;
    return null;
  },
}));

const KNOWN_TO_THE_VENDOR = { latitude: 37.7, longitude: -97.3 };
vi.mock('../../../platform/map/geocode', () => ({
  geocode: async (address: string) => {
    if (address === 'Offline') throw new Error('No connection');
    return address === '3 Main St' ? KNOWN_TO_THE_VENDOR : undefined;
  },
}));

const place = (fullAddress: string) => ({
  fullAddress,
  coordinates: { latitude: 1, longitude: 1 },
});

it('shows each record whose place can be found, and opens the one that is tapped', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const open = vi.fn(async (_id: number) => true);
  const record = (id: number, markerAddress: string, location?: object) => ({
    id,
    _meta: { record: { location } },
    markers_list: { markerAddress, onPress: () => open(id) },
  });
  await draw(
    <MarkerMap
      markerType="multiple"
      markerCollection={[
        record(1, '1 Main St', place('1 Main St')),
        record(2, 'Nowhere'),
        record(3, '3 Main St'),
        record(4, 'Offline'),
        record(5, ''),
      ]}
    />,
  );
  expect(markers.map(({ id, position }) => [id, position])).toEqual([
    [1, place('').coordinates],
    [3, KNOWN_TO_THE_VENDOR],
  ]);
  markers[1].onPress?.();
  expect(open.mock.calls).toEqual([[3]]);
});

it('finds the place of its one marker among the records', async () => {
  const markerCollection = [{ id: 1, _meta: { record: { location: place('1 Main St') } } }];
  await draw(
    <MarkerMap markers={{ markerAddress: '1 Main St' }} markerCollection={markerCollection} />,
  );
  expect(markers.map(({ label, position }) => [label, position])).toEqual([
    ['1 Main St', place('').coordinates],
  ]);
});
