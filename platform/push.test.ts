/*
 * Runs the phones' push module against a mocked expo-notifications. Both share one object: the
 * module leaves its listener there, which a test calls to let a message arrive, and a test puts
 * there the response that started the app.
 */
import type { Notification, NotificationResponse } from 'expo-notifications';
import { beforeEach, expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({
  last: null as NotificationResponse | null,
  arrive: (_: Notification) => {},
}));
vi.mock('expo-notifications', () => ({
  addNotificationReceivedListener: (listener: typeof phone.arrive) => {
    phone.arrive = listener;
    return { remove() {} };
  },
  addNotificationResponseReceivedListener: () => ({ remove() {} }),
  getLastNotificationResponse: () => phone.last,
  clearLastNotificationResponse: () => {
    phone.last = null;
  },
}));

/** The phones' own module: tests get those of the browser. */
const push = await vi.importActual<typeof import('./push')>('./push.ts');

const said = { title: 'Open now', body: null };
const sent = { target: 'profile', appId: 'app', vendor: '7' };
const notification = (content: object, trigger: object) =>
  ({ date: 0, request: { identifier: '1', content, trigger } }) as unknown as Notification;

/**
 * The trigger has no payload, so the content's data is read, less "from" and "google.message_id".
 */
const fromAndroid = notification(
  { ...said, data: { ...sent, from: '1234', 'google.message_id': '0:1' } },
  { type: 'push' },
);
/**
 * The data is null here: the trigger's payload is read, less "aps" and "gcm.message_id".
 */
const fromIOS = notification(
  { ...said, data: null },
  { type: 'push', payload: { ...sent, aps: { alert: said }, 'gcm.message_id': '1' } },
);

beforeEach(() => {
  phone.last = null;
});

it.each([
  ['Android', fromAndroid],
  ['iOS', fromIOS],
])('reads what was sent, and nothing of what carried it: %s', (_, arrived) => {
  const onMessage = vi.fn();
  push.listenForMessages({ onMessage, onOpened: () => {} });
  phone.arrive(arrived);
  // The null body becomes undefined, which this comparison treats like a missing one.
  expect(onMessage).toHaveBeenCalledWith({ data: sent, notification: { title: 'Open now' } });
});

it('is started by a message once', async () => {
  phone.last = { actionIdentifier: 'tap', notification: fromIOS };
  expect((await push.getInitialMessage())?.data).toEqual(sent);
  // The first call has cleared the response, so the second finds none.
  expect(await push.getInitialMessage()).toBeNull();
});
