import type { Position } from './types';

/** Markers at one position stand this far apart, in points: each can still be seen and tapped. */
export const STEP = 26;

const NEARBY = 50;
const KM_PER_DEGREE = 111;

/**
 * What the map shows first: the user among the markers nearby, or all markers where there are none
 * around the user.
 */
export function placesInView(markers: Position[], user?: Position): Position[] {
  const nearby = user ? markers.filter((marker) => distance(marker, user) < NEARBY) : [];
  if (user && (nearby.length > 0 || markers.length === 0)) return [...nearby, user];
  return markers;
}

/** In kilometres, on a map flat enough for a city. */
function distance(a: Position, b: Position): number {
  const shrink = Math.cos((a.latitude * Math.PI) / 180);
  const across = (a.longitude - b.longitude) * shrink;
  return Math.hypot(a.latitude - b.latitude, across) * KM_PER_DEGREE;
}
