import { FIELDS } from '../app-definition/data-ids';
import { DATA_FOLDER } from './data-folder';
import { Database } from './database';
import { changeRecord, findUser } from './records/records';

const [email = ''] = process.argv.slice(2);
const db = new Database(DATA_FOLDER);
const user = findUser(db, 'email', email);
if (user) {
  changeRecord(db, user, { [FIELDS.users.approved]: true });
  console.log(`${email} is approved.`);
} else {
  console.error(`Nobody has signed up as "${email}". Usage: npm run approve -- <e-mail>`);
  process.exitCode = 1;
}
db.close();
