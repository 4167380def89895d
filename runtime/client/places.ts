import { getUserLanguageCode } from '../../platform/locale';
import type { AppObject, Coordinates, LocationRecord } from '../types';
import { isMap } from '../values/maps';
import { request } from './request';
import { RequestError, responseOf } from './request-error';
import { encodeQuery } from './urls';

/** A place that may be the one that somebody types. */
export interface Suggestion {
  id: string;
  primaryText: string;
  secondaryText?: string;
}

export interface Suggestions {
  places: Suggestion[];
  /** Why there are none. */
  errorMessage?: string;
}

/** @param token the same one for all requests of one search */
export async function fetchAutocompleteResults(
  baseAPIURL: string,
  app: AppObject,
  token: string,
  search: string,
  coordinates?: Coordinates,
): Promise<Suggestions> {
  const query = encodeQuery({ search, token, language: getUserLanguageCode(), ...coordinates });
  try {
    const { data } = await request(null, `${baseAPIURL}/proxy-api/google/${app.id}?${query}`);
    if (!Array.isArray(data)) throw new RequestError('No list', '', { status: 200, data });
    return { places: data };
  } catch (error) {
    return { places: [], errorMessage: getErrorMessage(error) };
  }
}

function getErrorMessage(error: unknown): string {
  const body = responseOf(error)?.data;
  const message = isMap(body) ? body.message : body;
  return typeof message === 'string' && message ? message : 'The search is not available right now';
}

/** Absent when the place cannot be had. */
export async function fetchPlaceDetails(
  baseAPIURL: string,
  appId: string,
  placeId: string,
  token: string,
): Promise<LocationRecord | undefined> {
  const query = encodeQuery({ placeId, appId, token, language: getUserLanguageCode() });
  try {
    return (await request(null, `${baseAPIURL}/google?${query}`)).data;
  } catch {
    return undefined;
  }
}
