import { defaultMethods, endpointTypes, type HttpMethod, httpMethods } from '../constants';
import {
  isExternalCollection,
  resolveAuth,
  resolveEndpoints,
} from '../requests/external-collections';
import { encodeFilter } from '../requests/relation-filters';
import { getCollection, getEndpoint } from '../store/api-collections';
import type { ApiCollection, ApiDatasource, ApiEndpoint, FetchOptions } from '../types';
import { isMap, type ValueMap } from '../values/maps';

/** The address of a table, of one of its records, or of a relation of that record. */
export function buildURL(baseURL: string, options: FetchOptions): string {
  if ('objectId' in options && options.objectId) {
    throw new Error('Invalid opt supplied to buildURL: objectId');
  }
  const { datasourceId, tableId, id, fieldId, includes = [], counts } = options;
  const query: ValueMap = {
    appId: options.appId,
    componentId: options.componentId,
    bindingIds: options.bindingIds?.join(','),
    imageMeta: true,
    evaluateBindings: true,
    version: options.appVersion || undefined,
    validateMode: options.validateMode ? true : undefined,
    createKey: options.createKey,
    ...getExternalQuery(options),
  };
  const table = joinPath(baseURL, 'databases', datasourceId, 'tables', tableId ?? '');

  if (id) {
    if (includes.length > 0) query.include = includes.join(',');
    return `${joinPath(table, id, ...(fieldId ? [fieldId].flat() : []))}?${encodeQuery(query)}`;
  }
  return `${table}?${encodeQuery({
    ...query,
    filter: encodeFilter(options.filter) || undefined,
    include: includes.join(','),
    counts: counts?.join(','),
    sort: options.sort || undefined,
    sortReference: options.sortReference || undefined,
    limit: options.limit || undefined,
    offset: options.offset || undefined,
    column_filter: options.columnFilter || undefined,
    api_filter: options.apiFilter || undefined,
  })}`;
}

/** The service fetches an external collection on the app's behalf: with these settings. */
function getExternalQuery(options: FetchOptions): ValueMap {
  const { datasource, tableId, state, getParams, getOpening } = options;
  if (!isExternalCollection({ datasource, tableId })) return {};
  const place = { datasource, tableId, state, getParams, getOpening };
  return {
    auth: resolveAuth(place) ?? undefined,
    endpoints: resolveEndpoints(place) ?? undefined,
  };
}

/** The address of an outside API's endpoint; null when the collection has none that fits. */
export function apiURL(
  options: Pick<FetchOptions, 'datasource' | 'collectionId' | 'endpointId' | 'apiParams' | 'id'>,
): string | null {
  const { datasource, collectionId, endpointId, apiParams, id } = options;
  const collection = getCollection(datasource, collectionId);
  if (!collection) return null;
  const endpoint =
    getEndpoint(datasource, collectionId, endpointId) ?? getDefaultEndpoint(collection, id);
  if (!endpoint) return null;
  const path = parametrizeURL(getEndpointURL(collection, endpoint), { id, ...apiParams });
  return joinURL((datasource as ApiDatasource).baseURL, path);
}

function getDefaultEndpoint({ endpoints = [] }: ApiCollection, id: FetchOptions['id']) {
  const { DETAIL, LIST } = endpointTypes;
  const first = (type: string) => endpoints.find((endpoint) => endpoint.type === type);
  const detail = id ? first(DETAIL) : undefined;
  const list = first(LIST);
  if (detail?.enabled) return detail;
  return list?.enabled ? list : undefined;
}

function getEndpointURL({ baseURL = '' }: ApiCollection, endpoint: ApiEndpoint): string {
  const { DETAIL, UPDATE, DELETE } = endpointTypes;
  const isForRecord = [DETAIL, UPDATE, DELETE].some((type) => type === endpoint.type);
  return endpoint.url || `/${baseURL}/${isForRecord ? ':id' : ''}`;
}

export const getEndpointMethod = (endpoint?: ApiEndpoint): string =>
  endpoint?.method ||
  (endpoint && (defaultMethods[endpoint.type] as HttpMethod | undefined)) ||
  httpMethods.GET;

/** Joins texts with one "/" each, whether or not they bring it. */
export const joinURL = (first = '', ...parts: string[]): string =>
  parts.reduce((url, part) => `${url.replace(/\/$/, '')}/${part.replace(/^\//, '')}`, first);

/** Fills in the segments that begin with ":". */
export const parametrizeURL = (template: string, params: ValueMap = {}): string =>
  template
    .split('/')
    .map((segment) => {
      if (!segment.startsWith(':')) return segment;
      return encodeURIComponent(params[segment.slice(1)] ?? '');
    })
    .join('/');

export const loginUrl = (baseURL: string, datasourceId: string): string =>
  `${joinPath(baseURL, 'databases', datasourceId)}/sessions`;

export const loginUrlExternal = (baseURL: string, datasourceId: string): string =>
  `${loginUrl(baseURL, datasourceId)}/external_login`;

/** Makes an address of what people type as one. */
export function normalizeURL<Text extends string | null | undefined>(text: Text): Text | string {
  if (!text) return text;
  const url = /^[a-z]+:/.test(text) ? text : `https://${text}`;
  return url.startsWith('http') ? url.replace(/[+\s]/g, '%20') : url;
}

/** Leaves nothing but what RFC 3986 calls unreserved. */
const encodeStrictly = (text: string): string =>
  encodeURIComponent(text).replace(
    /[!'()*]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );

// Vocabulary that nothing here uses: keep it, but build nothing for it.
export const encodeURL = (text: string): string => encodeURIComponent(text).replaceAll("'", '%27');
export const decodeURL = (text: string): string => decodeURIComponent(text.replaceAll('+', ' '));

/** Each part stays within its segment of the path, whatever it holds. */
const joinPath = (base: string, ...segments: (string | number)[]): string =>
  [base, ...segments.map((segment) => encodeURIComponent(segment))].join('/');

/** Absent values are left out, empty ones are sent; lists and maps go out in bracket notation. */
export function encodeQuery(query: ValueMap): string {
  const encode = (key: string, value: unknown): string[] => {
    if (value === undefined) return [];
    if (Array.isArray(value)) return value.flatMap((element, i) => encode(`${key}[${i}]`, element));
    if (isMap(value)) {
      return Object.entries(value).flatMap(([name, entry]) => encode(`${key}[${name}]`, entry));
    }
    return [`${encodeStrictly(key)}=${encodeStrictly(value === null ? '' : String(value))}`];
  };
  return Object.entries(query)
    .flatMap(([key, value]) => encode(key, value))
    .join('&');
}
