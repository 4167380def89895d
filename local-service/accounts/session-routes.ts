import { randomInt } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { FIELDS } from '../../app-definition/data-ids';
import { findUser, recordId } from '../records/records';
import { objectOf, Refusal, refuse } from '../requests';
import type { Service } from '../service';
import { callerOf, signedIn, tokenOf } from './caller';
import { hashPassword, matchPassword, setPassword, setTemporaryPassword } from './passwords';

const ONE_HOUR = 60 * 60 * 1000;

export function addSessionRoutes(app: FastifyInstance, service: Service) {
  const { db, tokens } = service;

  app.post('/', async (request) => {
    const { email, username, password, oauth } = objectOf(request.body);
    if (oauth) throw refuse(404, 'There is no sign-in through other services here.');
    const user = email ? findUser(db, 'email', email) : findUser(db, 'username', username);
    // Made before the password is compared: if it is replaced meanwhile, so is the token.
    const token = user && tokens.create(user.id);
    const match = user && (await matchPassword(db, user.id, password));
    // Without a body: the app shows its own text, and nobody learns which of the two was wrong.
    if (!match) throw new Refusal(401);
    return { token, temporary: match === 'temporary' };
  });

  app.post('/forgot_password', async (request) => {
    const { email } = objectOf(request.body);
    if (typeof email !== 'string' || !email) throw refuse(400, '"email" is missing.');
    const user = findUser(db, 'email', email);
    if (user) {
      const temporaryPassword = readablePassword();
      const until = new Date(Date.now() + ONE_HOUR).toISOString();
      setTemporaryPassword(db, user.id, await hashPassword(temporaryPassword), until);
      service.sendMail({ to: String(user.values[FIELDS.users.email]), temporaryPassword });
    }
    return {};
  });

  app.post('/reset_password', async (request) => {
    const { id, password } = objectOf(request.body);
    const hash = typeof password === 'string' && password && (await hashPassword(password));
    // From here on nothing waits: the session may have ended while the password was hashed.
    const caller = signedIn(callerOf(service, request));
    if (recordId(id) !== caller.id) throw refuse(403, 'This is the password of another account.');
    if (!hash) throw new Refusal(422, { [FIELDS.users.password]: 'Please enter a password.' });
    db.transaction(() => {
      setPassword(db, caller.id, hash);
      tokens.endOthers(caller.id, tokenOf(request));
    });
    return {};
  });
}

/** Ten characters that nobody mistakes for one another. */
const readablePassword = () =>
  Array.from({ length: 10 }, () => 'abcdefghjkmnpqrstuvwxyz23456789'[randomInt(31)]).join('');
