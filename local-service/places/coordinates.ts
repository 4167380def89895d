import { refuse } from '../requests';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** Reads what an address names as coordinates. */
export function coordinatesOf(latitude: unknown, longitude: unknown): Coordinates {
  const coordinates = { latitude: Number(latitude), longitude: Number(longitude) };
  if (Math.abs(coordinates.latitude) <= 90 && Math.abs(coordinates.longitude) <= 180) {
    return coordinates;
  }
  throw refuse(400, 'These are no coordinates.');
}

/** Along a great circle, with the earth's size as the app takes it. */
export function kilometresBetween(a: Coordinates, b: Coordinates): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const halfway = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const h =
    halfway(a.latitude, b.latitude) +
    Math.cos(radians(a.latitude)) *
      Math.cos(radians(b.latitude)) *
      halfway(a.longitude, b.longitude);
  return 12757.6 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h));
}
