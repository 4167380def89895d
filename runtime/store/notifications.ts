import type { InAppNotification, NotificationsState, PlainAction, RootState } from '../types';
import { isFarewell } from './auth';

const SHOW_NOTIFICATION = '@@tag/notifications/SHOW_NOTIFICATION';
const HIDE_NOTIFICATION = '@@tag/notifications/HIDE_NOTIFICATION';
const CLICK_NOTIFICATION = '@@tag/notifications/CLICK_NOTIFICATION';

const initialState: NotificationsState = { notification: null, callback: null };

/** Raises the banner; a tap on it runs the callback. */
export const showNotification = (
  notification: Omit<InAppNotification, 'id'>,
  callback: () => void,
) => ({ type: SHOW_NOTIFICATION, notification, callback });

export const hideNotification = () => ({ type: HIDE_NOTIFICATION });

export const clickNotification = () => ({ type: CLICK_NOTIFICATION });

export const getCurrentNotification = (state: RootState) => state.notifications.notification;

let lastId = -1;

export function notifications(
  state: NotificationsState = initialState,
  action: PlainAction,
): NotificationsState {
  switch (action.type) {
    case SHOW_NOTIFICATION: {
      // A banner restored from the device keeps its id, so new ones go on from there.
      lastId = Math.max(lastId, state.notification?.id ?? -1) + 1;
      const shown = action as unknown as ReturnType<typeof showNotification>;
      return {
        notification: { ...shown.notification, id: lastId },
        callback: shown.callback,
      };
    }
    case CLICK_NOTIFICATION:
      if (state.callback) setTimeout(state.callback, 0);
      return initialState;
    case HIDE_NOTIFICATION:
      return initialState;
    default:
      return isFarewell(action) ? initialState : state;
  }
}
