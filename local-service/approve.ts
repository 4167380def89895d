import { existsSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { FIELDS } from '../app-definition/data-ids';
import { DATA_FOLDER } from './data-folder';
import { Database } from './database';
import { changeRecord, findUser } from './records/records';

const {
  positionals: [email = ''],
  values: { data: folder = DATA_FOLDER },
} = parseArgs({ allowPositionals: true, options: { data: { type: 'string' } } });
// For a folder that is not there, the database would make one.
const db = existsSync(folder) ? new Database(folder) : undefined;
const user = db && findUser(db, 'email', email);
if (db && user) {
  changeRecord(db, user, { [FIELDS.users.approved]: true });
  console.log(`${email} is approved.`);
} else {
  console.error(`In "${folder}", nobody has signed up as "${email}".`);
  console.error('Usage: npm run approve -- <e-mail> [--data <folder>]');
  process.exitCode = 1;
}
db?.close();
