import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { fileURLToPath } from 'node:url';
import { afterAll, expect, test } from 'vitest';
import { SESSIONS_PATH, TABLES_PATH } from './test-service';

const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Runs the service as people do, in a process of its own. */
async function start() {
  const main = fileURLToPath(new URL('./main.ts', import.meta.url));
  const child = spawn(process.execPath, ['--import', 'tsx', main, '--port', '0', '--data', folder]);
  for await (const line of createInterface(child.stdout)) {
    const address = /http:\S+/.exec(line)?.[0];
    if (address) return { child, address };
  }
  throw new Error('The service did not start.');
}

async function post(address: string, body: object) {
  const headers = { 'content-type': 'application/json' };
  const response = await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) });
  expect(response.status).toBe(200);
  return response.json();
}

test('what was answered is there after the process was killed', async () => {
  const account = { email: 'new@plates.example', password: 'secret' };
  const first = await start();
  const user = await post(`${first.address}${TABLES_PATH}/users`, account);
  const data = Buffer.from('menu').toString('base64');
  const upload = await post(`${first.address}/db/uploads`, { filename: 'menu.txt', data });
  first.child.kill('SIGKILL');
  await once(first.child, 'exit');

  const second = await start();
  const { token } = await post(`${second.address}${SESSIONS_PATH}`, account);
  const headers = { authorization: `Bearer ${token}` };
  const found = await fetch(`${second.address}${TABLES_PATH}/users/${user.id}`, { headers });
  expect(await found.json()).toEqual(user);
  const file = await fetch(`${second.address}/files/${upload.url}`);
  expect(await file.text()).toBe('menu');
  second.child.kill();
  await once(second.child, 'exit');
});
