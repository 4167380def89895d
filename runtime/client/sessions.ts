import { protectedStorage } from '../../platform/secure-storage';
import { AUTHENTICATE, loadComplete, loadSuccess, SESSION_KEY, type Session } from '../store/auth';
import type { DeferredOperation, Dispatch, PromiseAction } from '../types';
import { type Answer, request } from './request';
import { loginUrl, loginUrlExternal } from './urls';

/** Takes up the sessions of earlier runs. The session gate tells when that is done. */
export const restartSession = (): DeferredOperation<void> => (dispatch) => {
  loadSessions(dispatch)
    .catch((error) => console.warn('The sessions could not be restored', error))
    .finally(() => dispatch(loadComplete()));
};

async function loadSessions(dispatch: Dispatch): Promise<void> {
  for (const key of await protectedStorage.getAllKeys()) {
    const datasourceId = key.startsWith(SESSION_KEY) && key.slice(SESSION_KEY.length);
    if (!datasourceId || /\W/.test(datasourceId)) continue;
    const token = await protectedStorage.getItem(key);
    if (token) dispatch(loadSuccess(datasourceId, token));
  }
}

export const authenticate = (
  baseURL: string,
  datasourceId: string,
  credentials: Record<string, unknown>,
): PromiseAction<Session> => login(datasourceId, loginUrl(baseURL, datasourceId), credentials);

export const authenticateExternal = (
  baseURL: string,
  datasourceId: string,
  body: Record<string, unknown>,
): PromiseAction<Session> => login(datasourceId, loginUrlExternal(baseURL, datasourceId), body);

/** Signs in with an answer that the service gave to somebody else's request. */
export const authenticateOAuth = (
  datasourceId: string,
  response: Answer,
): PromiseAction<Session> => ({
  type: AUTHENTICATE,
  payload: async () => toSession(datasourceId, response),
});

const login = (datasourceId: string, url: string, body: unknown): PromiseAction<Session> => ({
  type: AUTHENTICATE,
  payload: async () => toSession(datasourceId, await request(null, url, 'post', body)),
});

/** Without a token nobody is signed in, whatever the status says. */
function toSession(datasourceId: string, response: Answer): Session {
  if (!response.data?.token) throw new Error('The service sent no session token');
  return { datasourceId, response };
}
