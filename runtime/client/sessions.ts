import { onKeyRemoved, protectedStorage } from '../../platform/secure-storage';
import {
  AUTHENTICATE,
  endSession,
  getAuthToken,
  getPayload,
  loadComplete,
  loadSuccess,
  type Session,
} from '../store/auth';
import type { Dispatch, PromiseAction, RuntimeStore } from '../types';
import { type Answer, request } from './request';
import { RequestError, responseOf } from './request-error';
import { loginUrl, loginUrlExternal } from './urls';

const SESSION_KEY = 'SESSION_TOKEN-';

/**
 * Takes up the sessions of earlier runs; the session gate tells when that is done. From then on the
 * device keeps what the store has, and a logout in another window ends the session here, too.
 * Returns what stops it.
 */
export function restartSession(store: RuntimeStore): () => void {
  let stopKeeping: (() => void) | undefined;
  let isStopped = false;
  loadSessions(store.dispatch)
    .catch((error) => console.warn('The sessions could not be restored', error))
    .finally(() => {
      if (!isStopped) stopKeeping = keepSessions(store);
      if (hasRunOut(store)) store.dispatch(endSession([]));
      store.dispatch(loadComplete());
    });
  const stopListening = onKeyRemoved((key) => {
    const { tokens } = store.getState().auth;
    const ended = Object.keys(tokens).filter((id) => !key || key === SESSION_KEY + id);
    if (ended.length > 0) store.dispatch(endSession(ended));
  });
  return () => {
    isStopped = true;
    stopKeeping?.();
    stopListening();
  };
}

async function loadSessions(dispatch: Dispatch): Promise<void> {
  for (const key of await protectedStorage.getAllKeys()) {
    const datasourceId = key.startsWith(SESSION_KEY) && key.slice(SESSION_KEY.length);
    if (!datasourceId || /\W/.test(datasourceId)) continue;
    const token = await protectedStorage.getItem(key);
    if (token) dispatch(loadSuccess(datasourceId, token));
  }
}

/** The time was over while nobody had the app open: what was typed until then is still on the device. */
function hasRunOut({ getState }: RuntimeStore): boolean {
  const tokens = Object.values(getState().auth.tokens);
  return tokens.length > 0 && tokens.every((token) => !getPayload(token));
}

/** The session holds for this run also when the device cannot keep it. */
function keepSessions({ getState, subscribe }: RuntimeStore): () => void {
  let kept = getState().auth.tokens;
  return subscribe(() => {
    const { tokens } = getState().auth;
    if (tokens === kept) return;
    for (const id of Object.keys({ ...kept, ...tokens })) {
      if (tokens[id] === kept[id]) continue;
      const key = SESSION_KEY + id;
      const change = tokens[id]
        ? protectedStorage.setItem(key, tokens[id])
        : // Another window may have stored the next person's session by now.
          protectedStorage.removeItem(key, kept[id]);
      change.catch(() => {});
    }
    kept = tokens;
  });
}

/** Returns what tells whether the person who is signed in now still is; without one, nobody can leave. */
export function watchSession(
  { getState }: Pick<RuntimeStore, 'getState'>,
  datasourceId: string,
): () => boolean {
  const token = getAuthToken(getState(), datasourceId);
  return () => !token || token === getAuthToken(getState(), datasourceId);
}

/** Keeps an answer from whoever comes next, if its asker has left: there is nobody to be told. */
export function forAsker<Answer>(
  store: Pick<RuntimeStore, 'getState'>,
  datasourceId: string,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const isPresent = watchSession(store, datasourceId);
  return send().finally(() => {
    if (!isPresent()) throw new AskerGone();
  });
}

class AskerGone extends RequestError {
  readonly isExpected = true;

  constructor() {
    super('Answered after a logout', '');
  }
}

/** Sends something for whoever is signed in. When the service refuses the session itself, it has ended. */
export async function asUser<Answer>(
  store: Pick<RuntimeStore, 'dispatch' | 'getState'>,
  datasourceId: string,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const token = getAuthToken(store.getState(), datasourceId);
  try {
    return await forAsker(store, datasourceId, send);
  } catch (error) {
    if (token && responseOf(error)?.status === 401) store.dispatch(endSession([datasourceId]));
    throw error;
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
