import { DATA_FOLDER } from './data-folder';
import { writeSampleData } from './sample/sample-data';
import { openService } from './server';

const { db, uploadsFolder } = openService(DATA_FOLDER);
await writeSampleData(db, uploadsFolder);
db.close();
console.log('The local services hold nothing but fresh sample data.');
