import { comparatorDistanceUnits } from '../constants';
import type { Coordinates } from '../types';

const KILOMETERS_PER_MILE = 1.609344;
/** Twice the earth's radius. The service measures with the same number, so both agree on borders. */
const EARTH_DIAMETER = 12757.6;

/** Takes numeric texts too; fails for a unit that it does not know. */
export function asKilometers(value: unknown, unit: unknown): number {
  if (unit === comparatorDistanceUnits.MILES) return Number(value) * KILOMETERS_PER_MILE;
  if (unit === comparatorDistanceUnits.KILOMETERS) return Number(value);
  throw new Error(`Unknown unit: ${unit}`);
}

export const convertToMiles = (kilometers: number): number => kilometers / KILOMETERS_PER_MILE;

/** The great-circle distance, by the haversine formula. */
export function kilometersBetweenLocations(a: Coordinates, b: Coordinates): number {
  const latitudes = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2;
  const longitudes = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  const h = latitudes + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * longitudes;
  return EARTH_DIAMETER * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h));
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
