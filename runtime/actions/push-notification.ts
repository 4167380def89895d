import { requestPermission } from '../client/push';
import { request } from '../client/request';
import { unsafeGetToken } from '../store/auth';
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

async function sendNotification({
  options,
  values,
  context,
}: Pick<ActionRun, 'options' | 'values' | 'context'>): Promise<void> {
  const audience = readValue(values, 'audience');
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
  await request(null, `${context.getNotificationsURL()}/notifications`, 'post', {
    appId: target.appId || app.id,
    token: unsafeGetToken(null, app),
    appName: otherApp?.name ?? app.name,
    audience,
    titleText: readValue(values, 'title'),
    bodyText: readValue(values, 'body'),
    payload: { route: { target: target.screenId, params } },
  });
}

export const notificationPermission: Handler = () => {
  requestPermission();
  return undefined;
};
