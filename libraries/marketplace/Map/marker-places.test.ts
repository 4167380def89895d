import { expect, it } from 'vitest';
import { placesInView } from '../../../platform/map/camera';
import { findPosition, spreadOut } from './marker-places';

const item = (...values: unknown[]) => ({ _meta: { record: { ...values } } });
const at = (latitude: unknown, longitude: unknown) => ({
  fullAddress: '1 Main St',
  coordinates: { latitude, longitude },
});

it.each([
  ['a record', [item('text', null, at(41.9, -87.6))], { latitude: 41.9, longitude: -87.6 }],
  ['a record that holds texts', [item(at('41.9', '-87.6'))], { latitude: 41.9, longitude: -87.6 }],
  ['the second record', [item(at(null, undefined)), item(at(0, 0))], { latitude: 0, longitude: 0 }],
  [
    'a record on this earth',
    [item(at(37, 1e300)), item(at(999, 0)), item(at(37, -97))],
    { latitude: 37, longitude: -97 },
  ],
  [
    'no record',
    [item({ fullAddress: '2 Main St', coordinates: { latitude: 1, longitude: 1 } })],
    undefined,
  ],
])('finds the position of an address in %s', (_where, items, position) => {
  expect(findPosition('1 Main St', items)).toEqual(position);
});

it('sets markers at one place side by side', () => {
  const position = { latitude: 41.9, longitude: -87.6 };
  const elsewhere = { latitude: 41.9, longitude: -87.5 };
  const markers = [position, elsewhere, position, position, position].map((place) => ({
    position: place,
  }));
  expect(spreadOut(markers).map(({ aside }) => aside)).toEqual([undefined, undefined, 1, -1, 2]);
});

it('shows the user among what is nearby, or else all markers', () => {
  const chicago = { latitude: 41.88, longitude: -87.63 };
  const evanston = { latitude: 42.04, longitude: -87.69 };
  const boston = { latitude: 42.36, longitude: -71.06 };
  expect(placesInView([evanston, boston], chicago)).toEqual([evanston, chicago]);
  expect(placesInView([boston], chicago)).toEqual([boston]);
  expect(placesInView([], chicago)).toEqual([chicago]);
});
