import type { PlainAction, RootState, ToastMessage, ToastsState } from '../types';
import {
  CREATE_ASSOCIATION,
  CREATE_OBJECT,
  DELETE_ASSOCIATION,
  DELETE_OBJECT,
  UPDATE_OBJECT,
} from './data';
import { API_LOCATION_REJECTED } from './location';

const SHOW_TOAST = '@@tag/toasts/SHOW_TOAST';
const REMOVE_TOAST = '@@tag/toasts/REMOVE_TOAST';

/** Raised when someone picks a place, or that of the device, and it cannot be had. */
export const DEVICE_LOCATION_UNAVAILABLE = '@@tag/toasts/DEVICE_LOCATION_UNAVAILABLE';

/** Raised for what could not be written and is no record write of its own. */
export const WRITE_FAILED = '@@tag/toasts/WRITE_FAILED';

const recordWrites = [
  CREATE_OBJECT,
  UPDATE_OBJECT,
  DELETE_OBJECT,
  CREATE_ASSOCIATION,
  DELETE_ASSOCIATION,
];

const messages = new Map([
  [API_LOCATION_REJECTED, 'Location Data Is Not Available'],
  [DEVICE_LOCATION_UNAVAILABLE, 'Location Data Is Not Available'],
  [WRITE_FAILED, 'Action Cannot Be Completed'],
  ...recordWrites.map((type) => [`${type}_REJECTED`, 'Action Cannot Be Completed'] as const),
]);

const initialState: ToastsState = { toast: null };

export const triggerToast = (type: string) => ({ type });

/** For words of the app definition's own. */
export const showToast = (body: string) => ({ type: SHOW_TOAST, body });

/** @param toast leaves any other one that may have taken its place */
export const removeToast = (toast?: ToastMessage) => ({ type: REMOVE_TOAST, id: toast?.id });

export const getCurrentToast = (state: RootState) => state.toasts.toast;

/** Some failures are to be expected, and some writes nobody has asked for. */
const isSilent = ({ payload, meta }: PlainAction): boolean =>
  Boolean((payload as { isExpected?: boolean } | undefined)?.isExpected) ||
  Boolean((meta as { isQuiet?: boolean } | undefined)?.isQuiet);

export function toasts(state: ToastsState = initialState, action: PlainAction): ToastsState {
  const body = action.type === SHOW_TOAST ? (action.body as string) : messages.get(action.type);
  const { toast } = state;
  if (body && !isSilent(action)) {
    // What people have tried to do matters more than where they are.
    if (action.type === API_LOCATION_REJECTED && toast && toast.body !== body) return state;
    const { control, closeKeyboard } = action as Partial<ToastMessage>;
    return { toast: { id: Date.now(), body, control, closeKeyboard } };
  }
  const isOver = action.type === REMOVE_TOAST && (action.id ?? toast?.id) === toast?.id;
  return isOver ? initialState : state;
}
