/** A request that is answered with an error. Whatever it had changed is undone. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body?: Record<string, unknown>,
  ) {
    super(`Refused with ${status}`);
  }
}

export const refuse = (status: number, message: string) => new Refusal(status, { message });

/** Far more than the app needs, and far less than the database can search. */
const MOST_LEVELS = 20;

/** The body of a request, which must be a JSON object. */
export function objectOf(body: unknown): Record<string, unknown> {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) {
    throw refuse(400, 'The body must be a JSON object.');
  }
  if (!isReadable(body))
    throw refuse(400, 'The body has too many levels, or a key that no value may have.');
  return body as Record<string, unknown>;
}

/** With a `toString` of its own, a value fails wherever it is compared with a text or shown as one. */
const isReadable = (value: unknown, levels = MOST_LEVELS): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 &&
    !Object.hasOwn(value, 'toString') &&
    !Object.hasOwn(value, 'valueOf') &&
    Object.values(value).every((child) => isReadable(child, levels - 1)));

/** What stands behind the "?" of an address. A key that is given twice holds a list. */
export type Query = Record<string, unknown>;

/** The text under a key; "" when it is missing. */
export function textOf(query: Query, key: string): string {
  const value = query[key] ?? '';
  if (typeof value !== 'string') throw refuse(400, `"${key}" must be given once.`);
  return value;
}

/** What a key holds as the Base64 form of a JSON text; undefined when it is missing. */
export function decodedOf(query: Query, key: string): unknown {
  const text = textOf(query, key);
  if (!text) return undefined;
  try {
    const value = JSON.parse(Buffer.from(text, 'base64').toString());
    if (isReadable(value)) return value;
  } catch {}
  throw refuse(400, `"${key}" must be the Base64 form of a JSON text.`);
}
