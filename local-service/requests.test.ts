/*
 * Sends faulty and ordinary requests to a running test service and checks what comes back over
 * HTTP. A table of refusals runs through one shared check of status, message, CORS header and
 * unchanged user; two more tests follow uploads to their download and compare compressed with
 * plain lists. The tests share one service, so records that one test creates are still there for
 * the next.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { openTestService, SESSIONS_PATH, TABLES_PATH } from './test-service';

/**
 * One user serves every row of the refusals below, so a changed `full_name` that slips through in
 * one row also fails the rows after it.
 */
const { address, send, createUser } = await openTestService();
const user = createUser('user');

const USERS = `${TABLES_PATH}/${TABLES.users}`;
/** "{"x":{"x":...": as many levels as are asked for. */
const nested = (levels: number) => `${'{"x":'.repeat(levels)}1${'}'.repeat(levels)}`;
/**
 * From a state to its users and back to their state. Given twice, the path takes four steps, and
 * each return to a state can bring in all its users again.
 */
const aroundAgain = `hasMany~${FIELDS.states.users}.belongsTo~${FIELDS.users.state}`;
/**
 * As an own property that is no function, it hides the inherited `toString`, so turning the object
 * into a text throws a TypeError.
 */
const unreadable = { toString: 1 };
const PLACE = { fullAddress: '1 Main St', coordinates: { latitude: 37, longitude: -97 } };
const filter = JSON.stringify([[{ field: 'email', type: 'contains', value: unreadable }]]);
/**
 * The upload test counts on these exact bytes: it expects a size of 70 and a picture of 1 by 1.
 */
const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

// Each row holds the test's name, the method, the path, the body and the expected status.
test.each<[string, string, string, unknown, number]>([
  ['malformed JSON', 'PUT', `${USERS}/${user}`, '{"email":', 400],
  ['a body that is no object', 'PUT', `${USERS}/${user}`, [], 400],
  ['a body over the limit', 'PUT', `${USERS}/${user}`, { full_name: 'x'.repeat(2e6) }, 413],
  [
    'a place that no text can be compared with',
    'PUT',
    `${USERS}/${user}`,
    { [FIELDS.users.currentLocation]: { ...PLACE, ...unreadable } },
    400,
  ],
  ['a body with too many levels', 'PUT', `${USERS}/${user}`, nested(1100), 400],
  [
    'an answer that grows without end',
    'GET',
    `${TABLES_PATH}/${TABLES.states}?include=${aroundAgain}.${aroundAgain}`,
    undefined,
    400,
  ],
  ['an unknown table', 'GET', `${TABLES_PATH}/constructor`, undefined, 404],
  ['an unknown record', 'GET', `${USERS}/1%20OR%201=1`, undefined, 404],
  ['an address that cannot be read', 'GET', `${USERS}/%`, undefined, 400],
  ['a filter that is no Base64', 'GET', `${USERS}?filter=%25%25`, undefined, 400],
  ['a filter of another form', 'GET', `${USERS}?column_filter=W1tudWxsXV0=`, undefined, 400],
  [
    'a filter with what is no text',
    'GET',
    `${USERS}?column_filter=${Buffer.from(filter).toString('base64url')}`,
    undefined,
    400,
  ],
  [
    'a link to no table',
    'POST',
    `${USERS}/${user}/${FIELDS.users.following}`,
    { tableId: { a: 1 } },
    404,
  ],
  [
    'a token that is no text',
    'POST',
    '/notifications/devices',
    { token: { a: 1 }, deviceId: 'window' },
    401,
  ],
  ['a page that is no number', 'GET', `${USERS}?limit=-1`, undefined, 400],
  [
    'an upload that is no Base64',
    'POST',
    '/db/uploads',
    { filename: 'a.png', data: 'data:,x' },
    400,
  ],
  [
    'a picture whose header never ends',
    'POST',
    '/db/uploads',
    { filename: 'a.png', data: Buffer.from('icns\x7f\0\0\0ICON\0\0\0\0').toString('base64') },
    400,
  ],
  [
    'an upload with more values than anybody can read',
    'POST',
    '/db/uploads',
    { filename: 'a.txt', data: 'YQ==', more: Array(1000).fill(1) },
    400,
  ],
  ['a path in place of a file', 'GET', '/pictures/..%2Fservice.db', undefined, 404],
  ['a sign-in without a body', 'POST', SESSIONS_PATH, undefined, 400],
  [
    'an address that is no text',
    'POST',
    `${SESSIONS_PATH}/forgot_password`,
    { email: { a: 1 } },
    400,
  ],
])('%s gets a clear answer that the app may read', async (_, method, path, body, status) => {
  const answer = await send(method, path, body, user);
  expect(answer.status).toBe(status);
  expect(answer.body.message).toEqual(expect.any(String));
  expect(answer.headers.get('access-control-allow-origin')).toBe('http://localhost:8081');
  // Only the row over the limit sends a `full_name`; null here shows that its two million
  // characters were not stored.
  const { body: unchanged } = await send('GET', `${USERS}/${user}`);
  expect(unchanged.full_name).toBeNull();
});

test('an upload gets a name of its own and comes back as what it is', async () => {
  const upload = (filename: string, data: string) =>
    send('POST', '/db/uploads', { filename, data });
  const { body: picture } = await upload('../../lunch.PNG', PIXEL);
  expect(picture).toMatchObject({ filename: '../../lunch.PNG', size: 70, width: 1, height: 1 });
  // The given name comes back untouched, but the stored one has no slash and no dot except before
  // the extension, which is in lower case: `PNG` becomes `png`.
  expect(picture.url).toMatch(/^[\w-]+\.png$/);
  expect(picture.metadata).toEqual({ width: 1, height: 1, blurHash: expect.any(String) });
  const shown = await fetch(`${address}/pictures/${picture.url}`);
  expect(shown.headers.get('content-type')).toBe('image/png');
  expect(Buffer.from(await shown.arrayBuffer()).toString('base64')).toBe(PIXEL);

  const { body: page } = await upload('menu.html', Buffer.from('<script>').toString('base64'));
  const downloaded = await fetch(`${address}/files/${page.url}`);
  // This header makes a browser save the page instead of running its script.
  expect(downloaded.headers.get('content-disposition')).toBe('attachment');
});

test('long answers travel compressed to whoever can read them', async () => {
  for (let count = 0; count < 20; count += 1) createUser(`user-${count}`);
  const list = (encoding: string) =>
    fetch(address + USERS, { headers: { 'accept-encoding': encoding } });
  const [compressed, plain] = [await list('gzip, br'), await list('identity')];
  expect(compressed.headers.get('content-encoding')).toBe('gzip');
  expect(plain.headers.get('content-encoding')).toBeNull();
  // `fetch` unpacks gzip by itself, so both answers can be compared as JSON, while the header
  // still tells how they travelled.
  expect(await compressed.json()).toEqual(await plain.json());
});
