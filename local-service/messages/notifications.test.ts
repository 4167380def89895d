/*
 * Sends messages through a running test service and reads them from real event streams. The
 * accounts and the one follower link are made once for all tests, and windows stay open and
 * registered from one test to the next. Each test therefore opens windows under new device ids,
 * and the expected counts depend on who owns the earlier ones.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { addLink } from '../records/records';
import { openTestService } from '../test-service';

const { service, address, send, create, createUser } = await openTestService();
const vendor = createUser('vendor');
const follower = createUser('follower');
const stranger = createUser('stranger');
// This link alone puts the follower within the vendor's reach; the stranger has none.
addLink(service.db, vendor, FIELDS.users.followers, follower);

/** The events that a window receives, one at a time. */
async function openWindow(deviceId: string, userId: number) {
  const token = service.tokens.create(userId);
  await send('POST', '/notifications/devices', { token, deviceId });
  const response = await fetch(`${address}/notifications/devices/${deviceId}/messages`);
  const reader = (response.body as ReadableStream<Uint8Array>).getReader();
  // Takes one chunk of the stream for one event, and waits until there is one.
  const next = async () => new TextDecoder().decode((await reader.read()).value);
  // Reading the greeting proves that the stream is in place, and leaves the next read to begin
  // with a message.
  expect(await next()).toBe(': open\n\n');
  return next;
}

/**
 * The parameters cover each conversion: a `target` that must lose to the route's own, a number, an
 * object and a null.
 */
const notify = (audience: unknown, from = vendor, titleText: unknown = 'Taco Royale') =>
  send('POST', '/notifications/notifications', {
    appId: 'app',
    token: service.tokens.create(from),
    audience,
    titleText,
    bodyText: 'is open now!',
    payload: {
      route: {
        target: 'screen',
        params: { target: 'x', [TABLES.users]: 7, place: { a: 1 }, no: null },
      },
    },
  });

test('a message reaches the open windows of followers and nobody else', async () => {
  const nextOfFollower = await openWindow('window-1', follower);
  const nextOfStranger = await openWindow('window-2', stranger);
  // Ids may come as text or as numbers. The stranger is left out, hence one device.
  expect((await notify([String(follower), stranger])).body).toEqual({ devices: 1 });
  const [event, data] = (await nextOfFollower()).trim().split('\n');
  expect(event).toBe('event: message');
  // "x" has given way to "screen", 7 and the object have become texts, and `no` is gone.
  expect(JSON.parse(data.replace('data: ', ''))).toEqual({
    data: { target: 'screen', appId: 'app', [TABLES.users]: '7', place: '{"a":1}' },
    notification: { title: 'Taco Royale', body: 'is open now!' },
  });

  // A window that another user signs in to belongs to that user from then on.
  await send('POST', '/notifications/devices', {
    token: service.tokens.create(follower),
    deviceId: 'window-2',
  });
  // The follower now owns both windows. The second one receives through the stream it opened as
  // the stranger's, without connecting again.
  expect((await notify(follower)).body).toEqual({ devices: 2 });
  expect(await nextOfStranger()).toContain('is open now!');

  // The token belongs to nobody, and the device is removed all the same; just window-2 remains.
  await send('POST', '/notifications/devices/unregister', {
    token: 'expired',
    deviceId: 'window-1',
  });
  expect((await notify(follower)).body).toEqual({ devices: 1 });
});

test('the texts of a message are texts, whatever the sender makes of them', async () => {
  const next = await openWindow('window-3', follower);
  await notify(follower, vendor, { a: 1 });
  expect(await next()).toContain(JSON.stringify({ title: '{"a":1}', body: 'is open now!' }));
});

test('a review opens the way to vendors only', async () => {
  const truck = createUser('truck', { [FIELDS.users.vendor]: true });
  // The follower reviews both accounts, but only the truck is marked as a vendor, so one of the
  // two devices below is reached.
  for (const reviewed of [truck, stranger]) {
    create('reviews', { [FIELDS.reviews.user]: follower, [FIELDS.reviews.vendor]: reviewed });
  }
  await openWindow('window-4', truck);
  await openWindow('window-5', stranger);
  expect((await notify([truck, stranger], follower)).body).toEqual({ devices: 1 });
});

test('a message needs a sender', async () => {
  // No account has this id, so a token made for it signs nobody in.
  expect((await notify([follower], 987654)).status).toBe(401);
});
