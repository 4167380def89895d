/*
 * Sends requests as different callers to one test service and compares the answers with what each
 * caller may do. The service and the records created at the top are shared by all tests, and
 * nothing is reset in between. Order therefore matters: rows of the first table approve, link and
 * delete, and later tests go on with the accounts as they were left.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { openTestService, TABLES_PATH } from '../test-service';

const { users, states, reviews, scheduledSpots } = FIELDS;
const { service, send, create, createUser } = await openTestService();

const admin = createUser('admin');
/**
 * This is the very number stored for `ann`. When `bob` sends it, the answer must be the same 403
 * as for a wrong guess, which holds because access is checked before any value is compared.
 */
const phone = { [users.contactPhoneNumber]: '316-555-0100' };
const ann = createUser('ann', { [users.consumer]: true, [users.approved]: true, ...phone });
/**
 * Has no approval at first; a row of the table below has the administrator grant it.
 */
const bob = createUser('bob', { [users.vendor]: true });
const kansas = create('states', { [states.name]: 'Kansas' });
/**
 * Two rows use this spot: one tries to link it to another user, and a later one deletes it, so
 * they cannot change places.
 */
const spotOfBob = create('scheduledSpots', { [scheduledSpots.user]: bob });
const reviewOfAnn = create('reviews', { [reviews.user]: ann, [reviews.vendor]: bob });

const [GUEST, USERS, SPOTS] = [0, TABLES.users, TABLES.scheduledSpots];
const followersOfBob = `${USERS}/${bob}/${users.followers}`;
/**
 * The body of a request that adds a link. The table id has to match the one the relation points
 * to, or the answer is 400 before any right is checked.
 */
const link = (id: number) => ({ tableId: USERS, id });

// Each row holds title, caller, method, path, body and expected status. An empty body is a touch:
// it is open to everybody signed in for user records, but not for reviews, hence 200 in one row
// and 403 in the other. The 400 comes from a field that is not many-to-many. The last row must be
// refused, as later tests still need `ann`.
test.each<[string, number, string, string, object | undefined, number]>([
  ['a guest reads', GUEST, 'GET', USERS, undefined, 200],
  ['a guest changes nothing', GUEST, 'PUT', `${USERS}/${ann}`, {}, 401],
  ['a guest creates no review', GUEST, 'POST', TABLES.reviews, { [reviews.vendor]: bob }, 401],
  ['users change themselves', ann, 'PUT', `${USERS}/${ann}`, { [users.city]: 'Derby' }, 200],
  ['users do not change others', ann, 'PUT', `${USERS}/${bob}`, { [users.city]: 'Derby' }, 403],
  [
    'users do not change the password of others',
    ann,
    'PUT',
    `${USERS}/${bob}`,
    { password: 'x' },
    403,
  ],
  ['users touch others', ann, 'PUT', `${USERS}/${bob}`, {}, 200],
  ['nobody learns whether a phone number is right', bob, 'PUT', `${USERS}/${ann}`, phone, 403],
  [
    'nobody learns whether an address is right',
    bob,
    'PUT',
    `${USERS}/${ann}?validateMode=true`,
    { [users.email]: 'admin@plates.example' },
    403,
  ],
  [
    'vendors do not approve themselves',
    bob,
    'PUT',
    `${USERS}/${bob}`,
    { [users.approved]: true },
    403,
  ],
  ['the administrator approves', admin, 'PUT', `${USERS}/${bob}`, { [users.approved]: true }, 200],
  ['users follow', ann, 'POST', followersOfBob, link(ann), 200],
  ['users make nobody else follow', ann, 'POST', followersOfBob, link(admin), 403],
  ['vendors take no followers', bob, 'POST', followersOfBob, link(admin), 403],
  [
    'vendors send followers away',
    bob,
    'DELETE',
    `${followersOfBob}/${USERS}/${ann}`,
    undefined,
    200,
  ],
  [
    'users write reviews',
    ann,
    'POST',
    TABLES.reviews,
    { [reviews.user]: ann, [reviews.vendor]: bob },
    200,
  ],
  ['users write none for others', ann, 'POST', TABLES.reviews, { [reviews.user]: bob }, 403],
  [
    'users keep what is theirs',
    bob,
    'PUT',
    `${TABLES.reviews}/${reviewOfAnn}`,
    { [reviews.rating]: 5 },
    403,
  ],
  ['users touch no reviews of others', bob, 'PUT', `${TABLES.reviews}/${reviewOfAnn}`, {}, 403],
  [
    'users give nothing away',
    ann,
    'PUT',
    `${TABLES.reviews}/${reviewOfAnn}`,
    { [reviews.user]: bob },
    403,
  ],
  [
    'relations change no owner',
    ann,
    'POST',
    `${USERS}/${ann}/${users.scheduledSpots}`,
    { tableId: TABLES.scheduledSpots, id: spotOfBob },
    400,
  ],
  [
    'vendors cancel their spots',
    bob,
    'DELETE',
    `${TABLES.scheduledSpots}/${spotOfBob}`,
    undefined,
    200,
  ],
  ['nobody writes states', admin, 'PUT', `${TABLES.states}/${kansas}`, { [states.name]: 'K' }, 403],
  ['nobody deletes others', admin, 'DELETE', `${USERS}/${ann}`, undefined, 403],
])('%s', async (_, caller, method, path, body, status) => {
  expect((await send(method, `${TABLES_PATH}/${path}`, body, caller)).status).toBe(status);
});

// Both sign-ups claim approval for themselves. It is kept for the customer, while `checkCreate`
// overwrites it with null for the vendor.
test.each([
  ['customers are approved at once', { [users.consumer]: true }, true],
  ['vendors wait for approval', { [users.vendor]: true }, null],
])('%s', async (name, role, approved) => {
  const email = `${name.replaceAll(' ', '.')}@plates.example`;
  const values = { email, password: 'secret', [users.approved]: true, ...role };
  const { body } = await send('POST', `${TABLES_PATH}/users`, values);
  expect(body[users.approved]).toBe(approved);
});

// `ann` was created with approval, so the null shows that the change of role took it away. She
// remains an unapproved vendor afterwards.
test('a customer who turns into a vendor waits for approval', async () => {
  const { body } = await send(
    'PUT',
    `${TABLES_PATH}/${USERS}/${ann}`,
    { [users.vendor]: true },
    ann,
  );
  expect(body[users.approved]).toBeNull();
});

test('without approval, a vendor stands on no list that customers read', async () => {
  const tonight = new Date(Date.now() + 60 * 60 * 1000).toISOString();
  const open = { [users.currentlyOpen]: true, [users.availableUntil]: tonight };
  const closed = { [users.currentlyOpen]: null, [users.availableUntil]: null };
  // Asks to be open from the start; the answer has to show both fields as null instead.
  const signUp = { email: 'truck@plates.example', password: 'x', [users.vendor]: true, ...open };
  const { body: truck } = await send('POST', `${TABLES_PATH}/users`, signUp);
  expect(truck).toMatchObject(closed);

  const change = (changes: object, caller = truck.id) =>
    send('PUT', `${TABLES_PATH}/${USERS}/${truck.id}`, changes, caller);
  const schedule = () =>
    send('POST', `${TABLES_PATH}/${SPOTS}`, { [scheduledSpots.user]: truck.id }, truck.id);
  // Created without the route's checks, which would refuse it at this point. `postpone` needs a
  // spot that exists, or it would get 404 instead of 403.
  const earlierSpot = create('scheduledSpots', { [scheduledSpots.user]: truck.id });
  const postpone = () =>
    send(
      'PUT',
      `${TABLES_PATH}/${SPOTS}/${earlierSpot}`,
      { [scheduledSpots.scheduledTimeUntil]: tonight },
      truck.id,
    );
  // The four requests run one after the other, and when they are allowed they really change the
  // account and add a spot.
  const statuses = async () => [
    (await change({ [users.availableUntil]: tonight })).status,
    (await change({ [users.currentlyOpen]: true })).status,
    (await schedule()).status,
    (await postpone()).status,
  ];
  expect(await statuses()).toEqual([403, 403, 403, 403]);
  // As a text, "+010000" sorts before "2025", so this far future would pass for the past and slip
  // by the check for opening. It is refused as a date already, hence 422 and not 403.
  const tenThousand = { [users.availableUntil]: '+010000-01-01T00:00:00Z' };
  expect((await change(tenThousand)).status).toBe(422);
  // Closing needs no approval: false is read as null, which equals the stored value and counts as
  // no change, and a past time opens nothing.
  const past = { [users.currentlyOpen]: false, [users.availableUntil]: '2024-05-01T15:07:00Z' };
  expect((await change({ ...past, [users.city]: 'Derby' })).status).toBe(200);

  await change({ [users.approved]: true }, admin);
  expect(await statuses()).toEqual([200, 200, 200, 200]);
  // Taking approval away also empties both fields. The next round depends on that: sending a value
  // equal to the stored one is no change and would be answered with 200.
  expect((await change({ [users.approved]: false }, admin)).body).toMatchObject(closed);
  expect(await statuses()).toEqual([403, 403, 403, 403]);

  // No way around it leads over an account that is no vendor's for a while.
  await change({ [users.vendor]: false });
  expect((await schedule()).status).toBe(403);
  // Goes through, because an account that is no vendor may set these fields. Turning back into a
  // vendor must then empty them again.
  await change(open);
  expect((await change({ [users.vendor]: true })).body).toMatchObject(closed);
});

// The cases are functions, so each request gets a token made at that moment. The forged one keeps
// the first two parts of a real token and replaces the third.
test.each([
  ['expired', () => service.tokens.create(bob, 1)],
  ['of a user who is gone', () => service.tokens.create(987654)],
  ['forged', () => `${service.tokens.create(bob).split('.').slice(0, 2).join('.')}.c2ln`],
  ['no token', () => 'x'],
])('a token that is %s reads like a guest and writes nothing', async (_, token) => {
  // The record is the token owner's own. There a session that has ended gets 401 even for reading,
  // so the 200 below shows that an expired token is not treated as such a session.
  const path = `${TABLES_PATH}/${USERS}/${bob}`;
  expect((await send('GET', path, undefined, token())).status).toBe(200);
  // An empty body would be allowed to anybody signed in, so the 401 can only mean that the token
  // signs nobody in.
  expect((await send('PUT', path, {}, token())).status).toBe(401);
});
