import type { PushListeners, PushMessage } from './push';
import { randomId } from './random-id';

export type { PushListeners, PushMessage } from './push';

const DEVICE_KEY = 'PUSH_DEVICE';

let streamsURL = '';

/** Where this platform's messages come from: the notifications service holds a stream per device. */
export function setMessageStreams(notificationsURL: string): void {
  streamsURL = `${notificationsURL}/devices`;
}

/** Each window is a device of its own, and stays the same one when it is reloaded. */
export async function getPushToken(): Promise<string> {
  const known = sessionStorage.getItem(DEVICE_KEY);
  if (known) return known;
  const device = randomId();
  sessionStorage.setItem(DEVICE_KEY, device);
  return device;
}

export function listenForMessages({ onMessage, onOpened }: PushListeners): () => void {
  if (!streamsURL) return () => {};
  let stream: EventSource | undefined;
  let isStopped = false;
  getPushToken().then((device) => {
    if (isStopped) return;
    stream = new EventSource(`${streamsURL}/${device}/messages`);
    stream.addEventListener('message', ({ data }) => onMessage(JSON.parse(data)));
    stream.addEventListener('opened', ({ data }) => onOpened(JSON.parse(data)));
  });
  return () => {
    isStopped = true;
    stream?.close();
  };
}

/** A page is started by its address, never by a message. */
export const getInitialMessage = async (): Promise<PushMessage | null> => null;
