import { readdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { TABLES } from '../../app-definition/data-ids';
import { hashPassword, setPassword, setTemporaryPassword } from '../accounts/passwords';
import type { Database } from '../database';
import { fieldOf, tableOf } from '../records/model';
import type { Values } from '../records/records';
import { SAMPLE_PASSWORD, SAMPLE_TEMPORARY_PASSWORD } from './accounts';
import { customerReviews, posts, spots, templates } from './activity';
import { choices } from './choices';
import { menusWithDishes } from './dishes';
import { customers, vendors } from './people';
import { drawSamplePictures, type Pictures } from './pictures';
import { storeRecipe } from './recipe';
import { Clock, type SampleRecord } from './sample-record';

const sampleRecords = (clock: Clock, pictures: Pictures): SampleRecord[] => [
  ...choices(clock),
  ...customers(clock, pictures),
  ...vendors(clock, pictures),
  ...posts(clock, pictures),
  ...spots(clock),
  ...templates(clock),
  ...customerReviews(clock),
  ...menusWithDishes(clock, pictures),
];

/** Replaces everything in the database. */
export async function writeSampleData(db: Database, uploadsFolder: string) {
  const records = sampleRecords(new Clock(), await drawSamplePictures(uploadsFolder));
  await storeRecipe(uploadsFolder);
  const password = await hashPassword(SAMPLE_PASSWORD);
  const temporaryPassword = await hashPassword(SAMPLE_TEMPORARY_PASSWORD);
  db.transaction(() => {
    const ids = writeRecords(db, records);
    for (const { name, tableId } of records) {
      if (tableId === TABLES.users) setPassword(db, idOf(ids, name), password);
    }
    setTemporaryPassword(db, idOf(ids, 'forgot@plates.example'), temporaryPassword, null);
  });
}

/** Replaces the uploaded files as well. Their names are random, and those of the samples begin alike. */
export async function resetFolder(db: Database, uploadsFolder: string) {
  // First, since records that could not be replaced still need their files.
  await writeSampleData(db, uploadsFolder);
  const uploads = (await readdir(uploadsFolder)).filter((name) => !name.startsWith('sample-'));
  for (const name of uploads) {
    await rm(join(uploadsFolder, name), { recursive: true, force: true });
  }
}

/** Without accounts, whose password everybody knows: for a service that others can reach. */
export function writeChoices(db: Database) {
  db.transaction(() => writeRecords(db, choices(new Clock())));
}

/** Sample records keep their ids when they are written anew, so an open window stays signed in. */
function writeRecords(db: Database, records: SampleRecord[]): Map<string, number> {
  const ids = new Map(records.map(({ name }, index) => [name, index + 1]));
  db.run('DELETE FROM records');
  for (const { name, tableId, createdAt, values } of records) {
    db.run(
      `INSERT INTO records (id, table_id, created_at, updated_at, fields, sample)
       VALUES (?, ?, ?, ?, ?, ?)`,
      idOf(ids, name),
      tableId,
      createdAt,
      new Date().toISOString(),
      JSON.stringify(values),
      name,
    );
  }
  for (const { name, links } of records) {
    for (const [fieldId, targets] of Object.entries(links)) {
      for (const target of targets) {
        db.run('INSERT INTO links VALUES (?, ?, ?)', idOf(ids, name), fieldId, idOf(ids, target));
      }
    }
  }
  return ids;
}

function idOf(ids: Map<string, number>, name: string): number {
  const id = ids.get(name);
  if (!id) throw new Error(`There is no sample record "${name}".`);
  return id;
}

/** Moves the times of sample records that nobody has changed to today. */
export function refreshSampleTimes(db: Database, clock = new Clock()) {
  db.transaction(() => {
    for (const { name, tableId, createdAt, values } of sampleRecords(clock, {})) {
      db.run(
        `UPDATE records SET created_at = ?, updated_at = ?, fields = json_patch(fields, ?)
         WHERE sample = ?`,
        createdAt,
        new Date().toISOString(),
        JSON.stringify(datesOf(tableId, values)),
        name,
      );
    }
  });
}

const datesOf = (tableId: string, values: Values): Values =>
  Object.fromEntries(
    Object.entries(values).filter(([id]) => fieldOf(tableOf(tableId), id)?.type === 'date'),
  );
