import { type ActionType, actionTypes } from '../constants';
import { createAssociation, deleteAssociation } from './association';
import { login, signup } from './authenticate';
import { apiLogin, apiSignup, callAPI } from './call-api';
import { createObject } from './create-object';
import { customAction } from './custom-action';
import { deleteObject } from './delete-object';
import { externalLink } from './external-link';
import { externalLogin, externalSignup } from './external-login';
import { locationPermission } from './location-permission';
import { logout } from './logout';
import { forgotPassword, navigate } from './navigate';
import { notificationPermission, pushNotification } from './push-notification';
import type { Handler } from './run';
import { setInputValue } from './set-input-value';
import { shareValue } from './share';
import { updateObject } from './update-object';

/** What each type of action does. */
export const handlers: { [Type in ActionType]: Handler<Type> } = {
  [actionTypes.NAVIGATE]: navigate,
  [actionTypes.CREATE_OBJECT]: createObject,
  [actionTypes.UPDATE_OBJECT]: updateObject,
  [actionTypes.DELETE_OBJECT]: deleteObject,
  [actionTypes.CREATE_ASSOCIATION]: createAssociation,
  [actionTypes.DELETE_ASSOCIATION]: deleteAssociation,
  [actionTypes.EXTERNAL_LINK]: externalLink,
  [actionTypes.AUTHENTICATE]: login,
  [actionTypes.SIGNUP]: signup,
  [actionTypes.LOGOUT]: logout,
  [actionTypes.FORGOT_PASSWORD]: forgotPassword,
  [actionTypes.AUTHENTICATE_EXTERNAL]: externalLogin,
  [actionTypes.SIGNUP_EXTERNAL]: externalSignup,
  [actionTypes.SHARE]: shareValue,
  [actionTypes.SET_INPUT_VALUE]: setInputValue,
  [actionTypes.PUSH_NOTIFICATION]: pushNotification,
  [actionTypes.NOTIFICATION_PERMISSION]: notificationPermission,
  [actionTypes.LOCATION_PERMISSION]: locationPermission,
  [actionTypes.CALL_API]: callAPI,
  [actionTypes.AUTHENTICATE_API]: apiLogin,
  [actionTypes.SIGNUP_API]: apiSignup,
  [actionTypes.CUSTOM]: customAction,
};
