import { platformName } from '../../platform/platform-name';
import {
  getInitialMessage,
  getPushToken,
  listenForMessages,
  type PushMessage,
} from '../../platform/push';
import { requestPushPermission } from '../../platform/push-permission';
import type { Route, Services } from '../types';
import { request } from './request';

/** What tells the device, the app and the service that sends messages. */
export type DeviceServices = Pick<
  Services,
  'getApp' | 'getDeviceId' | 'getNotificationsURL' | 'isPreviewer'
>;

/** Ties this device to the user of the token, so that messages for that user reach it. */
export const registerDevice = (services: DeviceServices, token?: string): Promise<void> =>
  postDevice('devices', services, token);

export const unregisterDevice = (services: DeviceServices, token?: string): Promise<void> =>
  postDevice('devices/unregister', services, token);

async function postDevice(path: string, services: DeviceServices, token?: string): Promise<void> {
  const deviceId = services.getDeviceId();
  // The push service has not given one yet.
  if (!deviceId) return;
  await request(null, `${services.getNotificationsURL()}/${path}`, 'post', {
    token,
    deviceId,
    appId: services.getApp().id,
    platform: platformName(),
    debug: false,
    isPreviewer: false,
    isWebPreviewer: Boolean(services.isPreviewer) && platformName() === 'web',
  });
}

/** Sends a message to the devices of other users. Its token tells who sends it. */
export async function sendMessage(
  { getNotificationsURL }: Pick<Services, 'getNotificationsURL'>,
  message: Record<string, unknown>,
): Promise<void> {
  await request(null, `${getNotificationsURL()}/notifications`, 'post', message);
}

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
    onMessage: (message) => onNotification(routeOf(message), textsOf(message.notification)),
    onOpened: open,
  });
  getInitialMessage().then((message) => message && open(message));
  return stop;
}

/** What a message carries besides its target are the parameters of the screen to open. */
function routeOf({ data: { target, appId: _, ...params } }: PushMessage): Route {
  return { target, params };
}

/** The banner is kept over restarts: one that cannot be drawn would end the app each time. */
const textsOf = (notification: PushMessage['notification']): PushMessage['notification'] =>
  notification &&
  Object.fromEntries(Object.entries(notification).filter(([, text]) => typeof text === 'string'));

export function requestPermission(): void {
  console.log('Requesting notifications permission is required only for android 13 or above');
  requestPushPermission();
}
