import { endpointTypes } from '../constants';
import { getEndpoint } from '../store/api-collections';
import { endSession } from '../store/auth';
import { FETCH_COLLECTION, FETCH_OBJECT, hashObject } from '../store/data';
import type { DeferredOperation, Dispatch, FetchOptions } from '../types';
import { mayPassLater } from '../values/errors';
import { identifyUser } from './analytics';
import { type Answer, expecting, isRecord, isRecords, request } from './request';
import type { RequestError } from './request-error';
import { forAsker } from './sessions';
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
    const chooseLists = () => {
      if (type === FETCH_COLLECTION) meta.bindingId = getCurrentLists(number, options);
    };
    const ask = async () => {
      try {
        const answer = await forAsker({ getState }, options.datasourceId, () =>
          request(options.datasourceId, url),
        );
        if (!isOutside) expecting(type === FETCH_OBJECT ? isRecord : isRecords)(answer);
        chooseLists();
        return answer;
      } catch (error) {
        // A request that may pass later says nothing yet: an earlier one may still be answered.
        if (!mayPassLater(error)) chooseLists();
        throw error;
      }
    };
    const outcome = dispatch({ type, payload: ask, meta });
    if (type === FETCH_OBJECT && options.isCurrentUser) followAccount(outcome, options, dispatch);
    return outcome;
  };

/** What the record of the person who is signed in means for others than the screen. */
function followAccount(
  outcome: Outcome,
  { appId, datasourceId }: FetchOptions,
  dispatch: Dispatch,
): void {
  const identify = ({ value }: { value: Answer }) => identifyUser(appId, value.data);
  const leaveEndedSession = ({ response }: RequestError) => {
    // The account was deleted, or got a new password elsewhere. Kept, the session would open the app on
    // a record that never comes.
    const hasEnded = response?.status === 401 || response?.status === 404;
    if (hasEnded) dispatch(endSession([datasourceId]));
  };
  // Whoever fetched hears of a failed fetch; that the analytics missed it concerns nobody.
  outcome.then(identify, leaveEndedSession).catch(() => {});
}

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
