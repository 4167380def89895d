/*
 * Checks what a `createKey` does when the same create arrives more than once, first for reviews
 * and then for sign-ups. Each test sends pairs at the same moment as well as one after the other,
 * and the tests share one service and its database.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { openTestService, TABLES_PATH } from '../test-service';

const { users, reviews } = FIELDS;
const { service, send, createUser } = await openTestService();

const signUp = (createKey: string, body: object, check = '') =>
  send('POST', `${TABLES_PATH}/users?createKey=${createKey}${check}`, body);

test('a create that is sent again leads to its record, with the values that came last', async () => {
  const [ann, bob] = [createUser('ann'), createUser('bob')];
  const review = (rating: number, user = ann) =>
    send(
      'POST',
      `${TABLES_PATH}/${TABLES.reviews}?createKey=first`,
      { [reviews.rating]: rating, [reviews.user]: user },
      user,
    );
  // Neither request waits for the other's answer, yet both must end at one record.
  const [{ body: created }, { body: atOnce }] = await Promise.all([review(2), review(2)]);
  const { body: repeated } = await review(5);
  expect(atOnce.id).toBe(created.id);
  expect(repeated).toMatchObject({ id: created.id, [reviews.rating]: 5 });
  // A key counts per user: Bob's "first" is not Ann's.
  expect((await review(5, bob)).body.id).not.toBe(created.id);

  await send('DELETE', `${TABLES_PATH}/${TABLES.reviews}/${created.id}`, undefined, ann);
  // The key of a deleted record leads nowhere, so a new one is created.
  expect((await review(5)).body.id).not.toBe(created.id);

  // Makes all keys old. Bob's then no longer finds his review and creates another: his two and
  // Ann's second make the 3 below.
  service.db.run(`UPDATE create_keys SET created_at = '2024-01-01T00:00:00.000Z'`);
  expect((await review(5, bob)).status).toBe(200);
  expect((await send('GET', `${TABLES_PATH}/${TABLES.reviews}`)).body).toHaveLength(3);
});

test('a sign-up that is sent again finds its own account, and nobody else does', async () => {
  const truck = { email: 'truck@plates.example', password: 'secret', [users.vendor]: true };
  const [{ body: created }, { body: atOnce }] = await Promise.all([
    signUp('truck', truck),
    signUp('truck', truck),
  ]);
  expect(atOnce.id).toBe(created.id);

  const isTaken = { status: 422, body: { email: expect.any(String) } };
  // The mere check and the real sign-up must agree: the right key with another password is
  // refused, and so is the right password with another key.
  for (const check of ['&validateMode=true', '']) {
    expect(await signUp('truck', { ...truck, password: 'guessed' }, check)).toMatchObject(isTaken);
    expect(await signUp('another', truck, check)).toMatchObject(isTaken);
    expect((await signUp('truck', truck, check)).status).toBe(200);
  }

  // Approves the account directly in the database, as a sign-up cannot.
  service.db.run(
    `UPDATE records SET fields = json_set(fields, '$.${users.approved}', json('true')) WHERE id = ?`,
    created.id,
  );
  // The repeated sign-up may correct the city, but its `false` must not undo the approval given in
  // between.
  const corrected = { ...truck, [users.approved]: false, [users.city]: 'Derby' };
  expect((await signUp('truck', corrected)).body).toMatchObject({
    id: created.id,
    [users.approved]: true,
    [users.city]: 'Derby',
  });
});
