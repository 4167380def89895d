import type { LocationPermission, Position } from './location';

export type { LocationPermission, Position, PositionError } from './location';

const PERMISSION_DENIED = 1;

/** Browsers leave a question standing for as long as nobody answers it, and so would what waits for it. */
const PATIENCE = 15_000;

let reading: Promise<Position> | undefined;

/**
 * A browser asks for the permission when it is asked for the position. So that it reads the position
 * once only, what it finds is kept for the call that follows. Absent when there is no way to ask, or no
 * answer for long.
 */
export async function requestLocationPermission(): Promise<LocationPermission | undefined> {
  // Pages that did not come over a safe connection have none.
  if (!navigator.geolocation) return undefined;
  reading = readPosition();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), PATIENCE);
  });
  try {
    const position = await Promise.race([reading, silence]);
    clearTimeout(timer);
    return position && 'granted';
  } catch (error) {
    clearTimeout(timer);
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
