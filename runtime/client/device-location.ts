import { getUserLanguageCode } from '../../platform/locale';
import {
  forgetRefusals,
  getCurrentPosition,
  type LocationPermission,
  type Position,
  type PositionError,
  requestLocationPermission,
} from '../../platform/location';
import {
  API_LOCATION_REJECTED,
  DEVICE_LOCATION_REJECTED,
  getCurrentLocation,
  SET_CURRENT_LOCATION,
} from '../store/location';
import type { DeferredOperation, Dispatch, LocationRecord, RootState } from '../types';
import { isPlace } from './places';
import { expecting, request } from './request';
import type { RequestError } from './request-error';
import { encodeQuery } from './urls';

const PERMISSION_DENIED = 1;
const UNAVAILABLE = 2;

const refusals: (LocationPermission | undefined)[] = ['denied', 'disabled'];

/**
 * For how long an action waits for somebody to say whether the device may tell, in milliseconds: a browser
 * leaves the question standing until then. Screens take the answer whenever it comes.
 */
const PATIENCE = 15_000;

/** For how long a place counts as that of the device, in milliseconds: trucks and people drive on. */
const FRESH_TIME = 60_000;

/** When the last place was found. */
let foundAt: number | undefined;

/** Where the device is, unless it may have moved on since that was found, or could not be found again. */
export function getFreshLocation(state: RootState): LocationRecord | undefined {
  const { location, code } = getCurrentLocation(state);
  // Clocks are also set back.
  const isOld = foundAt !== undefined && Math.abs(Date.now() - foundAt) > FRESH_TIME;
  return code === undefined && !isOld ? location : undefined;
}

/** The search under way. */
let search: Promise<void> | undefined;
let isAsking = false;

/**
 * Finds out where the device is and what lies there; actions do so always, screens if nobody has lately.
 * Who asks while that goes on gets the same answer, or tries again if there is none.
 */
export const setCurrentLocation =
  (
    baseURL: string,
    appId: string,
    onlyIfMissing: boolean,
  ): DeferredOperation<Promise<void> | undefined> =>
  (dispatch, getState) => {
    const { location, code } = getCurrentLocation(getState());
    if (onlyIfMissing && getFreshLocation(getState())) return undefined;
    const waitFor = onlyIfMissing ? (found: Promise<void>) => found : unlessNobodyAnswers;
    if (search) {
      const again = () => dispatch(setCurrentLocation(baseURL, appId, onlyIfMissing));
      return waitFor(search.catch(again));
    }
    // Who has been told once need not hear it from each screen, every few seconds, nor who sees a place.
    const isExpected = onlyIfMissing && (code !== undefined || location !== undefined);
    const url = `${baseURL}/device-location`;
    search = getDeviceLocation(dispatch, url, appId, isExpected).finally(() => {
      search = undefined;
    });
    return waitFor(search);
  };

/**
 * For somebody who taps to be found: they are asked anew, even if they have refused before, or closed the
 * question of a browser that never tells so.
 */
export const findDeviceAnew =
  (baseURL: string, appId: string): DeferredOperation<Promise<void> | undefined> =>
  (dispatch) => {
    forgetRefusals();
    if (isAsking) search = undefined;
    return dispatch(setCurrentLocation(baseURL, appId, false));
  };

function unlessNobodyAnswers(found: Promise<void>): Promise<void> {
  const silence = new Promise((resolve) => {
    setTimeout(resolve, PATIENCE);
  });
  return Promise.race([found, silence.then(() => (isAsking ? undefined : found))]);
}

/** A refused permission is an answer and resolves; a position or a place that cannot be had fails. */
async function getDeviceLocation(
  dispatch: Dispatch,
  url: string,
  appId: string,
  isExpected: boolean,
): Promise<void> {
  isAsking = true;
  const permission = await requestLocationPermission().finally(() => {
    isAsking = false;
  });
  if (permission !== 'granted') {
    const payload = refusals.includes(permission)
      ? { code: PERMISSION_DENIED, message: `User ${permission} geolocation` }
      : { code: UNAVAILABLE, message: 'Unable to retrieve location' };
    dispatch({ type: DEVICE_LOCATION_REJECTED, payload });
    return;
  }

  const position = await getPosition(dispatch);
  try {
    const query = encodeQuery({ ...position, appId, language: getUserLanguageCode() });
    const { data } = await request(null, `${url}?${query}`).then(expecting(isPlace));
    foundAt = Date.now();
    dispatch({ type: SET_CURRENT_LOCATION, payload: data });
  } catch (error) {
    const { message, response } = error as RequestError;
    const failure = response
      ? { code: response.status, message: (response.data as { message?: string })?.message }
      : { code: UNAVAILABLE, message };
    dispatch({ type: API_LOCATION_REJECTED, payload: { ...failure, isExpected } });
    throw error;
  }
}

async function getPosition(dispatch: Dispatch): Promise<Position> {
  try {
    return await getCurrentPosition();
  } catch (error) {
    const { code, message } = error as PositionError;
    dispatch({ type: DEVICE_LOCATION_REJECTED, payload: { code, message } });
    throw error;
  }
}
