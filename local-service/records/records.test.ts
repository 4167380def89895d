/*
 * Checks how single records are read, changed, validated and deleted through the service. The
 * tests share one database and run in order: later ones count on the vendor and the customer still
 * being there and on no other user being left behind. Several send a request twice or only for
 * validation, to show that a repeat does no harm and that a check leaves no trace. Times are
 * compared as texts, which works because they are all written in the same ISO form.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { openTestService, TABLES_PATH } from '../test-service';
import { addLink } from './records';

const { users, states, reviews, scheduledSpots, vendorPosts } = FIELDS;
const { service, send, create, createUser } = await openTestService();

const kansas = create('states', { [states.name]: 'Kansas' });
const texas = create('states', { [states.name]: 'Texas' });
const vendor = createUser('vendor', { [users.state]: kansas });
const customer = createUser('customer');
const review = create('reviews', { [reviews.user]: customer, [reviews.vendor]: vendor });
// The link is made from the vendor's side; reading followers of the vendor must give the customer.
addLink(service.db, vendor, users.followers, customer);

const USERS = `${TABLES_PATH}/${TABLES.users}`;

test('a record holds every field but its secrets, and what is included with it', async () => {
  const include = [
    `belongsTo~${users.state}`,
    `hasMany~${users.reviewsReceived}.belongsTo~${reviews.user}`,
    `manyToMany~${users.followers}`,
  ];
  // The last two are no lists: one is a relation to a single record, the other is a table and not
  // a field. They must be passed over without an error.
  const counts = `${users.reviewsReceived},${users.followers},${users.state},${TABLES.reviews}`;
  const { body } = await send('GET', `${USERS}?include=${include}&counts=${counts}`);
  // The vendor was created before the customer, so it has the lower id and comes first.
  const [record] = body;
  expect(record).toMatchObject({
    id: vendor,
    [users.city]: null,
    [users.state]: kansas,
    [`${users.state}_value`]: { id: kansas, _type: TABLES.states, [states.name]: 'Kansas' },
    [`${users.reviewsReceived}_value`]: [
      { id: review, _type: TABLES.reviews, [`${reviews.user}_value`]: { id: customer } },
    ],
    [`${users.followers}_value`]: [{ id: customer, _type: TABLES.users }],
    [`${users.reviewsReceived}_count`]: 1,
    [`${users.followers}_count`]: 1,
  });
  // toMatchObject ignores additional properties, so what must be absent needs checks of its own.
  expect(record).not.toHaveProperty(`${users.state}_count`);
  expect(record).not.toHaveProperty(`${users.following}_value`);
  // Searching the whole text covers the embedded users as well as the listed ones.
  expect(JSON.stringify(body)).not.toContain('password');
});

test('a change is answered with the whole record, later than before, and the new relation', async () => {
  // Forms send values in various shapes: an id and a number as text, and a time with an offset,
  // where 15:07:09-04:00 becomes 19:07:09 UTC. A field that the table does not know is dropped,
  // not refused.
  const changes = {
    [users.state]: String(texas),
    [users.availableUntil]: '2024-05-01T15:07:09-04:00',
    [users.rating]: '15',
    [users.bs]: false,
    c_a31dxd3udptf6oumfvjn9wcan: 'a field that the table has lost',
  };
  const before = await send('GET', `${USERS}/${vendor}`);
  const changed = await send('PUT', `${USERS}/${vendor}`, changes, vendor);
  // The address was not part of the change and must still be there, since a change replaces only
  // the fields that it names.
  expect(changed.body).toMatchObject({
    [users.email]: 'vendor@plates.example',
    [users.state]: texas,
    [`${users.state}_value`]: { [states.name]: 'Texas' },
    [users.availableUntil]: '2024-05-01T19:07:09.000Z',
    [users.rating]: 15,
    [users.bs]: null,
  });
  expect(changed.body).not.toHaveProperty('c_a31dxd3udptf6oumfvjn9wcan');
  // An empty change by somebody else writes no field but still moves the time of the last change
  // forward.
  const touched = await send('PUT', `${USERS}/${vendor}`, {}, customer);
  // The comparison is strict, so two writes within the same millisecond must still get different
  // times.
  expect(touched.body.updated_at > changed.body.updated_at).toBe(true);
  expect(changed.body.updated_at > before.body.updated_at).toBe(true);
});

test('a clock that was set back makes no change look old', async () => {
  const ahead = '2999-01-01T00:00:00.000Z';
  // Puts the stored time far ahead of the clock. The next change has to be later than the stored
  // time, so the current time alone would not do.
  service.db.run('UPDATE records SET updated_at = ? WHERE id = ?', ahead, customer);
  const { body } = await send('PUT', `${USERS}/${customer}`, {}, customer);
  expect(body.updated_at > ahead).toBe(true);
});

// Each row names the fields that must be reported, all of them at once and not just the first.
// Addresses are compared without regard to case or invisible characters such as the zero-width
// space. The half million dots must be refused quickly, or the test runs out of time. The id
// 987654 belongs to no record, and 1e300 is a finite number but no longitude. The lengths 101,
// 1001 and 301 are too long for a name, a description and an address.
test.each<[string, string, object, string[]]>([
  ['a taken address', 'users', { email: 'Vendor@plates.example', password: 'x' }, ['email']],
  [
    'an address that looks like a taken one',
    'users',
    { email: 'vendor\u200b@plates.example', password: 'x' },
    ['email'],
  ],
  ['no address and no password', 'users', { email: 'nobody' }, ['email', 'password']],
  [
    'an address that nobody could read to its end',
    'users',
    { email: `x@${'.'.repeat(500_000)}@`, password: 'x' },
    ['email'],
  ],
  [
    'values of the wrong kind',
    TABLES.scheduledSpots,
    {
      [scheduledSpots.scheduledTimeFrom]: 'soon',
      [scheduledSpots.scheduledTimeUntil]: { a: 1 },
      [scheduledSpots.scheduledLocation]: 'here',
      [scheduledSpots.user]: 987654,
    },
    [
      scheduledSpots.scheduledTimeFrom,
      scheduledSpots.scheduledTimeUntil,
      scheduledSpots.scheduledLocation,
      scheduledSpots.user,
    ],
  ],
  [
    'a place that is not on this earth',
    TABLES.scheduledSpots,
    {
      [scheduledSpots.scheduledLocation]: {
        fullAddress: '1 Main St',
        coordinates: { latitude: 37, longitude: 1e300 },
      },
    },
    [scheduledSpots.scheduledLocation],
  ],
  [
    'what is no text where people read, and no picture where they look',
    TABLES.vendorPosts,
    {
      [vendorPosts.caption]: { a: 1 },
      [vendorPosts.image]: { url: 'a.png', width: -5, height: 10 },
    },
    [vendorPosts.caption, vendorPosts.image],
  ],
  [
    'a rating that outweighs all others',
    TABLES.reviews,
    { [reviews.rating]: -1e9, [reviews.user]: 987654 },
    [reviews.rating, reviews.user],
  ],
  [
    'names and descriptions that leave no room for others',
    TABLES.scheduledSpots,
    {
      [scheduledSpots.spotName]: 'x'.repeat(101),
      [scheduledSpots.description]: 'x'.repeat(1001),
      [scheduledSpots.scheduledLocation]: {
        fullAddress: 'x'.repeat(301),
        coordinates: { latitude: 37, longitude: -97 },
      },
    },
    [scheduledSpots.spotName, scheduledSpots.description, scheduledSpots.scheduledLocation],
  ],
])('a form learns which fields are wrong: %s', async (_, table, body, fieldIds) => {
  // Saving and mere validation must give the same verdict. As a refused save stores nothing, the
  // second round meets the same data as the first.
  for (const query of ['', '?validateMode=true']) {
    const answer = await send('POST', `${TABLES_PATH}/${table}${query}`, body, customer);
    expect(answer.status).toBe(422);
    expect(Object.keys(answer.body).sort()).toEqual(fieldIds.sort());
  }
});

// A form sends the whole record back, so an old name of 200 letters must not block a change of the
// city. Only a name that differs from the stored one is measured: with one letter more it is
// refused.
test('a name that was stored before it was too long stays as it is', async () => {
  const name = 'x'.repeat(200);
  const user = createUser('long', { [users.companyName]: name });
  const change = (companyName: string) =>
    send(
      'PUT',
      `${USERS}/${user}`,
      { [users.companyName]: companyName, [users.city]: 'Derby' },
      user,
    );
  expect((await change(name)).body[users.city]).toBe('Derby');
  expect((await change(`${name}x`)).body).toEqual({
    [users.companyName]: 'Please enter at most 100 letters.',
  });
  // Later tests expect to find just the vendor and the customer in the table.
  await send('DELETE', `${USERS}/${user}`, undefined, user);
});

test('validation writes nothing', async () => {
  const newUser = { email: 'new@plates.example', password: 'secret' };
  // An empty object means that no field is wrong; the user is still not created.
  expect((await send('POST', `${USERS}?validateMode=true`, newUser)).body).toEqual({});
  const change = { [users.city]: 'Derby' };
  expect((await send('PUT', `${USERS}/${vendor}?validateMode=true`, change, vendor)).body).toEqual(
    {},
  );
  const { body } = await send('GET', USERS);
  // The vendor and the customer: the validated sign-up has added nobody.
  expect(body).toHaveLength(2);
  expect(body[0][users.city]).toBeNull();
});

test('with a user goes what the user wrote and received, and every link', async () => {
  const leaver = createUser('leaver');
  const spot = create('scheduledSpots', { [scheduledSpots.user]: leaver });
  // The customer wrote this review, but it is about the leaver, so it has to go as well.
  const received = create('reviews', { [reviews.user]: customer, [reviews.vendor]: leaver });
  addLink(service.db, customer, users.following, leaver);
  expect((await send('DELETE', `${USERS}/${leaver}`, undefined, leaver)).status).toBe(200);
  expect((await send('GET', `${TABLES_PATH}/${TABLES.scheduledSpots}/${spot}`)).status).toBe(404);
  expect((await send('GET', `${TABLES_PATH}/${TABLES.reviews}/${received}`)).status).toBe(404);
  // The link is read from the side of the customer, who stays. An id left behind there would point
  // to a user who no longer exists.
  const { body } = await send('GET', `${USERS}/${customer}?include=manyToMany~${users.following}`);
  expect(body[`${users.following}_value`]).toEqual([]);
});

test('writes that are sent again after a lost answer succeed again', async () => {
  const leaver = createUser('left');
  const followers = `${USERS}/${vendor}/${users.followers}`;
  const spot = create('scheduledSpots', { [scheduledSpots.user]: vendor });
  // The order matters: the follower is added before being removed. The customer follows the vendor
  // from the start, so even the first of these requests repeats something that is already so. In
  // the last row the sender has deleted the own account, and the repeat comes from a user who is
  // gone.
  const writes: [sender: number, method: string, path: string, body?: object][] = [
    [customer, 'POST', followers, { tableId: TABLES.users, id: customer }],
    [vendor, 'DELETE', `${followers}/${TABLES.users}/${customer}`],
    [vendor, 'DELETE', `${TABLES_PATH}/${TABLES.scheduledSpots}/${spot}`],
    [leaver, 'DELETE', `${USERS}/${leaver}`],
  ];
  for (const [sender, method, path, body] of writes) {
    expect(await send(method, path, body, sender)).toMatchObject({ status: 200, body: {} });
    // The second try finds its work already done and must report success, or a sender who missed
    // the first answer would take it for a failure.
    expect(await send(method, path, body, sender)).toMatchObject({ status: 200, body: {} });
  }
});
