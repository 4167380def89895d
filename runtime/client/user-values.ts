/*
 * Reads and writes the values that the service keeps by library and key for the user of the app's
 * main datasource. Without a token neither function sends a request. A failed read ends as null,
 * whereas a failed write rejects for the caller to handle.
 */
import { getMainDatasourceId, unsafeGetToken } from '../store/auth';
import type { AppObject } from '../types';
import { request } from './request';

type UserValues = Record<string, Record<string, unknown>>;

/** What the signed-in user has stored for a library; null while nobody is signed in. */
export async function getUserValue(
  app: AppObject,
  baseURL: string,
  libraryName: string,
  key: string,
): Promise<unknown> {
  const datasourceId = getMainDatasourceId(app);
  if (!unsafeGetToken(datasourceId)) return null;
  try {
    const { data } = await request(datasourceId, `${baseURL}/values`);
    // A library or key with nothing stored gives undefined, not null.
    return (data as UserValues)[libraryName]?.[key];
  } catch {
    return null;
  }
}

export async function setUserValue(
  app: AppObject,
  baseURL: string,
  libraryName: string,
  key: string,
  value: unknown,
): Promise<UserValues> {
  const datasourceId = getMainDatasourceId(app);
  if (!unsafeGetToken(datasourceId)) return { [libraryName]: {} };
  const url = `${baseURL}/values/${libraryName}/${key}`;
  const { data } = await request(datasourceId, url, 'put', { value });
  return data as UserValues;
}
