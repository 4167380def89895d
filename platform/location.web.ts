import type { LocationPermission, Position } from './location';

export type { LocationPermission, Position, PositionError } from './location';

const PERMISSION_DENIED = 1;

let reading: Promise<Position> | undefined;
let hasRefused = false;

/** Somebody wants to be found after all: they are asked again what they have declined. */
export function forgetRefusals(): void {
  hasRefused = false;
}

/**
 * A browser asks for the permission when it is asked for the position. So that it reads the position
 * once only, what it finds is kept for the call that follows. Absent when there is no way to ask.
 */
export async function requestLocationPermission(): Promise<LocationPermission | undefined> {
  // Pages that did not come over a safe connection have none.
  if (!navigator.geolocation) return undefined;
  if (hasRefused && (await wouldAskAgain())) return 'denied';
  reading = readPosition();
  try {
    await reading;
    hasRefused = false;
  } catch (error) {
    hasRefused = (error as GeolocationPositionError).code === PERMISSION_DENIED;
  }
  return hasRefused ? 'denied' : 'granted';
}

/** As some do when the question was closed without an answer. */
async function wouldAskAgain(): Promise<boolean> {
  const permission = await navigator.permissions?.query({ name: 'geolocation' });
  return permission?.state === 'prompt';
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
