import { getActionSourceValue } from '../bindings/action-values';
import { getBindingDataType } from '../bindings/sources';
import { requestPermission, sendMessage } from '../client/push';
import { dataTypes } from '../constants';
import type { ActionValues } from '../types';
import { messageOf } from '../values/errors';
import { isMap } from '../values/maps';
import { type ActionRun, type Handler, plainValues, readValue } from './run';

/** Not waited for: the group goes on while the message travels. */
export const pushNotification: Handler = (run) => {
  sendNotification(run).catch((error) =>
    console.error('ERROR SENDING NOTIFICATION:', messageOf(error)),
  );
  return undefined;
};

type Message = Pick<ActionRun, 'options' | 'values' | 'context'>;

async function sendNotification(message: Message): Promise<void> {
  const { options, values, context } = message;
  const audience = readValue(values, 'audience') ?? (await listReceivers(message));
  if (!audience || (Array.isArray(audience) && audience.length === 0)) return;

  const app = context.getApp();
  const { screenId } = options;
  const target: { appId?: string; screenId?: unknown } = isMap(screenId)
    ? (screenId as { appId?: string; screenId?: unknown })
    : { screenId };
  const otherApp = app.associatedApps?.find(({ id }) => id === target.appId);
  const params = {
    ...context.getParams(),
    ...context.getBindings?.(),
    ...context.createdObjects,
    ...plainValues(values.params as ActionValues | undefined),
  };
  await sendMessage(context, {
    appId: target.appId || app.id,
    appName: otherApp?.name ?? app.name,
    audience,
    titleText: readValue(values, 'title'),
    bodyText: readValue(values, 'body'),
    payload: { route: { target: target.screenId, params } },
  });
}

const PATIENCE = 60_000;

/** Who taps at once may be faster than the list of receivers: the message waits until it is there. */
function listReceivers({ options: { audience }, context }: Message): Promise<unknown> | undefined {
  if (!audience || getBindingDataType(audience) !== dataTypes.LIST) return undefined;
  const store = context.getStore();
  return new Promise((resolve, reject) => {
    const stopWaiting = store.subscribe(() => {
      const { value } = getActionSourceValue(audience, { ...context, state: store.getState() });
      if (value !== undefined) finish(() => resolve(value));
    });
    const timer = setTimeout(
      () => finish(() => reject(new Error('nobody knows whom it is for'))),
      PATIENCE,
    );
    const finish = (settle: () => void) => {
      clearTimeout(timer);
      stopWaiting();
      settle();
    };
  });
}

export const notificationPermission: Handler = () => {
  requestPermission();
  return undefined;
};
