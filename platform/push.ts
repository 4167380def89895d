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
    Notifications.addNotificationResponseReceivedListener((response) =>
      onOpened(takeResponse(response)),
    ),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/** The message by which the app was started, if one was. */
export async function getInitialMessage(): Promise<PushMessage | null> {
  const response = Notifications.getLastNotificationResponse();
  return response && takeResponse(response);
}

/** The system keeps the last one: it must not lead to its screen again when the app is drawn anew. */
function takeResponse({ notification }: Notifications.NotificationResponse): PushMessage {
  Notifications.clearLastNotificationResponse();
  return readNotification(notification);
}

/** What the services on the way add to a message for themselves. */
const DELIVERY_KEY = /^(aps|from|collapse_key|message_type|(google|gcm|fcm)[._].*)$/;

function readNotification({ request }: Notifications.Notification): PushMessage {
  const { content, trigger } = request;
  // iOS hands over what stands beside the texts with the trigger, Android with the content.
  const sent = (trigger && 'payload' in trigger && trigger.payload) || content.data || {};
  const data = Object.entries(sent).filter(([key]) => !DELIVERY_KEY.test(key));
  return {
    data: Object.fromEntries(data) as Record<string, string>,
    notification: { title: content.title ?? undefined, body: content.body ?? undefined },
  };
}
