import { mkdtempSync, readdirSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { tableOf } from './records/model';
import { changeRecord, createRecord, findRecords } from './records/records';
import { SAMPLE_PASSWORD } from './sample/accounts';
import { openService } from './server';
import { startService } from './start';
import { TABLES_PATH } from './test-service';

test('what makes anybody anybody else is not offered to other machines', async () => {
  const start = startService({ folder: 'never made', port: 0, host: '0.0.0.0', isTest: true });
  await expect(start).rejects.toThrow('--host');
});

test('a start removes what killed uploads have left, and no upload that may be under way', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
  const { db, uploadsFolder } = openService(folder);
  // A database that holds something gets no sample data, which take a while to draw.
  createRecord(db, tableOf(TABLES.states), {});
  db.close();
  const twoHoursAgo = Date.now() / 1000 - 2 * 60 * 60;
  for (const name of ['old.png', 'old.png.unfinished', 'young.png.unfinished']) {
    writeFileSync(join(uploadsFolder, name), '');
    if (name.startsWith('old')) utimesSync(join(uploadsFolder, name), twoHoursAgo, twoHoursAgo);
  }
  const service = await startService({ folder, port: 0 });
  await service.close();
  const left = readdirSync(uploadsFolder).filter((name) => /^(old|young)/.test(name));
  expect(left).toEqual(['old.png', 'young.png.unfinished']);
  rmSync(folder, { recursive: true });
});

const ORIGIN = 'http://192.168.1.7:8081';

test('others may come from any page, and sign up with an address like those of the samples', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
  const service = await startService({ folder, port: 0, host: '0.0.0.0' });
  const answer = await fetch(`${service.address}${TABLES_PATH}/users`, {
    method: 'POST',
    headers: { origin: ORIGIN, 'content-type': 'application/json' },
    body: JSON.stringify({ email: 'vendor@plates.example', password: SAMPLE_PASSWORD }),
  });
  expect(answer.status).toBe(200);
  expect(answer.headers.get('access-control-allow-origin')).toBe(ORIGIN);
  await service.close();
  // Taken for a sample account, it would keep the service from starting.
  const again = await startService({ folder, port: 0, host: '0.0.0.0' });
  await again.close();
  rmSync(folder, { recursive: true });
});

test('sample accounts are for pages of this machine, also when all of them were changed', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
  const service = await startService({ folder, port: 0 });
  const answer = await fetch(service.address, { headers: { origin: ORIGIN } });
  expect(answer.headers.get('access-control-allow-origin')).toBeNull();
  await service.close();

  const { db } = openService(folder);
  for (const user of findRecords(db, tableOf(TABLES.users))) {
    changeRecord(db, user, { [FIELDS.users.email]: `${user.id}@mail.test` });
  }
  db.close();
  const start = startService({ folder, port: 0, host: '0.0.0.0' });
  await expect(start).rejects.toThrow('sample accounts');
  rmSync(folder, { recursive: true });
});
