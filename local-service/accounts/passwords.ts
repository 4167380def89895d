import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Database } from '../database';

const derive = promisify<string, string, number, Buffer>(scrypt);

/** A slow hash with a salt of its own, so that a stolen database gives no passwords away. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16).toString('base64');
  return `${salt}:${(await derive(password, salt, 32)).toString('base64')}`;
}

async function isPassword(password: string, hash: string): Promise<boolean> {
  const [salt, key] = hash.split(':');
  return timingSafeEqual(await derive(password, salt, 32), Buffer.from(key, 'base64'));
}

/** Ends the life of a temporary password as well. */
export function setPassword(db: Database, userId: number, hash: string) {
  db.run('INSERT OR REPLACE INTO credentials (user_id, password) VALUES (?, ?)', userId, hash);
}

/** Stands beside the password until the given time, or for ever. */
export function setTemporaryPassword(
  db: Database,
  userId: number,
  hash: string,
  until: string | null,
) {
  db.run(
    'UPDATE credentials SET temporary_password = ?, temporary_until = ? WHERE user_id = ?',
    hash,
    until,
    userId,
  );
}

interface Credentials {
  password: string;
  temporary_password: string | null;
  temporary_until: string | null;
}

/** Which of the user's passwords this is, if any. */
export async function matchPassword(
  db: Database,
  userId: number,
  password: unknown,
): Promise<'permanent' | 'temporary' | undefined> {
  if (typeof password !== 'string') return undefined;
  const stored = db.get<Credentials>('SELECT * FROM credentials WHERE user_id = ?', userId);
  if (!stored) return undefined;
  if (await isPassword(password, stored.password)) return 'permanent';
  const { temporary_password: temporary, temporary_until: until } = stored;
  const isCurrent = !until || until > new Date().toISOString();
  if (temporary && isCurrent && (await isPassword(password, temporary))) return 'temporary';
  return undefined;
}
