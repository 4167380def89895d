import type { LocationRecord, LocationState, PlainAction, RootState } from '../types';

export const SET_CURRENT_LOCATION = 'SET_CURRENT_LOCATION';
/** The device could not or must not tell its position. */
export const DEVICE_LOCATION_REJECTED = 'SET_DEVICE_LOCATION_ERROR';
/** The service could not tell what lies at the position. */
export const API_LOCATION_REJECTED = 'SET_API_LOCATION_ERROR';

const initialState: LocationState = {};

export const getCurrentLocation = (state: RootState): LocationState => state.location;

export function location(state: LocationState = initialState, action: PlainAction): LocationState {
  switch (action.type) {
    case SET_CURRENT_LOCATION:
      return { location: action.payload as LocationRecord };
    case DEVICE_LOCATION_REJECTED:
    case API_LOCATION_REJECTED: {
      const { code, message } = action.payload as { code: number; message: string };
      return { ...state, code, message };
    }
    default:
      return state;
  }
}
