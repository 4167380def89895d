import type { FastifyInstance } from 'fastify';
import type { Database } from '../database';
import { objectOf, refuse } from '../requests';
import type { Service } from '../service';
import { callerOf, signedIn } from './caller';

/** In letters, as JSON. */
const LONGEST_VALUE = 5000;
const MOST_VALUES = 100;

/** What components of the app's libraries keep for a user. */
export function addUserValueRoutes(app: FastifyInstance, service: Service) {
  const { db } = service;

  app.get('/', async (request) => valuesOf(db, signedIn(callerOf(service, request)).id));

  app.put('/*', async (request) => {
    const { id } = signedIn(callerOf(service, request));
    const { value = null } = objectOf(request.body);
    // A library's name holds slashes itself, so the last one ends it.
    const path = (request.params as { '*': string })['*'];
    const [, library, key] = /^(.+)\/([^/]+)$/.exec(path) ?? [];
    if (!key) throw refuse(404, 'The address must name a library and a key.');
    const text = JSON.stringify(value);
    if (text.length > LONGEST_VALUE) {
      throw refuse(400, `A value may take up to ${LONGEST_VALUE} letters.`);
    }
    return db.transaction(() => {
      db.run('INSERT OR REPLACE INTO user_values VALUES (?, ?, ?, ?)', id, library, key, text);
      const stored = db.all('SELECT key FROM user_values WHERE user_id = ?', id);
      if (stored.length > MOST_VALUES) {
        throw refuse(400, `A user may keep up to ${MOST_VALUES} values.`);
      }
      return valuesOf(db, id);
    });
  });
}

function valuesOf(db: Database, userId: number) {
  const values: Record<string, Record<string, unknown>> = {};
  const rows = db.all<{ library: string; key: string; value: string }>(
    'SELECT library, key, value FROM user_values WHERE user_id = ?',
    userId,
  );
  for (const { library, key, value } of rows) {
    values[library] = { ...values[library], [key]: JSON.parse(value) };
  }
  return values;
}
