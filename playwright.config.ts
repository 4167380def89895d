import { defineConfig } from '@playwright/test';
import { APP_FOLDER, APP_PORT, APP_URL, SERVICE_PORT, SERVICE_URL } from './e2e/addresses';
import { findChromium } from './scripts/chromium';

export default defineConfig({
  testDir: 'e2e',
  outputDir: `${APP_FOLDER}-results`,
  // All journeys share one service and its records.
  workers: 1,
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list'], ['json', { outputFile: 'dist/test-reports/journeys.json' }]],
  use: {
    baseURL: APP_URL,
    viewport: { width: 375, height: 667 },
    locale: 'en-US',
    timezoneId: 'America/Chicago',
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
  webServer: [
    {
      command: `tsx scripts/serve-web-build.ts ${APP_FOLDER} ${APP_PORT}`,
      url: APP_URL,
    },
    {
      command: `tsx local-service/main.ts --test --port ${SERVICE_PORT}`,
      url: `${SERVICE_URL}/_test/log`,
      // It takes its data away with it.
      gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 },
    },
  ],
});
