/*
 * Checks that contact data reach only those who may have them, whichever way a request tries to
 * learn them. One set of users is read through the eyes of a guest, another customer, a vendor,
 * the customer concerned and the administrator. The same rule has to hold for plain fields,
 * conditions, related records, sort order and the answer to a write. A last test bounds how much
 * one answer may embed.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { openTestService, TABLES_PATH } from '../test-service';

const { users, reviews, vendorPosts } = FIELDS;
const { send, create, createUser } = await openTestService();

/**
 * All four users share one number, so a difference in what is seen or how it is sorted comes from
 * the reader's rights, not from the data.
 */
const phone = { [users.contactPhoneNumber]: '316-555-0100' };
const admin = createUser('admin', phone);
const ann = createUser('ann', phone);
const bob = createUser('bob', phone);
const truck = createUser('truck', { [users.vendor]: true, ...phone });
const review = create('reviews', { [reviews.user]: ann, [reviews.vendor]: truck });

const encode = (value: unknown) =>
  encodeURIComponent(Buffer.from(JSON.stringify(value)).toString('base64'));

const GUEST = 0;
const read = async (path: string, reader: number) =>
  (await send('GET', `${TABLES_PATH}/${path}`, undefined, reader)).body;

test.each([
  ['guests', GUEST, [truck]],
  ['other customers', bob, [bob, truck]],
  ['vendors', truck, [truck]],
  ['the customer', ann, [ann, truck]],
  ['the administrator', admin, [admin, ann, bob, truck]],
])('%s see and find only the contact data that are their business', async (_, reader, phones) => {
  const everybody = await read(TABLES.users, reader);
  const having = (fieldId: string) =>
    everybody.flatMap((user: Record<string, unknown>) => (user[fieldId] ? user.id : []));
  expect(having(users.contactPhoneNumber)).toEqual(phones);
  // The administrator's address is open to everybody, unlike the phone number. The set keeps it
  // from being expected twice when the reader is the administrator.
  expect(having(users.email)).toEqual([...new Set([admin, ...phones])]);

  const isAnns = { type: '==', value: 'ann@plates.example' };
  const seesAnn = phones.includes(ann);
  const found = await read(
    `${TABLES.users}?column_filter=${encode([[{ ...isAnns, field: users.email }]])}`,
    reader,
  );
  // A match on a hidden address would confirm it, so the condition must find nothing, just as if
  // the field were empty.
  expect(found).toHaveLength(seesAnn ? 1 : 0);

  // The same question asked by way of a review, whose writer's address must be hidden too.
  const field = { targetTable: TABLES.users, mainFieldId: reviews.user, id: users.email };
  const written = await read(
    `${TABLES.reviews}?column_filter=${encode([[{ ...isAnns, field }]])}`,
    reader,
  );
  expect(written).toHaveLength(seesAnn ? 1 : 0);

  const { [`${reviews.user}_value`]: writer } = await read(
    `${TABLES.reviews}/${review}?include=belongsTo~${reviews.user}`,
    reader,
  );
  expect(writer).toMatchObject({ id: ann, email: seesAnn ? 'ann@plates.example' : null });
});

test('a list tells no hidden address by its order, nor the answer to a touch', async () => {
  const sorted = await read(`${TABLES.users}?sort=-${users.contactPhoneNumber}`, GUEST);
  // Only the vendor's number is visible, so it comes first and the hidden ones tie as empty, by
  // id. Sorted by the stored numbers, all four would tie and the administrator would lead.
  expect(sorted.map(({ id }: { id: number }) => id)).toEqual([truck, admin, ann, bob]);
  const touched = await send('PUT', `${TABLES_PATH}/${TABLES.users}/${ann}`, {}, bob);
  expect(touched.body.email).toBeNull();
  // The null in bob's answer is only how he sees the record; the stored address must survive his
  // touch.
  expect((await read(`${TABLES.users}/${ann}`, ann)).email).toBe('ann@plates.example');
});

test('an answer embeds no more than a service can hold', async () => {
  const wordy = createUser('wordy', { [users.companyName]: 'x'.repeat(200_000) });
  // For the truck, posts with their user make 101 posts and 101 copies. One more level adds 101 ×
  // 101 = 10,201 posts. The wordy user stays at two levels, but 101 copies of 200,000 letters make
  // over 20 million.
  for (let count = 0; count < 101; count += 1) {
    for (const user of [truck, wordy]) create('vendorPosts', { [vendorPosts.user]: user });
  }
  const posts = `hasMany~${users.vendorPosts}`;
  const around = `${posts}.belongsTo~${vendorPosts.user}`;
  const embed = (user: number, include: string) =>
    send('GET', `${TABLES_PATH}/users/${user}?include=${include}`);
  expect((await embed(truck, around)).status).toBe(200);
  const tooMuch = { status: 400, body: { message: expect.any(String) } };
  expect(await embed(truck, `${around}.${posts}`)).toMatchObject(tooMuch);
  expect(await embed(wordy, around)).toMatchObject(tooMuch);
});
