import { alert } from '../../platform/alert';
import { responseOf } from '../client/request-error';
import { authenticate } from '../client/sessions';
import { authTypes } from '../constants';
import { removeToast, triggerToast, WRITE_FAILED } from '../store/toasts';
import type { OptionsOf } from '../types';
import { mayPassLater } from '../values/errors';
import { isMap } from '../values/maps';
import { isSecondTry } from './create-keys';
import { executeCreate } from './create-object';
import { fieldValues, type Handler, plainValues, readValue } from './run';

const CHECK_YOUR_DATA = 'Please double-check the information you provided and try again.';

/** The table under which the database service knows the users of every app. */
const USERS = 'users';

export const login: Handler<'authenticate'> = async (run) => {
  const { options, values, context, dispatch, clearInputs } = run;
  const { datasourceId = '', authType } = options;
  const credentials = {
    password: readValue(values, 'password'),
    ...(authType === authTypes.EMAIL && { email: readValue(values, 'email') }),
    ...(authType === authTypes.USERNAME && { username: readValue(values, 'username') }),
  };
  try {
    await dispatch(authenticate(context.getBaseURL(), datasourceId, credentials));
  } catch (error) {
    const response = responseOf(error);
    // A broken service says nothing about the password.
    if (response && !mayPassLater(error)) alert(...loginRefusal(options, response.data));
    else dispatch(triggerToast(WRITE_FAILED));
    throw error;
  }
  clearInputs();
  return 'done';
};

/** Creates the user, then signs in as that user. */
export const signup: Handler<'signup'> = async (run) => {
  const { action, options, context, dispatch, clearInputs } = run;
  const { datasourceId = '', errorMessage } = options;
  clearInputs();
  const signIn = () =>
    dispatch(authenticate(context.getBaseURL(), datasourceId, plainValues(fieldValues(run))));

  const mayExist = isSecondTry(context, action.id);
  try {
    await executeCreate(run, USERS);
  } catch (error) {
    // The first try may have made the account, and only its answer was lost.
    if (mayExist && (await succeeds(signIn))) {
      dispatch(removeToast());
      return 'done';
    }
    // Every failed write has raised its toast. Only a refusal can mean that the address is taken.
    const { status = 0 } = responseOf(error) ?? {};
    if (status >= 400 && status < 500) alert(errorMessage || 'User email already exists');
    throw error;
  }
  try {
    await signIn();
  } catch (error) {
    dispatch(triggerToast(WRITE_FAILED));
    throw error;
  }
  return 'done';
};

const succeeds = (work: () => Promise<unknown>): Promise<boolean> =>
  work().then(
    () => true,
    () => false,
  );

/** What the user reads when the service has refused a login, as an alert's title and message. */
function loginRefusal(
  { errorMessage, authType }: OptionsOf<'authenticate'>,
  body: unknown,
): [string, string?] {
  if (errorMessage) return [errorMessage];
  const message = isMap(body) ? body.message : body;
  if (typeof message === 'string' && message) return [message];
  const name = authType === authTypes.EMAIL ? 'Email' : 'Username';
  return [`Invalid ${name} or Password`, CHECK_YOUR_DATA];
}
