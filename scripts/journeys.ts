// Builds the app for the journeys' own service and walks them in Chromium.
// Further arguments go to Playwright: npm run test:journeys -- e2e/welcome.spec.ts
import { spawnSync } from 'node:child_process';
import { APP_FOLDER, SERVICE_URL } from '../e2e/addresses';
import { ensureChromium } from './chromium';

function run(program: string, args: string[]) {
  const env = { ...process.env, EXPO_PUBLIC_SERVICES_URL: SERVICE_URL, EXPO_PUBLIC_SAMPLER: '1' };
  const { status } = spawnSync('npx', [program, ...args], { env, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

ensureChromium();
run('expo', ['export', '-p', 'web', '--output-dir', APP_FOLDER]);
run('playwright', ['test', ...process.argv.slice(2)]);
