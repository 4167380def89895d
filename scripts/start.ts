// Starts the local service with its sample data, and the app in the browser. Edits show at once.
import { type ChildProcess, spawn } from 'node:child_process';
import { createServer } from 'node:net';

const servicePort = await firstFreePort(4100);
const appPort = await firstFreePort(8081);
const app = `http://localhost:${appPort}`;

const env = {
  ...process.env,
  EXPO_PUBLIC_SERVICES_URL: `http://localhost:${servicePort}`,
  // Nothing here needs the internet, and Expo waits for it otherwise.
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // Expo would open the page before it is built, and stop where no browser can be opened.
  BROWSER: 'none',
};

const programs = [
  run('tsx', ['local-service/main.ts', '--port', String(servicePort)]),
  run('expo', ['start', '--web', '--port', String(appPort)]),
];

process.on('SIGTERM', () => stop(0));
process.on('SIGINT', () => stop(0));

await buildOnce();
console.log(`\nRoving Plates is open at ${app}\n`);
if (process.stdout.isTTY && process.env.BROWSER !== 'none') openBrowser();

function run(program: string, args: string[]): ChildProcess {
  const child = spawn(program, args, { env, stdio: 'inherit' });
  // One is of no use without the other.
  child.on('exit', (code) => stop(code ?? 0));
  return child;
}

function stop(code: number) {
  for (const program of programs) program.kill();
  process.exit(code);
}

/** Where there is none, the address on the terminal must do. */
function openBrowser() {
  const openers: Record<string, string> = { darwin: 'open', win32: 'explorer' };
  const opener = openers[process.platform] ?? 'xdg-open';
  spawn(opener, [app], { stdio: 'ignore' }).on('error', () => {});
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
