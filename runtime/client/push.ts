import { platformName } from '../../platform/platform-name';
import {
  getInitialMessage,
  getPushToken,
  listenForMessages,
  type PushMessage,
} from '../../platform/push';
import { requestPushPermission } from '../../platform/push-permission';
import type { AppObject, Route } from '../types';
import { request } from './request';

/**
 * Ties this device to the user of the token, so that messages for that user reach it. Without a device
 * id, as before the push service has given one, there is nothing to tie.
 */
export async function registerDevice(
  app: AppObject,
  deviceId: string | undefined,
  notificationsURL: string,
  token: string | undefined,
  isPreviewer?: boolean,
  unregister = false,
): Promise<void> {
  if (!deviceId) return;
  await request(null, `${notificationsURL}/devices${unregister ? '/unregister' : ''}`, 'post', {
    token,
    deviceId,
    appId: app.id,
    platform: platformName(),
    debug: false,
    isPreviewer: false,
    isWebPreviewer: Boolean(isPreviewer) && platformName() === 'web',
  });
}

export const unregisterDevice = (
  app: AppObject,
  deviceId: string | undefined,
  notificationsURL: string,
  token: string | undefined,
  isPreviewer?: boolean,
): Promise<void> => registerDevice(app, deviceId, notificationsURL, token, isPreviewer, true);

interface PushHandlers {
  onRegister(deviceId: string): void;
  /** The texts come only with messages that arrive while the app is in use. */
  onNotification(route: Route, notification?: PushMessage['notification']): void;
}

/** Starts push messaging; the result stops it. */
export function register({ onRegister, onNotification }: PushHandlers): () => void {
  getPushToken().then(
    (deviceId) => {
      console.log('-------> REGISTERED...');
      onRegister(deviceId);
    },
    (error) => console.log('----------> ERROR GETTING TOKEN!!!:', error),
  );

  const open = (message: PushMessage) => {
    console.log('-----------> NOTIFICATION DATA:', message.data);
    onNotification(routeOf(message));
  };
  const stop = listenForMessages({
    onMessage: (message) => onNotification(routeOf(message), message.notification),
    onOpened: open,
  });
  getInitialMessage().then((message) => message && open(message));
  return stop;
}

/** What a message carries besides its target are the parameters of the screen to open. */
function routeOf({ data: { target, appId: _, ...params } }: PushMessage): Route {
  return { target, params };
}

export function requestPermission(): void {
  console.log('Requesting notifications permission is required only for android 13 or above');
  requestPushPermission();
}
