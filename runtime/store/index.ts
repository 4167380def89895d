import { applyMiddleware, combineReducers, compose, createStore, type Reducer } from 'redux';
import type { PlainAction, RootState, RuntimeStore } from '../types';
import { auth, keepTokensAtHand } from './auth';
import { clock } from './clock';
import { data } from './data';
import { formInputs } from './form-inputs';
import { images } from './images';
import { location } from './location';
import { notifications } from './notifications';
import { RESTORE, type StoredState } from './persistence';
import { random } from './random';
import { deferredOperations, promiseActions } from './stages';
import { toasts } from './toasts';

const slices = combineReducers({
  data,
  auth,
  notifications,
  formInputs,
  toasts,
  random,
  location,
  images,
  clock,
}) as unknown as Reducer<RootState, PlainAction>;

/** The stored slices, each as a whole, replace their initial states. */
const reduce: Reducer<RootState, PlainAction> = (state, action) =>
  action.type === RESTORE && state
    ? { ...state, ...(action.stored as StoredState) }
    : slices(state, action);

/** Offered by browsers in which the developers' tools for this kind of store are installed. */
interface InspectablePage {
  __REDUX_DEVTOOLS_EXTENSION_COMPOSE__?(options: { serialize: boolean }): typeof compose;
}

export function initializeStore(): RuntimeStore {
  const { __REDUX_DEVTOOLS_EXTENSION_COMPOSE__: inspect } = globalThis as InspectablePage;
  const composeEnhancers = inspect?.({ serialize: true }) ?? compose;
  const store = createStore(
    reduce,
    composeEnhancers(applyMiddleware(deferredOperations, promiseActions)),
  ) as unknown as RuntimeStore;
  keepTokensAtHand(store);
  return store;
}

const store = initializeStore();

/** The one store of the process. */
export const getStore = (): RuntimeStore => store;
