import type { ApiCollection, ApiDatasource, ApiEndpoint, Datasource } from '../types';

/** What the definition of an outside API says about one of its collections. */
export function getCollection(
  datasource: Datasource | undefined,
  collectionId: string | undefined,
): ApiCollection | undefined {
  const collections = (datasource as ApiDatasource | undefined)?.collections ?? {};
  return collectionId && Object.hasOwn(collections, collectionId)
    ? collections[collectionId]
    : undefined;
}

export function getEndpoint(
  datasource: Datasource | undefined,
  collectionId: string | undefined,
  endpointId: string | undefined,
): ApiEndpoint | undefined {
  const endpoints = getCollection(datasource, collectionId)?.endpoints;
  return endpoints?.find((endpoint) => endpoint.id === endpointId);
}
