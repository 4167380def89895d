import type { PlainAction, RootState, ToastsState } from '../types';

const REMOVE_TOAST = '@@tag/toasts/REMOVE_TOAST';

/** Raised when someone picks the current location and there is none. */
export const DEVICE_LOCATION_UNAVAILABLE = '@@tag/toasts/DEVICE_LOCATION_UNAVAILABLE';

/** Raised for what could not be written and is no record write of its own. */
export const WRITE_FAILED = '@@tag/toasts/WRITE_FAILED';

/** The refused record writes that a toast reports. */
export const ACTION_TYPES = [
  'CREATE_OBJECT_REJECTED',
  'UPDATE_OBJECT_REJECTED',
  'DELETE_OBJECT_REJECTED',
  'CREATE_ASSOCIATION_REJECTED',
  'DELETE_ASSOCIATION_REJECTED',
];

const messages = new Map([
  ['SET_API_LOCATION_ERROR', 'Location Data Is Not Available'],
  [DEVICE_LOCATION_UNAVAILABLE, 'Location Data Is Not Available'],
  ...[WRITE_FAILED, ...ACTION_TYPES].map((type) => [type, 'Action Cannot Be Completed'] as const),
]);

const initialState: ToastsState = { toast: null };

export const triggerToast = (type: string) => ({ type });

export const removeToast = () => ({ type: REMOVE_TOAST });

export const getCurrentToast = (state: RootState) => state.toasts.toast;

export function toasts(state: ToastsState = initialState, action: PlainAction): ToastsState {
  const body = messages.get(action.type);
  if (body) return { toast: { id: Date.now(), body } };
  return action.type === REMOVE_TOAST ? initialState : state;
}
