import type { Database } from './database';
import { removeUnfinished } from './files/stored-files';
import { hideSampler } from './records/model';
import { refreshSampleTimes, writeChoices, writeSampleData } from './sample/sample-data';
import { createServer, openService } from './server';
import type { Service } from './service';
import { addTestHooks } from './test-hooks';

interface Options {
  folder: string;
  port: number;
  /** Beyond the loopback address there are no sample accounts. */
  host?: string;
  isTest?: boolean;
}

export async function startService({ folder, port, host = 'localhost', isTest = false }: Options) {
  const isPrivate = ['localhost', '127.0.0.1', '::1'].includes(host);
  if (isTest && !isPrivate) {
    throw new Error(
      'With --test, everybody who reaches the service can be anybody: leave out --host.',
    );
  }
  if (!isPrivate) hideSampler();
  const service = openService(folder);
  const app = createServer(service, !isPrivate);
  if (isTest) addTestHooks(app, service);
  // Where everybody may sign up, the first to take the administrator's address would be in charge.
  if (!isPrivate) service.administratorEmail = '';
  await removeUnfinished(service.uploadsFolder);
  await prepareDatabase(service, isPrivate);
  await app.listen({ port, host });
  const { port: actualPort } = app.server.address() as { port: number };
  return {
    address: `http://${host}:${actualPort}`,
    hasSamples: isPrivate,
    async close() {
      await app.close();
      service.db.close();
    },
  };
}

async function prepareDatabase({ db, uploadsFolder }: Service, isPrivate: boolean) {
  if (!isPrivate && hasSampleAccounts(db)) {
    throw new Error(
      'The database holds sample accounts, whose password everybody knows. ' +
        'Name another folder with --data to let others reach the service.',
    );
  }
  const isNew = !db.get('SELECT id FROM records LIMIT 1');
  if (!isPrivate) {
    if (isNew) writeChoices(db);
  } else if (isNew) {
    await writeSampleData(db, uploadsFolder);
  } else {
    refreshSampleTimes(db);
  }
}

/**
 * They share one stored password, salt and all, even when somebody has changed the rest of them. Their
 * addresses say nothing: anybody may sign up with one that looks like theirs.
 */
const hasSampleAccounts = (db: Database) =>
  db.get(
    `SELECT password FROM credentials JOIN records ON id = user_id
     GROUP BY password HAVING count(*) > 1 OR count(sample) > 0`,
  );
