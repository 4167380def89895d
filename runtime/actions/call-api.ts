import { alert } from '../../platform/alert';
import { callEndpoint } from '../client/outside-services';
import { setAuthToken } from '../store/auth';
import type { ActionValues, ApiDatasource, OptionsOf } from '../types';
import { messageOf } from '../values/errors';
import { type ActionRun, type Handler, plainValues } from './run';

type ApiRun = Pick<
  ActionRun<'callApi' | 'authenticateApi' | 'signupApi'>,
  'options' | 'values' | 'context'
>;

/** Calls an endpoint of an outside API with the action's parameters. */
export const callAPI: Handler<'callApi'> = async (run) => {
  await executeCallAPI(run, run.options.endpoint);
  return 'done';
};

const executeCallAPI = (
  { options, values, context }: ApiRun,
  endpoint: OptionsOf<'callApi'>['endpoint'],
) =>
  callEndpoint(
    context,
    options.datasourceId ?? '',
    endpoint,
    plainValues(values.params as ActionValues | undefined),
  );

const apiSession =
  (kind: 'login' | 'signup'): Handler<'authenticateApi' | 'signupApi'> =>
  async (run) => {
    const { options, context, dispatch } = run;
    const { datasourceId = '' } = options;
    const datasource = context.getApp().datasources[datasourceId] as ApiDatasource | undefined;
    const entry = datasource?.auth?.[kind];
    if (!entry) throw new Error('Auth not setup');
    try {
      const answer = await executeCallAPI(run, entry.endpoint);
      const token = answer?.[entry.tokenSource.fieldId];
      if (token) dispatch(setAuthToken(datasourceId, token));
    } catch (error) {
      console.warn('AUTH ERROR:', messageOf(error));
      const [title, message] = kind === 'login' ? LOGIN_REFUSED : SIGNUP_REFUSED;
      alert(title, message, [{ text: 'Try Again', style: 'cancel' }]);
      throw new Error('Invalid credentials');
    }
    return 'done';
  };

const LOGIN_REFUSED = [
  'Invalid Credentials',
  'Please double-check the information you provided and try again.',
];
const SIGNUP_REFUSED = [
  'Error Signup Up',
  'You may already have an account with the email address',
];

export const apiLogin = apiSession('login');
export const apiSignup = apiSession('signup');
