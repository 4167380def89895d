/*
 * Ties devices to users and passes messages from a signed-in user to the open windows of others. A
 * message needs two things to arrive: a row in the devices table, which leads from the user to the
 * device, and an open stream in `windows` under the same device id. Registering and opening are
 * separate requests, and a device with just one of the two receives nothing.
 */
import type { FastifyInstance } from 'fastify';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { signedIn, userOf } from '../accounts/caller';
import { tableOf } from '../records/model';
import { findRecord, findUser, recordId, relatedIds } from '../records/records';
import { objectOf, refuse } from '../requests';
import type { Service } from '../service';

const { users, reviews } = FIELDS;

/** In letters. Everybody whom a message reaches sees its texts above whatever they are doing. */
const LONGEST_TEXT = 1000;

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
    // A device has one user at a time: whoever signs in last takes it over, and an open stream
    // stays as it is.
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
    // `target` and `appId` come after the spread, so parameters of the same name cannot replace
    // them: params { target: "x" } with the target "screen" sends "screen".
    const message = {
      data: textsOf({ ...objectOf(params ?? {}), target, appId }),
      notification: textsOf({ title: titleText, body: bodyText }),
    };
    // Measured after the conversion to text, so an object sent as a title counts with the length
    // of its JSON.
    if (Object.values(message.notification).some((text) => text.length > LONGEST_TEXT)) {
      throw refuse(400, `Titles and bodies may have up to ${LONGEST_TEXT} letters.`);
    }
    // A single id is treated as a list of one.
    const wanted = (Array.isArray(audience) ? audience : [audience]).map(recordId);
    const reachable = new Set(sender.isAdministrator ? wanted : reachableFrom(sender.id));
    // Ids out of reach are dropped without an error. If 7 follows the sender and 9 has no tie to
    // them, [7, 9] becomes [7].
    const reached = wanted.filter((id) => reachable.has(id));
    // The ids travel as one JSON parameter, so the statement is the same for any number of them.
    // An empty list finds no device, and an id named twice still yields each device once.
    const devices = db.all<{ id: string }>(
      'SELECT device_id AS id FROM devices WHERE user_id IN (SELECT value FROM json_each(?))',
      JSON.stringify(reached),
    );
    // The filter does the sending as well: it keeps the devices that had a stream, and the answer
    // counts those.
    const shown = devices.filter(({ id }) => windows.send(id, 'message', message));
    return { devices: shown.length };
  });

  /** Users reach their followers, the administrator and the vendors they have reviewed. */
  function reachableFrom(userId: number) {
    const follow = (table: string, ids: number[], fieldId: string) =>
      relatedIds(db, tableOf(table), ids, fieldId);
    // Ids of reviews, not of users: the last step below follows them on to the reviewed accounts.
    const written = follow(TABLES.users, [userId], users.reviewsWritten);
    return [
      findUser(db, 'email', service.administratorEmail)?.id,
      ...follow(TABLES.users, [userId], users.followers),
      ...follow(TABLES.reviews, written, reviews.vendor).filter(isVendor),
    ];
  }

  /** Anybody can be named in a review. */
  const isVendor = (userId: number) =>
    findRecord(db, tableOf(TABLES.users), userId)?.values[users.vendor];
}

function deviceOf(deviceId: unknown): string {
  if (typeof deviceId !== 'string' || !deviceId) throw refuse(400, '"deviceId" is missing.');
  return deviceId;
}

/** Push messages carry texts only. */
function textsOf(values: Record<string, unknown>): Record<string, string> {
  const texts: Record<string, string> = {};
  for (const [key, value] of Object.entries(values)) {
    // An absent title stays absent instead of reading "null".
    if (value === null || value === undefined) continue;
    // 7 becomes "7" and { a: 1 } becomes '{"a":1}'.
    texts[key] = typeof value === 'object' ? JSON.stringify(value) : String(value);
  }
  return texts;
}
