import type {
  AppObject,
  AuthState,
  DataModel,
  PlainAction,
  RootState,
  RuntimeStore,
} from '../types';
import { decodeBase64, encodeBase64 } from '../values/base64';
import { isMap, type ValueMap } from '../values/maps';

const LOAD_SUCCESS = '@@tag/auth/LOAD_SUCCESS';
const LOAD_COMPLETE = '@@tag/auth/LOAD_COMPLETE';
const SET_AUTH_TOKEN = '@@tag/auth/SET_AUTH_TOKEN';
const SET_TEMPORARY_LOGIN_STATUS = '@@tag/auth/SET_TEMPORARY_LOGIN_STATUS';
const PASSWORD_RENEWED = '@@tag/auth/PASSWORD_RENEWED';
const LOGOUT = '@@tag/auth/LOGOUT';
const SESSION_ENDED = '@@tag/auth/SESSION_ENDED';
export const AUTHENTICATE = 'AUTHENTICATE';

const initialState: AuthState = {
  tokens: {},
  restartComplete: false,
  userUsedTemporaryLogin: false,
  hasTemporaryPassword: false,
  hasLoggedOut: false,
};

/** A session that the device kept from an earlier run. */
export const loadSuccess = (datasourceId: string, token: string) => ({
  type: LOAD_SUCCESS,
  datasourceId,
  token,
});

export const loadComplete = () => ({ type: LOAD_COMPLETE });

export const setAuthToken = (datasourceId: string, token: string) => ({
  type: SET_AUTH_TOKEN,
  datasourceId,
  token,
});

/** By the person's own doing: the actions that go with it lead on. */
export const logout = (datasourceIds: string[]) => ({ type: LOGOUT, datasourceIds });

/**
 * By anything else: the session has run out, the service refuses it, or another window has ended it. The
 * person is led to the first screen. The tokens of the named datasources are dropped, others stay.
 */
export const endSession = (datasourceIds: string[]) => ({ type: SESSION_ENDED, datasourceIds });

/** Whoever comes next on this device must find nothing of the last one. */
export const isFarewell = ({ type }: PlainAction): boolean =>
  type === LOGOUT || type === SESSION_ENDED;

export const setTemporaryLoginStatus = (value: unknown) => ({
  type: SET_TEMPORARY_LOGIN_STATUS,
  value,
});

/** The person has a password of their own again. */
export const passwordRenewed = () => ({ type: PASSWORD_RENEWED });

export const getAuthToken = (state: RootState, datasourceId: string): string | undefined =>
  state.auth.tokens[datasourceId];

/** Null until the sessions of earlier runs have been read, then whether somebody is signed in. */
export function getAuthenticated(
  state: RootState,
  datasources: DataModel | undefined,
): boolean | null {
  if (!datasources || !state.auth.restartComplete) return null;
  return Object.keys(datasources).some(
    (datasourceId) => getPayload(getAuthToken(state, datasourceId)) !== null,
  );
}

/** The datasource that holds the users of the app, and with it their sessions. */
export const getMainDatasourceId = ({ datasources }: Pick<AppObject, 'datasources'>): string =>
  Object.keys(datasources)[0];

/** The tokens of the running store, for code that makes requests without a state at hand. */
let tokensAtHand: AuthState['tokens'] = {};

export function keepTokensAtHand({ getState, subscribe }: RuntimeStore): void {
  let { tokens } = getState().auth;
  subscribe(() => {
    if (tokens === getState().auth.tokens) return;
    tokens = getState().auth.tokens;
    tokensAtHand = tokens;
  });
}

/** The session token of a datasource; given the app and no datasource, of the main one. */
export function unsafeGetToken(
  datasourceId: string | null | undefined,
  app?: Pick<AppObject, 'datasources'>,
): string | undefined {
  const id = datasourceId || (app && getMainDatasourceId(app));
  return id ? tokensAtHand[id] : undefined;
}

/** Each value of the current user needs the payload, at each change of the store. */
let lastRead: { token: string; payload: ValueMap | null } | undefined;

/** What a token says about its user; null when it has expired or is none. */
export function getPayload(token: string | null | undefined): ValueMap | null {
  if (!token) return null;
  if (lastRead?.token !== token) lastRead = { token, payload: readPayload(token) };
  const { payload } = lastRead;
  const expiry = Number(payload?.exp) * 1000;
  return expiry && expiry < Date.now() ? null : payload;
}

/** The id of whoever is signed in. */
export const getUserId = (state: RootState, datasourceId: string): string | number | undefined =>
  getPayload(getAuthToken(state, datasourceId))?.userId;

function readPayload(token: string): ValueMap | null {
  try {
    const payload: unknown = JSON.parse(decodeBase64(token.split('.')[1]));
    return isMap(payload) ? payload : null;
  } catch {
    return null;
  }
}

/** An unsigned token that only this app's own readers accept. */
export const fakeJWT = (payload: ValueMap): string =>
  [{ typ: 'jwt', alg: 'HS256' }, payload]
    .map((part) => encodeBase64(JSON.stringify(part)).replace(/=+$/, ''))
    .concat('fake')
    .join('.');

export function auth(state: AuthState = initialState, action: PlainAction): AuthState {
  switch (action.type) {
    case LOAD_SUCCESS: {
      const { datasourceId, token } = action as ReturnType<typeof loadSuccess>;
      return addToken(state, datasourceId, token);
    }
    case LOAD_COMPLETE:
      return { ...state, restartComplete: true };
    case `${AUTHENTICATE}_PENDING`:
      console.log('------------------> REQUEST STARTED..........');
      return state;
    case `${AUTHENTICATE}_FULFILLED`: {
      const { datasourceId, response } = action.payload as Session;
      const { token, temporary } = response.data;
      return {
        ...addToken(state, datasourceId, token),
        userUsedTemporaryLogin: Boolean(temporary),
        hasTemporaryPassword: Boolean(temporary),
      };
    }
    case `${AUTHENTICATE}_REJECTED`:
      console.log('----------------> LOGIN FAILED .....................');
      return state;
    case SET_AUTH_TOKEN: {
      const { datasourceId, token } = action as ReturnType<typeof setAuthToken>;
      return addToken(state, datasourceId, token);
    }
    case LOGOUT:
      return { ...initialState, restartComplete: true, hasLoggedOut: true };
    case SESSION_ENDED: {
      const { datasourceIds } = action as ReturnType<typeof endSession>;
      const tokens = Object.entries(state.tokens).filter(([id]) => !datasourceIds.includes(id));
      return { ...initialState, tokens: Object.fromEntries(tokens), restartComplete: true };
    }
    case SET_TEMPORARY_LOGIN_STATUS:
      return { ...state, userUsedTemporaryLogin: Boolean(action.value) };
    case PASSWORD_RENEWED:
      return { ...state, hasTemporaryPassword: false };
    default:
      return state;
  }
}

/** What a login resolves to. */
export interface Session {
  datasourceId: string;
  response: { data: { token: string; temporary?: unknown } };
}

function addToken(state: AuthState, datasourceId: string, token: string): AuthState {
  if (!datasourceId) throw new Error('datasourceId cannot be blank');
  return { ...state, tokens: { ...state.tokens, [datasourceId]: token }, hasLoggedOut: false };
}
