/*
 * Dispatches the sign-out with the id of every datasource in the app.
 */
import { logout as leave } from '../store/auth';
import type { Handler } from './run';

export const logout: Handler<'logout'> = async ({ context, dispatch }) => {
  dispatch(leave(Object.keys(context.getApp().datasources)));
  return 'done';
};
