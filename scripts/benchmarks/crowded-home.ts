/**
 * How the customer's home copes with 500 open vendors: the first of them stand there a second after
 * the tap, the list scrolls smoothly down to the last one and brings each about once, and the map shows
 * them all without a halt.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { openPhone, signIn } from '../../e2e/journey';
import { buildPage, runApp } from '../../e2e/running-app';
import { addCrowd } from '../../local-service/sample/crowd';
import { writeSampleData } from '../../local-service/sample/sample-data';
import { openService } from '../../local-service/server';
import { findChromium } from '../chromium';

const VENDORS = 500;
const MAX_WAIT = 1000;
const MIN_FRAME_RATE = 50;
/** A halt that nobody takes for a broken app. */
const MAX_HALT = 300;

buildPage();
const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
const { db, uploadsFolder } = openService(folder);
await writeSampleData(db, uploadsFolder);
addCrowd(db, VENDORS);
db.close();
const app = await runApp(folder);

const browser = await chromium.launch({
  executablePath: findChromium(),
  args: app.browserArguments,
});
const phone = await openPhone(browser, {
  baseURL: app.pageAddress,
  viewport: { width: 375, height: 667 },
});
const { page, screen } = phone;
await signIn(phone, 'customer@plates.example');
await firstRow();
await screen.getByRole('tab', { name: 'Search' }).click();
await screen.getByText('Featured Vendors').waitFor();

const home = screen.getByRole('tab', { name: 'Home' });
// A screen that has just come takes no taps for a moment, which is not to be measured.
await home.click({ trial: true });
const start = performance.now();
await home.click();
await firstRow();
const wait = performance.now() - start;
report(wait <= MAX_WAIT, `the first vendors stand there after ${wait.toFixed()} ms`);

let rowCount = 0;
page.on('request', (request) => {
  rowCount += Number(new URL(request.url()).searchParams.get('limit'));
});
const frameRate = await scrollToTheLast();
report(frameRate >= MIN_FRAME_RATE, `${frameRate} frames a second down to the last of ${VENDORS}`);
report(rowCount <= 2 * VENDORS, `${rowCount} rows were asked for on the way there`);

const halt = await openMap();
report(halt <= MAX_HALT, `the map with all of them halts for ${halt.toFixed()} ms`);

await browser.close();
await app.close();

/** Other screens may lie below this one: what counts is what stands in the middle of the window. */
function firstRow() {
  return page.waitForFunction(() =>
    document
      .elementsFromPoint(187, 330)
      .some((it) => it.closest('[role=listitem]')?.textContent?.includes('Wichita')),
  );
}

/** The rate of the slowest half second counts: an average would hide a list that stutters. */
function scrollToTheLast() {
  return page.evaluate(async (last) => {
    const body = document
      .elementsFromPoint(187, 330)
      .find((it) => getComputedStyle(it).overflowY === 'auto') as Element;
    const times: number[] = [];
    while (!body.textContent?.includes(last)) {
      body.scrollTop += 60;
      times.push(await new Promise(requestAnimationFrame));
      if (times.length > 5000) throw new Error(`The list ends before ${last}`);
    }
    const slowest = Math.max(...times.slice(30).map((time, index) => time - times[index]));
    return Math.round(30_000 / slowest);
  }, `Truck ${VENDORS}`);
}

/** The longest time without a frame until all markers stand on the map, in milliseconds. */
async function openMap(): Promise<number> {
  const halt = page.evaluate(async (count) => {
    let before: number = await new Promise(requestAnimationFrame);
    let longest = 0;
    while (document.querySelectorAll('.leaflet-marker-icon').length < count) {
      const now: number = await new Promise(requestAnimationFrame);
      longest = Math.max(longest, now - before);
      before = now;
    }
    const now: number = await new Promise(requestAnimationFrame);
    return Math.max(longest, now - before);
  }, VENDORS);
  await screen.getByRole('button', { name: 'Map', exact: true }).click();
  return halt;
}

function report(isFine: boolean, finding: string): void {
  console.log(`${isFine ? 'fine' : 'POOR'}: ${finding}`);
  if (!isFine) process.exitCode = 1;
}
