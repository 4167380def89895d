import type { LocationPermission, Position } from './location';

export type { LocationPermission, Position, PositionError } from './location';

const PERMISSION_DENIED = 1;

let reading: Promise<Position> | undefined;

/**
 * A browser asks for the permission when it is asked for the position. So that it reads the position
 * once only, what it finds is kept for the call that follows. Absent when there is no way to ask.
 */
export async function requestLocationPermission(): Promise<LocationPermission | undefined> {
  // Pages that did not come over a safe connection have none.
  if (!navigator.geolocation) return undefined;
  reading = readPosition();
  try {
    await reading;
    return 'granted';
  } catch (error) {
    return (error as GeolocationPositionError).code === PERMISSION_DENIED ? 'denied' : 'granted';
  }
}

/** Where the device is, as exactly as it can tell. Fails with a `PositionError`. */
export function getCurrentPosition(): Promise<Position> {
  const position = reading ?? readPosition();
  reading = undefined;
  return position;
}

const readPosition = (): Promise<Position> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      reject,
      { enableHighAccuracy: true, timeout: 15000, maximumAge: 10000 },
    );
  });
