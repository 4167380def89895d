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
  const unreadable = { email: { toString: 1 }, password: { toString: 1 } };
  expect(await send('POST', SESSIONS_PATH, unreadable)).toMatchObject({ status: 401, body: '' });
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
