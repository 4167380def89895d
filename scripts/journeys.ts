// Builds the app for the journeys and walks them in Chromium, several at once.
// Further arguments go to Playwright: npm run test:journeys -- e2e/start.spec.ts
import { spawnSync } from 'node:child_process';
import { buildPage } from '../e2e/running-app';
import { ensureChromium } from './chromium';

ensureChromium();
buildPage();
const { status } = spawnSync('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  stdio: 'inherit',
});
process.exitCode = status ?? 1;
