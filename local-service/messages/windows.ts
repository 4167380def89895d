import { PassThrough } from 'node:stream';

/** What the app finds in a push message. */
export interface Message {
  data: Record<string, string>;
  notification: { title?: string; body?: string };
}

/** In the foreground the app shows a banner; "opened" is a message that opened the app. */
export type MessageEvent = 'message' | 'opened';

/** In bytes. The messages for a window that reads none of them would fill the memory. */
const MOST_WAITING = 1_000_000;

/** Stands in for the push service of the phones: each open window holds an event stream. */
export class Windows {
  readonly #streams = new Map<string, Set<PassThrough>>();

  open(deviceId: string): PassThrough {
    const stream = new PassThrough();
    const streams = this.#streams.get(deviceId) ?? new Set();
    this.#streams.set(deviceId, streams.add(stream));
    stream.on('close', () => {
      streams.delete(stream);
      if (!streams.size) this.#streams.delete(deviceId);
    });
    stream.write(': open\n\n');
    return stream;
  }

  /** Tells whether the device had a window to show the message. */
  send(deviceId: string, event: MessageEvent, message: Message): boolean {
    const streams = this.#streams.get(deviceId);
    for (const stream of streams ?? []) {
      // A browser that is still there connects again.
      if (stream.writableLength > MOST_WAITING) stream.destroy();
      else stream.write(`event: ${event}\ndata: ${JSON.stringify(message)}\n\n`);
    }
    return streams !== undefined;
  }
}
