import { DATASOURCE, FIELDS, TABLES } from '../app-definition/data-ids';

/** What the app has asked of the local service, and how journeys prepare its answers. */

let service = '';

/** Several journeys run at once, each in a process of its own with a service of its own. */
export function talkTo(address: string) {
  service = address;
}

interface SentRequest {
  method: string;
  path: string;
  query: string;
  /** The id of the signed-in user who sent it. */
  bearer: number | 'invalid' | null;
  // biome-ignore lint/suspicious/noExplicitAny: every request has a body of its own.
  body?: any;
  status: number | null;
}

const ask = async (method: string, path: string, body?: unknown, token?: string) => {
  const response = await fetch(`${service}${path}`, {
    method,
    headers: {
      ...(body !== undefined && { 'Content-Type': 'application/json' }),
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: JSON.stringify(body),
  });
  if (!response.ok) throw new Error(`${method} ${path}: ${response.status}`);
  return response.json();
};

/** The sample data anew, and an empty log. */
export const resetService = () => ask('POST', '/_test/reset', {});

/** Every request, in the order in which they arrived. */
export const requests = (): Promise<SentRequest[]> => ask('GET', '/_test/log');

/** The requests that change something, or tell somebody. */
export async function writes(): Promise<SentRequest[]> {
  return (await requests()).filter(
    ({ method, path, query }) =>
      method !== 'GET' &&
      !query.includes('validateMode') &&
      /\/(tables|sessions|notifications)(\/|$)/.test(path) &&
      !/\/devices/.test(path),
  );
}

/** The temporary passwords that were sent. */
export const mails = (): Promise<{ to: string; temporaryPassword: string }[]> =>
  ask('GET', '/_test/mail');

interface NextAnswer {
  method?: string;
  path: string;
  skip?: number;
  times?: number;
  answer?: { status: number; body?: unknown };
  delay?: number;
  drop?: 'before' | 'after';
}

/** Decides how the next matching request is answered. */
export const answerNext = (rule: NextAnswer) => ask('POST', '/_test/next', rule);

// biome-ignore lint/suspicious/noExplicitAny: field values have the types that the data model names.
type StoredRecord = Record<string, any>;

/** As the administrator sees them: customers' addresses are hidden from everybody else. */
export async function listRecords(tableId: string): Promise<StoredRecord[]> {
  const { token } = await ask('POST', '/_test/token', { email: 'admin@plates.example' });
  return ask('GET', `/db/databases/${DATASOURCE}/tables/${tableId}`, undefined, token);
}

export async function userWith(email: string): Promise<StoredRecord> {
  const users = await listRecords(TABLES.users);
  const user = users.find((record) => record[FIELDS.users.email] === email);
  if (!user) throw new Error(`Nobody has the address ${email}`);
  return user;
}

/** The ids of the users whom a relation field of a user holds. */
export async function linkedUsers(id: number, fieldId: string): Promise<number[]> {
  const path = `/db/databases/${DATASOURCE}/tables/${TABLES.users}/${id}`;
  const user = await ask('GET', `${path}?include=manyToMany~${fieldId}`);
  return user[`${fieldId}_value`].map((linked: StoredRecord) => linked.id);
}

/** Changes a record behind the app's back. */
export const setFields = (tableId: string, id: number, fields: StoredRecord) =>
  ask('PUT', `/_test/records/${tableId}/${id}`, fields);

/** The parameters of a link to any screen: it takes of the vendor, the spots, the post and the review what it needs. */
export async function namedRecords(): Promise<string> {
  const { scheduledSpots, savedSpots, vendorPosts, reviews } = FIELDS;
  const { id: vendor } = await userWith('vendor@plates.example');
  const { id: customer } = await userWith('customer@plates.example');
  const idOf = async (tableId: string, fieldId: string, value: unknown) => {
    const records = await listRecords(tableId);
    return records.find((record) => record[fieldId] === value)?.id;
  };
  return JSON.stringify({
    [`${DATASOURCE}.${TABLES.users}`]: vendor,
    [`${DATASOURCE}.${TABLES.scheduledSpots}`]: await idOf(
      TABLES.scheduledSpots,
      scheduledSpots.spotName,
      'Brewery Yard',
    ),
    [`${DATASOURCE}.${TABLES.savedSpots}`]: await idOf(TABLES.savedSpots, savedSpots.user, vendor),
    [`${DATASOURCE}.${TABLES.vendorPosts}`]: await idOf(
      TABLES.vendorPosts,
      vendorPosts.user,
      vendor,
    ),
    [`${DATASOURCE}.${TABLES.reviews}`]: await idOf(TABLES.reviews, reviews.user, customer),
  });
}
