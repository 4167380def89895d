import { getEndpoint } from '../store/api-collections';
import type { Services } from '../types';
import { request } from './request';
import { apiURL, getEndpointMethod } from './urls';

/** Calls an endpoint of an outside API; resolves to the body of its answer. */
export async function callEndpoint(
  { getApp }: Pick<Services, 'getApp'>,
  datasourceId: string,
  { collectionId, endpointId }: { collectionId?: string; endpointId?: string } = {},
  params: Record<string, unknown> = {},
  // biome-ignore lint/suspicious/noExplicitAny: each API has answers of its own.
): Promise<any> {
  const datasource = getApp().datasources[datasourceId];
  if (!datasource) throw new Error(`Invalid datasource: ${datasourceId}`);
  if (!collectionId || !endpointId) throw new Error('Endpoint info missing');
  const url = apiURL({ datasource, collectionId, endpointId, apiParams: params });
  if (!url) throw new Error('Endpoint info missing');
  const method = getEndpointMethod(getEndpoint(datasource, collectionId, endpointId));
  return (await request(datasourceId, url, method, params, { mayBePage: true })).data;
}

/** Has the service run an action of its own; resolves to what it gave. */
export async function runCustomAction(
  { getApp, getBaseAPIURL }: Pick<Services, 'getApp' | 'getBaseAPIURL'>,
  customActionId: string,
  values: Record<string, unknown>,
): Promise<unknown> {
  const { id: appId, Organization } = getApp();
  const url = `${getBaseAPIURL()}/custom-action/${encodeURIComponent(customActionId)}/execute`;
  const body = { ...values, organizationId: Organization?.id, appId };
  const { data } = await request(null, url, 'post', body);
  return data?.response?.data;
}
