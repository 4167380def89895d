import { alert } from '../../platform/alert';
import { responseOf } from '../client/request-error';
import { authenticateExternal } from '../client/sessions';
import { getMainDatasourceId } from '../store/auth';
import { messageOf } from '../values/errors';
import { deepGet } from '../values/maps';
import { type Handler, plainValues } from './run';

/** Signs in with an account that another service keeps. */
const externalSession =
  (kind: 'login' | 'signup'): Handler<'authenticateExternal' | 'signupExternal'> =>
  async ({ options, values, context, dispatch }) => {
    const app = context.getApp();
    const datasourceId = getMainDatasourceId(app);
    try {
      const configuration = app.externalUsers?.[kind];
      if (!configuration) throw new Error('The app has no external users');
      const { authToken, id } = configuration;
      await dispatch(
        authenticateExternal(context.getBaseURL(), datasourceId, {
          inputs: plainValues(values),
          tokenConfig: { authToken: authToken.formattedKey, id: id?.formattedKey },
          customActionId: options.customActionId,
          appId: app.id,
        }),
      );
    } catch (error) {
      console.error('AUTHENTICATE EXTERNAL ERROR! ', messageOf(error));
      const message = deepGet(responseOf(error)?.data, ['data', 'message']);
      alert(message || (kind === 'login' ? 'Login Failed' : 'Signup Failed'));
      return 'stop';
    }
    return 'done';
  };

export const externalLogin = externalSession('login');
export const externalSignup = externalSession('signup');
