import { getUserLanguageCode } from '../../platform/locale';
import type { AppObject, Coordinates, LocationRecord } from '../types';
import { isMap } from '../values/maps';
import { expecting, request } from './request';
import { responseOf } from './request-error';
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
    const url = `${baseAPIURL}/proxy-api/google/${app.id}?${query}`;
    const { data } = await request(null, url).then(expecting(areSuggestions));
    return { places: data };
  } catch (error) {
    return { places: [], errorMessage: getErrorMessage(error) };
  }
}

const areSuggestions = (data: unknown): boolean =>
  Array.isArray(data) &&
  data.every((place) => isMap(place) && typeof place.primaryText === 'string');

function getErrorMessage(error: unknown): string {
  const body = responseOf(error)?.data;
  const message = isMap(body) ? body.message : body;
  return typeof message === 'string' && message ? message : 'The search is not available right now';
}

/** A place without coordinates is on no map, and in no list. */
export const isPlace = (data: unknown): boolean => isMap(data) && isMap(data.coordinates);

/** Absent when the place cannot be had. */
export async function fetchPlaceDetails(
  baseAPIURL: string,
  appId: string,
  placeId: string,
  token: string,
): Promise<LocationRecord | undefined> {
  const query = encodeQuery({ placeId, appId, token, language: getUserLanguageCode() });
  try {
    return (await request(null, `${baseAPIURL}/google?${query}`).then(expecting(isPlace))).data;
  } catch {
    return undefined;
  }
}
