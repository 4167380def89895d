import { getMainDatasourceId } from '../store/auth';
import type { Services } from '../types';
import { messageOf } from '../values/errors';
import { request } from './request';
import { authenticateOAuth } from './sessions';
import { loginUrl } from './urls';

/**
 * Signs the user in with a token that a component obtained elsewhere. Resolves to the service's return
 * code, to -1 for an unexpected success status, and to nothing when the request failed.
 */
export async function oauth(
  options: Record<string, unknown>,
  context: Pick<Services, 'getStore' | 'getBaseURL' | 'getApp'>,
): Promise<unknown> {
  const datasourceId = getMainDatasourceId(context.getApp());
  const { dispatch } = context.getStore();
  try {
    const url = loginUrl(context.getBaseURL(), datasourceId);
    const response = await request(null, url, 'post', { oauth: true, ...options });
    await dispatch(authenticateOAuth(datasourceId, response));
    if (response.status !== 200) return -1;

    return response.data.retcode;
  } catch (error) {
    console.error('OAuth error! ', messageOf(error));
    return undefined;
  }
}
