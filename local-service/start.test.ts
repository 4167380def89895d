import { mkdtempSync, readdirSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { TABLES } from '../app-definition/data-ids';
import { tableOf } from './records/model';
import { createRecord } from './records/records';
import { openService } from './server';
import { startService } from './start';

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
