import { getActionSourceValue } from '../bindings/action-values';
import { requestPermission, sendMessage } from '../client/push';
import { RequestError } from '../client/request-error';
import { RETRY_INTERVAL } from '../constants';
import { unsafeGetToken } from '../store/auth';
import { showToast, triggerToast, WRITE_FAILED } from '../store/toasts';
import type { ActionValues } from '../types';
import { mayPassLater, messageOf } from '../values/errors';
import { type ActionRun, type Handler, plainValues, readValue } from './run';

/**
 * Not waited for: the group goes on while the message travels. People hear of one that reached nobody, but
 * for a mere notice of what they have done: that is sent until the service has it.
 */
export const pushNotification: Handler<'pushNotification'> = async (run) => {
  const { errorMessage, isNotice } = run.options;
  const send = createMessage(run);
  const attempt = (): Promise<void> =>
    send().catch((error) => {
      console.error('ERROR SENDING NOTIFICATION:', messageOf(error));
      if (!isNotice)
        run.dispatch(errorMessage ? showToast(errorMessage) : triggerToast(WRITE_FAILED));
      else if (mayPassLater(error)) setTimeout(attempt, RETRY_INTERVAL);
    });
  attempt();
  return 'done';
};

type Message = Pick<ActionRun<'pushNotification'>, 'options' | 'values' | 'context'>;

/** What sends the message, in the name of whoever is signed in now. */
function createMessage(message: Message): () => Promise<void> {
  const { options, values, context } = message;
  const app = context.getApp();
  const { screenId } = options;
  const target = typeof screenId === 'object' ? screenId : { appId: undefined, screenId };
  const otherApp = app.associatedApps?.find(({ id }) => id === target.appId);
  const params = {
    ...context.getParams(),
    ...context.getBindings?.(),
    ...context.createdObjects,
    ...plainValues(values.params as ActionValues | undefined),
  };
  const token = unsafeGetToken(null, app);
  const content = {
    appId: target.appId || app.id,
    appName: otherApp?.name ?? app.name,
    titleText: readValue(values, 'title'),
    bodyText: readValue(values, 'body'),
    payload: { route: { target: target.screenId, params } },
  };
  return async () => {
    const audience = await getReceivers(message);
    if (!audience || (Array.isArray(audience) && audience.length === 0)) return;
    await sendMessage(context, { ...content, audience, token });
  };
}

/** A list of receivers that has not arrived is fetched: nobody is told of what was sent to nobody. */
async function getReceivers({ options, values, context }: Message): Promise<unknown> {
  const { audience } = options;
  if (typeof audience !== 'object' || !audience) return readValue(values, 'audience');
  if (!(await context.awaitRecords([audience]))) {
    throw new RequestError('The receivers could not be fetched', '');
  }
  const state = context.getStore().getState();
  return (
    readValue(values, 'audience') ?? getActionSourceValue(audience, { ...context, state }).value
  );
}

export const notificationPermission: Handler<'notificationPermission'> = async () => {
  requestPermission();
  return 'done';
};
