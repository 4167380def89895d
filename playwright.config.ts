import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/journeys-results',
  fullyParallel: true,
  workers: '100%',
  // These are for what hangs. On a busy machine, everything else merely takes longer.
  timeout: 5 * 60_000,
  expect: { timeout: 30_000 },
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list'], ['json', { outputFile: 'dist/test-reports/journeys.json' }]],
  use: {
    actionTimeout: 30_000,
    viewport: { width: 375, height: 667 },
    locale: 'en-US',
    timezoneId: 'America/Chicago',
    screenshot: 'only-on-failure',
    // Recording costs a third of the time: `npm run test:journeys -- --trace on` shows every step.
    launchOptions: { executablePath: findChromium() },
  },
});
