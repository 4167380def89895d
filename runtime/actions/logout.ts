import { unregisterDevice } from '../client/push';
import { logout as dropSessions, unsafeGetToken } from '../store/auth';
import { messageOf } from '../values/errors';
import type { Handler } from './run';

/** The device is taken off the user's list with the token that is dropped right after. */
export const logout: Handler = ({ context, dispatch }) => {
  const app = context.getApp();
  unregisterDevice(context, unsafeGetToken(null, app)).catch((error) =>
    console.error('NOTIFICATIONS REGISTRATION ERROR:', messageOf(error)),
  );
  dispatch(dropSessions(Object.keys(app.datasources)));
  return undefined;
};
