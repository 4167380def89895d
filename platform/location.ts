import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { platformName } from './platform-name';

export type LocationPermission =
  | 'granted'
  | 'denied'
  /** Android: refused for good. */
  | 'never_ask_again'
  /** iOS: location services are off for the whole device. */
  | 'disabled';

export interface Position {
  latitude: number;
  longitude: number;
}

/** The codes of the browsers' geolocation interface, on every platform. */
export interface PositionError {
  code: number;
  message: string;
}

const POSITION_UNAVAILABLE = 2;
const TIMEOUT = 3;

const LONGEST_WAIT = 15000;
const OLDEST_POSITION = 10000;

let question: Promise<LocationPermission> | undefined;

/** Android would ask a second time by itself, iOS only if its settings say "Ask Next Time". */
let hasRefused = false;

/** Android offers to switch the location on. Whoever declines has no new offer until it has been on. */
let mayOffer = true;

/** Somebody wants to be found after all: they are asked again what they have declined. */
export function forgetRefusals(): void {
  hasRefused = false;
  mayOffer = true;
}

/** Who asks while the question is on show gets the same answer: iOS gives it to the last one alone. */
export function requestLocationPermission(): Promise<LocationPermission | undefined> {
  question ??= ask().finally(() => {
    question = undefined;
  });
  return question;
}

async function ask(): Promise<LocationPermission> {
  const isAndroid = platformName() === 'android';
  if (!isAndroid && !(await hasServicesEnabledAsync())) return 'disabled';
  const { granted, canAskAgain } = await (isAndroid && hasRefused
    ? getForegroundPermissionsAsync()
    : requestForegroundPermissionsAsync());
  hasRefused = !granted;
  if (granted) return 'granted';
  return isAndroid && !canAskAgain ? 'never_ask_again' : 'denied';
}

/** Where the device is, as exactly as it can tell. Fails with a `PositionError`. */
export async function getCurrentPosition(): Promise<Position> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    const error: PositionError = { code: TIMEOUT, message: 'Location request timed out' };
    timer = setTimeout(() => reject(error), LONGEST_WAIT);
  });
  try {
    return await Promise.race([readPosition(), timeout]);
  } finally {
    clearTimeout(timer);
  }
}

async function readPosition(): Promise<Position> {
  const options = { accuracy: Accuracy.High, mayShowUserSettingsDialog: mayOffer };
  try {
    const { coords } =
      (await getLastKnownPositionAsync({ maxAge: OLDEST_POSITION })) ??
      (await getCurrentPositionAsync(options));
    mayOffer = true;
    return { latitude: coords.latitude, longitude: coords.longitude };
  } catch (error) {
    mayOffer = false;
    const message = error instanceof Error ? error.message : String(error);
    throw { code: POSITION_UNAVAILABLE, message } satisfies PositionError;
  }
}
