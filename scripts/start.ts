// Starts the local service with its sample data, and the app in the browser. Edits show at once.
import { type ChildProcess, spawn } from 'node:child_process';
import { createServer } from 'node:net';

const FIRST_PORT = 8081;

const port = await firstFreePort(FIRST_PORT);
const app = `http://localhost:${port}`;

const programs = [
  run('tsx', ['local-service/main.ts']),
  run('expo', ['start', '--web', '--port', String(port)]),
];

await buildOnce();
console.log(`\nRoving Plates is open at ${app}\n`);

function run(program: string, args: string[]): ChildProcess {
  // Nothing here needs the internet, and Expo waits for it otherwise.
  const env = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...process.env };
  const child = spawn(program, args, { env, stdio: 'inherit' });
  // One is of no use without the other.
  child.on('exit', (code) => {
    for (const other of programs) other.kill();
    process.exit(code ?? 0);
  });
  return child;
}

/** Asks for the page and its script, so that the address is printed when it answers at once. */
async function buildOnce() {
  const page = await answer(app);
  const script = page.match(/<script src="([^"]+)"/)?.[1];
  if (script) await answer(new URL(script.replaceAll('&amp;', '&'), app).href);
}

async function answer(address: string): Promise<string> {
  for (;;) {
    try {
      return await (await fetch(address)).text();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }
}

function firstFreePort(candidate: number): Promise<number> {
  return new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(firstFreePort(candidate + 1)))
      .listen(candidate, () => probe.close(() => resolve(candidate)));
  });
}
