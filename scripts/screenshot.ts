// Takes a picture of the running app, and prints what its page logs:
//   npx tsx scripts/screenshot.ts <path or address> <picture.png> [width] [height]
import { chromium } from '@playwright/test';
import { findChromium } from './chromium';

const [target, picture, width = '375', height = '667'] = process.argv.slice(2);
if (!target || !picture) {
  throw new Error('Usage: screenshot <path or address> <picture.png> [width] [height]');
}

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({
  viewport: { width: Number(width), height: Number(height) },
  deviceScaleFactor: 2,
});
page.on('console', (message) => console.log(`${message.type()}: ${message.text()}`));
page.on('pageerror', (error) => console.log(`error: ${error.stack}`));
await page.goto(new URL(target, 'http://localhost:8081').href);
// Requests never end while the app polls, so a second without news is "drawn".
await page.waitForFunction(() => document.getElementById('root')?.hasChildNodes());
await page.waitForTimeout(1000);
await page.screenshot({ path: picture });
await browser.close();
