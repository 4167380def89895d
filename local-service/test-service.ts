/*
 * Starts the real service on a temporary folder and gives tests two ways in: HTTP requests through
 * `send`, and records written straight into its database through `create` and `createUser`. Both
 * share one `service`, so what was created directly is there for the next request. Call it where
 * vitest accepts hooks, as it registers its own cleanup.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';
import { DATASOURCE, FIELDS, TABLES } from '../app-definition/data-ids';
import { tableOf } from './records/model';
import { createRecord, type Values } from './records/records';
import { createServer, openService } from './server';

export const TABLES_PATH = `/db/databases/${DATASOURCE}/tables`;
export const SESSIONS_PATH = `/db/databases/${DATASOURCE}/sessions`;

/** A service with an empty database of its own, for the tests of one file. */
export async function openTestService() {
  const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
  const service = openService(folder);
  const server = createServer(service);
  // Port 0 has the system pick a free port, so test files running side by side do not collide.
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  // The order matters: the server stops before its database closes, and the folder goes last.
  afterAll(async () => {
    await server.close();
    service.db.close();
    rmSync(folder, { recursive: true });
  });

  /** Sends a real request, as the user with the given id or with the given token. */
  async function send(method: string, path: string, body?: unknown, caller?: number | string) {
    const headers: Record<string, string> = { origin: 'http://localhost:8081' };
    if (body !== undefined) headers['content-type'] = 'application/json';
    // A number gets a new token at each call; a string goes out unchanged, even a wrong one.
    const token = typeof caller === 'number' ? service.tokens.create(caller) : caller;
    if (caller) headers.authorization = `Bearer ${token}`;
    // A string is sent as it is, so a test can send broken JSON.
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    const response = await fetch(address + path, { method, headers, body: text });
    const answer = await response.text();
    return {
      status: response.status,
      headers: response.headers,
      body: answer && JSON.parse(answer),
    };
  }

  const create = (table: keyof typeof TABLES, values: Values): number =>
    createRecord(service.db, tableOf(TABLES[table]), values).id;

  // The given values come last and can replace the email.
  const createUser = (name: string, values: Values = {}): number =>
    create('users', { [FIELDS.users.email]: `${name}@plates.example`, ...values });

  return { service, address, send, create, createUser };
}
