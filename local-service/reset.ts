/*
 * Run as a script, resets the local data to the samples and closes the database.
 */
import { DATA_FOLDER } from './data-folder';
import { resetFolder } from './sample/sample-data';
import { openService } from './server';

const { db, uploadsFolder } = openService(DATA_FOLDER);
await resetFolder(db, uploadsFolder);
db.close();
console.log('The local services hold nothing but fresh sample data.');
