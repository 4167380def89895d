import { expect, test } from 'vitest';
import { openTestService, SESSIONS_PATH, TABLES_PATH } from '../test-service';

const { service, send } = await openTestService();
const mails: string[] = [];
service.sendMail = ({ temporaryPassword }) => mails.push(temporaryPassword);

const email = 'sam@plates.example';
const { body: sam } = await send('POST', `${TABLES_PATH}/users`, { email, password: 'first' });
const signIn = (password: string, address = email) =>
  send('POST', SESSIONS_PATH, { password, email: address });

test('signing in takes the address in any case and tells nobody what was wrong', async () => {
  const { body } = await signIn('first', 'Sam@plates.example');
  const payload = JSON.parse(Buffer.from(body.token.split('.')[1], 'base64url').toString());
  expect(payload).toMatchObject({ userId: sam.id });
  expect(body.temporary).toBe(false);
  expect(await signIn('wrong')).toMatchObject({ status: 401, body: '' });
  expect(await signIn('first', 'nobody@plates.example')).toMatchObject({ status: 401, body: '' });
  const noTexts = { email: { a: 1 }, password: { a: 1 } };
  expect(await send('POST', SESSIONS_PATH, noTexts)).toMatchObject({ status: 401, body: '' });
});

test('a new password ends every session but the one that has set it', async () => {
  const { body: ann } = await send('POST', `${TABLES_PATH}/users`, {
    email: 'ann@plates.example',
    password: 'first',
  });
  const path = `${TABLES_PATH}/users/${ann.id}`;
  const open = async (password: string) =>
    (await signIn(password, 'ann@plates.example')).body.token as string;
  const statuses = async (token: string) => [
    (await send('GET', path, undefined, token)).status,
    (await send('GET', `${TABLES_PATH}/users/${sam.id}`, undefined, token)).status,
    (await send('PUT', path, {}, token)).status,
  ];
  const [phone, tablet] = [await open('first'), await open('first')];
  expect(await statuses(phone)).toEqual([200, 200, 200]);

  const renewal = { id: ann.id, password: 'second' };
  expect((await send('POST', `${SESSIONS_PATH}/reset_password`, renewal, phone)).status).toBe(200);
  expect(await statuses(phone)).toEqual([200, 200, 200]);
  expect(await statuses(tablet)).toEqual([401, 200, 401]);

  const laptop = await open('second');
  expect((await send('PUT', path, { password: 'third' }, laptop)).status).toBe(200);
  expect(await statuses(laptop)).toEqual([200, 200, 200]);
  expect(await statuses(phone)).toEqual([401, 200, 401]);
});

test('a temporary password works beside the old one until there is a new one', async () => {
  const forgot = (address: string) =>
    send('POST', `${SESSIONS_PATH}/forgot_password`, { email: address, appName: 'Roving Plates' });
  expect((await forgot('nobody@plates.example')).status).toBe(200);
  expect((await forgot(email)).status).toBe(200);
  expect(mails).toHaveLength(1);
  expect((await signIn(mails[0])).body.temporary).toBe(true);
  expect((await signIn('first')).body.temporary).toBe(false);

  const reset = (id: number | null, password: string) =>
    send('POST', `${SESSIONS_PATH}/reset_password`, { id, password }, sam.id);
  expect((await reset(null, 'second')).status).toBe(403);
  expect((await reset(sam.id, '')).status).toBe(422);
  expect((await reset(sam.id, 'second')).status).toBe(200);
  expect((await signIn(mails[0])).status).toBe(401);
  expect((await signIn('first')).status).toBe(401);
  expect((await signIn('second')).body.temporary).toBe(false);
});
