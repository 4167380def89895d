import { endpointTypes } from '../constants';
import { getEndpoint } from '../store/api-collections';
import { endSession, getAuthToken, getPayload } from '../store/auth';
import {
  CREATE_ASSOCIATION,
  CREATE_OBJECT,
  DELETE_ASSOCIATION,
  DELETE_OBJECT,
  FETCH_COLLECTION,
  FETCH_OBJECT,
  hashObject,
  UPDATE_OBJECT,
} from '../store/data';
import type {
  Datasource,
  DeferredOperation,
  FetchOptions,
  PromiseAction,
  RecordWrite,
  RootState,
  RouteParams,
} from '../types';
import { identifyUser } from './analytics';
import { resendPendingChanges, sendWrite } from './pending-changes';
import { type Answer, type RequestError, request, requestRecord } from './request';
import { apiURL, buildURL } from './urls';

type Outcome = Promise<{ value: Answer }>;

/** Fetches the list or the one record that the options describe. */
export function fetch(
  baseURL: string,
  options: FetchOptions,
): DeferredOperation<Outcome | undefined> {
  const { datasource, collectionId, endpointId, id } = options;
  const endpoint = getEndpoint(datasource, collectionId, endpointId);
  const isList = endpoint ? endpoint.type === endpointTypes.LIST || endpoint.isList : !id;
  return fetchRecords(isList ? FETCH_COLLECTION : FETCH_OBJECT, baseURL, options);
}

const fetchRecords =
  (type: string, baseURL: string, options: FetchOptions): DeferredOperation<Outcome | undefined> =>
  (dispatch, getState) => {
    const isOutside = options.datasource?.type === 'api';
    const url = isOutside ? apiURL(options) : buildURL(baseURL, options);
    // The outside API offers no endpoint for it.
    if (url === null) return undefined;

    const meta = { ...options };
    requestCount += 1;
    const number = requestCount;
    const session = getAuthToken(getState(), options.datasourceId);
    const hasLoggedOut = () =>
      session !== undefined && session !== getAuthToken(getState(), options.datasourceId);
    const outcome = dispatch({
      type,
      payload: () =>
        request(options.datasourceId, url).finally(() => {
          meta.bindingId = hasLoggedOut() ? [] : getCurrentLists(number, options);
        }),
      meta,
    });
    if (type === FETCH_OBJECT && options.isCurrentUser) {
      const identify = ({ value }: { value: Answer }) => identifyUser(options.appId, value.data);
      const leaveDeletedAccount = ({ response }: RequestError) => {
        // Kept, the session would open the app on a record that never comes.
        if (response?.status === 404 && !hasLoggedOut())
          dispatch(endSession([options.datasourceId]));
      };
      // Whoever fetched hears of a failed fetch; that the analytics missed it concerns nobody.
      outcome.then(identify, leaveDeletedAccount).catch(() => {});
    }
    return outcome;
  };

let requestCount = 0;
/** Of each list, the number of the latest request that has been answered. */
const answered = new Map<string, number>();

/**
 * The bindings whose lists an answer changes, to be asked as it arrives. For a list that a later request
 * has changed, it comes from a place or a radius that somebody has left, or from before the list grew.
 */
function getCurrentLists(number: number, { bindingId = [], routeParams }: FetchOptions): string[] {
  const nameOf = (id: string) => `${id} ${hashObject(routeParams)}`;
  const current = bindingId.filter((id) => (answered.get(nameOf(id)) ?? 0) <= number);
  for (const id of current) answered.set(nameOf(id), number);
  return current;
}

/** What a write needs besides its values: the last three for external collections only. */
interface Place {
  datasourceId: string;
  tableId: string;
  datasource?: Datasource;
  getParams?: () => RouteParams;
  state?: RootState;
}

export const createObject = (
  baseURL: string,
  { object, ...place }: Place & { object: Record<string, unknown> },
): PromiseAction<Answer> => ({
  type: CREATE_OBJECT,
  payload: () => request(place.datasourceId, buildURL(baseURL, place), 'post', object),
  meta: { datasourceId: place.datasourceId, tableId: place.tableId },
});

export const updateObject = (
  baseURL: string,
  datasourceId: string,
  tableId: string,
  objectId: string | number,
  object: Record<string, unknown>,
  datasource?: Datasource,
  getParams?: () => RouteParams,
  state?: RootState,
): DeferredOperation<Outcome> =>
  write(UPDATE_OBJECT, {
    url: buildURL(baseURL, { datasourceId, tableId, id: objectId, datasource, getParams, state }),
    datasourceId,
    tableId,
    objectId,
    object,
  });

export const deleteObject =
  (
    baseURL: string,
    { objectId, ...place }: Place & { objectId: string | number },
  ): DeferredOperation<Outcome> =>
  (dispatch, getState) => {
    const { datasourceId, tableId, datasource } = place;
    const user = getPayload(getAuthToken(getState(), datasourceId));
    const isUsers = datasource?.type !== 'api' && datasource?.auth.table === tableId;
    return dispatch(
      write(DELETE_OBJECT, {
        url: buildURL(baseURL, { ...place, id: objectId }),
        datasourceId,
        tableId,
        objectId,
        isCurrentUser: isUsers && String(user?.userId) === String(objectId),
      }),
    );
  };

/** Shows the write at once, and sends it again later when it got no answer. */
const write =
  (type: string, change: Omit<RecordWrite, 'updatedAt'>): DeferredOperation<Outcome> =>
  async (dispatch) => {
    const meta = { ...change, updatedAt: new Date().toISOString() };
    try {
      return await dispatch({ type, payload: () => sendWrite(meta), meta });
    } finally {
      dispatch(resendPendingChanges());
    }
  };

/** Two records, and the relation field of the first that links them. */
interface Association {
  baseURL: string;
  datasourceId: string;
  table1Id: string;
  object1Id: string | number;
  table2Id: string;
  object2Id: string | number;
  fieldId: string;
}

export const createAssociation = (association: Association) => ({
  type: CREATE_ASSOCIATION,
  payload: async () => {
    const { fieldId, table2Id, object2Id } = association;
    const body = { tableId: table2Id, id: object2Id };
    return { ...association, request: await requestLink(association, fieldId, 'post', body) };
  },
});

export const deleteAssociation = (association: Association) => ({
  type: DELETE_ASSOCIATION,
  payload: async () => {
    const { fieldId, table2Id, object2Id } = association;
    const path = [fieldId, table2Id, object2Id];
    return { ...association, request: await requestLink(association, path, 'delete') };
  },
});

async function requestLink(
  { baseURL, datasourceId, table1Id, object1Id, object2Id }: Association,
  fieldId: FetchOptions['fieldId'],
  method: string,
  body?: unknown,
): Promise<Answer> {
  const url = buildURL(baseURL, { datasourceId, tableId: table1Id, id: object1Id, fieldId });
  return requestRecord(object1Id && object2Id, datasourceId, url, method, body);
}
