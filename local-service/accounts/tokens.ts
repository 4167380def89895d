import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Database } from '../database';
import { recordId } from '../records/records';

const THIRTY_DAYS = 30 * 24 * 60 * 60;

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

/** Session tokens are JSON Web Tokens, because the app reads the user's id and the expiry from them. */
export class Tokens {
  readonly #key: string;

  constructor(db: Database) {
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
    const payload = { userId, iat: now, exp: expiry ?? now + THIRTY_DAYS };
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
    return `${content}.${this.#sign(content)}`;
  }

  /** The id of the user whom a valid token names. */
  read(token: unknown): number | undefined {
    if (typeof token !== 'string') return undefined;
    const [, content, signature] = /^([\w-]+\.[\w-]+)\.([\w-]+)$/.exec(token) ?? [];
    if (!content) return undefined;
    const expected = Buffer.from(this.#sign(content));
    const given = Buffer.from(signature);
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
    const payload = JSON.parse(Buffer.from(content.split('.')[1], 'base64url').toString());
    return payload.exp * 1000 > Date.now() ? recordId(payload.userId) : undefined;
  }

  #sign(content: string) {
    return createHmac('sha256', this.#key).update(content).digest('base64url');
  }
}
