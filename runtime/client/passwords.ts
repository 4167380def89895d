import { getUserId } from '../store/auth';
import type { Services } from '../types';
import { request } from './request';
import { asUser } from './sessions';
import { loginUrl } from './urls';

type PasswordServices = Pick<Services, 'getStore' | 'getBaseURL' | 'getApp'>;

/** Has a temporary password sent to an address. */
export async function requestPassword(
  { getBaseURL, getApp }: PasswordServices,
  datasourceId: string,
  email: string,
): Promise<void> {
  const url = `${loginUrl(getBaseURL(), datasourceId)}/forgot_password`;
  await request(null, url, 'post', { email, appName: getApp().name });
}

/** Gives the signed-in user a new password. */
export async function renewPassword(
  { getStore, getBaseURL, getApp }: PasswordServices,
  datasourceId: string,
  password: string,
): Promise<void> {
  const store = getStore();
  const id = getUserId(store.getState(), datasourceId) ?? null;
  const url = `${loginUrl(getBaseURL(), datasourceId)}/reset_password`;
  const body = { appName: getApp().name, id, password };
  await asUser(store, datasourceId, () => request(datasourceId, url, 'post', body));
}
