import { setCurrentLocation } from '../client/device-location';
import type { Handler } from './run';

/** Asks for the location; whoever refuses it, or has none, goes on without. */
export const locationPermission: Handler<'locationPermission'> = async ({ context, dispatch }) => {
  try {
    await dispatch(setCurrentLocation(context.getBaseURL(), context.getApp().id, false));
  } catch {
    // The failure stands in the location slice and has been shown from there.
  }
  return 'done';
};
