import { createHash, createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { Database } from '../database';
import { recordId } from '../records/records';

const THIRTY_DAYS = 30 * 24 * 60 * 60;

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

const digestOf = (token: string) => createHash('sha256').update(token).digest('base64');

/** What a valid token says. */
interface Session {
  userId: number;
  /** Somebody has set a new password in another session. */
  hasEnded: boolean;
}

/** Session tokens are JSON Web Tokens, because the app reads the user's id and the expiry from them. */
export class Tokens {
  readonly #db: Database;
  readonly #key: string;

  constructor(db: Database) {
    this.#db = db;
    db.run(
      "INSERT OR IGNORE INTO settings VALUES ('signing key', ?)",
      randomBytes(32).toString('base64'),
    );
    const [{ value }] = db.all<{ value: string }>(
      "SELECT value FROM settings WHERE name = 'signing key'",
    );
    this.#key = value;
  }

  create(userId: number, expiry?: number): string {
    const now = Math.floor(Date.now() / 1000);
    const payload = {
      userId,
      iat: now,
      exp: expiry ?? now + THIRTY_DAYS,
      // Two sessions that begin within one second are still two.
      jti: randomUUID(),
      password: this.#latestPassword(userId)?.name,
    };
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
    return `${content}.${this.#sign(content)}`;
  }

  read(token: unknown): Session | undefined {
    if (typeof token !== 'string') return undefined;
    const [, content, signature] = /^([\w-]+\.[\w-]+)\.([\w-]+)$/.exec(token) ?? [];
    if (!content) return undefined;
    const expected = Buffer.from(this.#sign(content));
    const given = Buffer.from(signature);
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
    const payload = JSON.parse(Buffer.from(content.split('.')[1], 'base64url').toString());
    const userId = recordId(payload.userId);
    if (userId === undefined || payload.exp * 1000 <= Date.now()) return undefined;
    const latest = this.#latestPassword(userId);
    const isCurrent =
      !latest || latest.name === payload.password || latest.set_with === digestOf(token);
    return { userId, hasEnded: !isCurrent };
  }

  /** To be called with each new password: whoever knew the old one is out, but for the sender. */
  endOthers(userId: number, token: string) {
    this.#db.run(
      'INSERT OR REPLACE INTO latest_passwords VALUES (?, ?, ?)',
      userId,
      randomUUID(),
      digestOf(token),
    );
  }

  #latestPassword(userId: number) {
    return this.#db.get<{ name: string; set_with: string }>(
      'SELECT name, set_with FROM latest_passwords WHERE user_id = ?',
      userId,
    );
  }

  #sign(content: string) {
    return createHmac('sha256', this.#key).update(content).digest('base64url');
  }
}
