import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { openTestService, SESSIONS_PATH, TABLES_PATH } from '../test-service';
import { refreshSampleTimes, resetFolder, writeSampleData } from './sample-data';
import { Clock } from './sample-record';

const { users } = FIELDS;
const { service, send } = await openTestService();
await writeSampleData(service.db, service.uploadsFolder);

async function userOf(email: string, password = 'roving-local') {
  const { body } = await send('POST', SESSIONS_PATH, { email, password });
  const { userId } = JSON.parse(Buffer.from(body.token.split('.')[1], 'base64url').toString());
  return (await send('GET', `${TABLES_PATH}/users/${userId}`)).body;
}

test('a later start moves the times of sample records that nobody has changed', async () => {
  const open = await userOf('vendor@plates.example');
  const edited = await userOf('taco-tornado@plates.example');
  await send('PUT', `${TABLES_PATH}/users/${edited.id}`, { [users.city]: 'Derby' }, edited.id);
  await send('PUT', `${TABLES_PATH}/users/${open.id}`, {}, edited.id);

  const inThreeDays = new Clock(new Date(Date.now() + 3 * 24 * 60 * 60 * 1000));
  refreshSampleTimes(service.db, inThreeDays);
  const { body: openLater } = await send('GET', `${TABLES_PATH}/users/${open.id}`);
  const { body: editedLater } = await send('GET', `${TABLES_PATH}/users/${edited.id}`);
  expect(openLater[users.availableUntil] > inThreeDays.at(0)).toBe(true);
  expect(openLater[users.companyName]).toBe(open[users.companyName]);
  expect(editedLater[users.availableUntil]).toBe(edited[users.availableUntil]);
});

test('a reset leaves the pictures of the sample records, and no uploaded file', async () => {
  const statusOf = async (path: string) => (await send('HEAD', path)).status;
  const data = Buffer.from('menu').toString('base64');
  const { body: upload } = await send('POST', '/db/uploads', { filename: 'menu.txt', data });
  expect(await statusOf(`/files/${upload.url}`)).toBe(200);

  await resetFolder(service.db, service.uploadsFolder);
  expect(await statusOf(`/files/${upload.url}`)).toBe(404);
  const { body } = await send('GET', `${TABLES_PATH}/${TABLES.vendorPosts}`);
  const urls = new Set<string>(
    body.map((post: Record<string, { url: string }>) => post[FIELDS.vendorPosts.image].url),
  );
  expect(urls.size).toBeGreaterThan(10);
  for (const url of urls) expect(await statusOf(`/pictures/${url}`)).toBe(200);
});
