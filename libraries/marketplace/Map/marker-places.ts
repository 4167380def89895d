import type { Position } from '../../../platform/map/types';
import type { ListItem } from '../../../runtime/types';

/**
 * Markers name their places by address only. The record behind a marker holds the location that the
 * address belongs to, and with it the position.
 */
export function findPosition(
  address: string,
  items: readonly Pick<ListItem, '_meta'>[],
): Position | undefined {
  for (const { _meta } of items) {
    for (const value of Object.values(_meta?.record ?? {})) {
      if (isLocation(value) && value.fullAddress === address) {
        const position = toPosition(value.coordinates);
        if (position) return position;
      }
    }
  }
  return undefined;
}

interface LocationValue {
  fullAddress?: unknown;
  coordinates?: { latitude?: unknown; longitude?: unknown } | null;
}

const isLocation = (value: unknown): value is LocationValue =>
  typeof value === 'object' && value !== null && 'fullAddress' in value;

function toPosition(coordinates: LocationValue['coordinates']): Position | undefined {
  const latitude = Number.parseFloat(String(coordinates?.latitude));
  const longitude = Number.parseFloat(String(coordinates?.longitude));
  const isOnEarth = Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;
  // The browser's map looks for ever for a marker that is too far outside.
  return isOnEarth ? { latitude, longitude } : undefined;
}

/** Trucks that share a lot stand side by side instead of covering one another. */
export function spreadOut<Marker extends { position: Position }>(
  markers: Marker[],
): (Marker & { aside?: number })[] {
  const taken = new Map<string, number>();
  return markers.map((marker) => {
    const { latitude, longitude } = marker.position;
    const place = `${latitude},${longitude}`;
    const count = taken.get(place) ?? 0;
    taken.set(place, count + 1);
    if (count === 0) return marker;
    return { ...marker, aside: (count % 2 ? 1 : -1) * Math.ceil(count / 2) };
  });
}
