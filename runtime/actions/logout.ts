import { unregisterDevice } from '../client/push';
import { logout as dropSessions } from '../client/sessions';
import { unsafeGetToken } from '../store/auth';
import type { Handler } from './run';

/** The device is taken off the user's list with the token that is dropped right after. */
export const logout: Handler = ({ context, dispatch }) => {
  const app = context.getApp();
  unregisterDevice(context, unsafeGetToken(null, app)).catch((error: Error) =>
    console.error('NOTIFICATIONS REGISTRATION ERROR:', error.message),
  );
  dispatch(dropSessions(Object.keys(app.datasources)));
  return undefined;
};
