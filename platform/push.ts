import * as Notifications from 'expo-notifications';

/** What a push message says: where it leads, and the texts that announce it. */
export interface PushMessage {
  data: Record<string, string>;
  notification?: { title?: string; body?: string };
}

export interface PushListeners {
  /** A message that arrives while the app is in use. */
  onMessage(message: PushMessage): void;
  /** A message by which somebody opened the app. */
  onOpened(message: PushMessage): void;
}

/** Phones get their messages from the system; only the browser has to be told where they come from. */
export function setMessageStreams(_notificationsURL: string): void {}

/** The token under which this device can be reached. */
export async function getPushToken(): Promise<string> {
  const { data } = await Notifications.getDevicePushTokenAsync();
  return String(data);
}

export function listenForMessages({ onMessage, onOpened }: PushListeners): () => void {
  const subscriptions = [
    Notifications.addNotificationReceivedListener((notification) =>
      onMessage(readNotification(notification)),
    ),
    Notifications.addNotificationResponseReceivedListener(({ notification }) =>
      onOpened(readNotification(notification)),
    ),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** The message by which the app was started, if one was. */
export async function getInitialMessage(): Promise<PushMessage | null> {
  const response = Notifications.getLastNotificationResponse();
  return response && readNotification(response.notification);
}

function readNotification({ request }: Notifications.Notification): PushMessage {
  const { title, body, data } = request.content;
  return {
    data: (data ?? {}) as Record<string, string>,
    notification: { title: title ?? undefined, body: body ?? undefined },
  };
}
