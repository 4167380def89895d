import type { FastifyInstance } from 'fastify';
import type { Database } from '../database';
import { objectOf, refuse } from '../requests';
import type { Service } from '../service';
import { callerOf, signedIn } from './caller';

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
    db.run(
      'INSERT OR REPLACE INTO user_values VALUES (?, ?, ?, ?)',
      id,
      library,
      key,
      JSON.stringify(value),
    );
    return valuesOf(db, id);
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
