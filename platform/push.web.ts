import type { PushListeners, PushMessage } from './push';
import { randomId } from './random-id';

export type { PushListeners, PushMessage } from './push';

const DEVICE_KEY = 'PUSH_DEVICE';

/** In milliseconds. */
const RETRY_TIME = 10_000;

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
  let timer: ReturnType<typeof setTimeout>;
  let isStopped = false;
  const listen = async () => {
    const device = await getPushToken();
    if (isStopped) return;
    stream = new EventSource(`${streamsURL}/${device}/messages`);
    stream.addEventListener('message', ({ data }) => onMessage(JSON.parse(data)));
    stream.addEventListener('opened', ({ data }) => onOpened(JSON.parse(data)));
    // A browser opens a broken stream again by itself, but never one that was refused.
    stream.addEventListener('error', () => {
      if (stream?.readyState === EventSource.CLOSED) timer = setTimeout(listen, RETRY_TIME);
    });
  };
  listen();
  return () => {
    isStopped = true;
    clearTimeout(timer);
    stream?.close();
  };
}

/** A page is started by its address, never by a message. */
export const getInitialMessage = async (): Promise<PushMessage | null> => null;
