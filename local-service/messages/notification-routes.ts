import type { FastifyInstance } from 'fastify';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { type Caller, signedIn, userOf } from '../accounts/caller';
import { tableOf } from '../records/model';
import { findUser, recordId, relatedIds } from '../records/records';
import { objectOf, refuse } from '../refusal';
import type { Service } from '../service';

const { users, reviews } = FIELDS;

export function addNotificationRoutes(app: FastifyInstance, service: Service) {
  const { db, windows } = service;

  app.get('/devices/:deviceId/messages', async ({ params }, reply) => {
    const { deviceId } = params as { deviceId: string };
    return reply
      .type('text/event-stream')
      .header('cache-control', 'no-store')
      .send(windows.open(deviceId));
  });

  app.post('/devices', async (request) => {
    const { token, deviceId } = objectOf(request.body);
    const user = signedIn(userOf(service, token));
    db.run('INSERT OR REPLACE INTO devices VALUES (?, ?)', deviceOf(deviceId), user.id);
    return {};
  });

  // Works with any token: a window whose sign-in has run out must not go on receiving.
  app.post('/devices/unregister', async (request) => {
    const { deviceId } = objectOf(request.body);
    db.run('DELETE FROM devices WHERE device_id = ?', deviceOf(deviceId));
    return {};
  });

  app.post('/notifications', async (request) => {
    const { token, appId, audience, titleText, bodyText, payload } = objectOf(request.body);
    const sender = signedIn(userOf(service, token));
    const { target, params } = objectOf(objectOf(payload).route);
    const message = {
      data: { ...textsOf(params), target: String(target), appId: String(appId) },
      notification: { title: titleText, body: bodyText },
    };
    const wanted = (Array.isArray(audience) ? audience : [audience]).map(recordId);
    const reached = wanted.filter((id) => id !== undefined && mayReach(sender, id));
    const devices = db.all<{ id: string }>(
      'SELECT device_id AS id FROM devices WHERE user_id IN (SELECT value FROM json_each(?))',
      JSON.stringify(reached),
    );
    const shown = devices.filter(({ id }) => windows.send(id, 'message', message));
    return { devices: shown.length };
  });

  /** Users reach their followers, the administrator and the vendors they have reviewed. */
  function mayReach(sender: Caller, id: number): boolean {
    const table = tableOf(TABLES.users);
    return (
      sender.isAdministrator ||
      relatedIds(db, table, sender.id, users.followers).includes(id) ||
      findUser(db, 'email', service.administratorEmail)?.id === id ||
      relatedIds(db, table, sender.id, users.reviewsWritten).some((review) =>
        relatedIds(db, tableOf(TABLES.reviews), review, reviews.vendor).includes(id),
      )
    );
  }
}

function deviceOf(deviceId: unknown): string {
  if (typeof deviceId !== 'string' || !deviceId) throw refuse(400, '"deviceId" is missing.');
  return deviceId;
}

/** Push messages carry texts only. */
function textsOf(params: unknown): Record<string, string> {
  const entries = Object.entries(params ?? {}).filter(([, value]) => value !== null);
  return Object.fromEntries(
    entries.map(([key, value]) => [
      key,
      typeof value === 'object' ? JSON.stringify(value) : String(value),
    ]),
  );
}
