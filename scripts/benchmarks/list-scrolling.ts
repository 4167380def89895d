/**
 * How smoothly a list of 500 records scrolls in Chromium. It must stay above 50 frames a second, and
 * only the records near the window may stand in the page.
 */
import { chromium, type Page } from '@playwright/test';
import { build, type Rolldown } from 'vite';
import moduleTests from '../../vitest.config';
import { findChromium } from '../chromium';

const LISTS = ['SimpleList', 'CardList', 'ImageList'];
const MIN_FRAME_RATE = 50;
const MAX_DRAWN = 60;

/** What a finger that flings the list makes of it, in points a frame. */
const SPEED = 60;
const FRAMES = 300;

const script = await bundlePage();
const browser = await chromium.launch({ executablePath: findChromium() });
for (const list of LISTS) {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.setContent('<div id="root" style="display: flex; height: 100vh"></div>');
  await page.evaluate((name) => {
    location.hash = name;
  }, list);
  await page.addScriptTag({ content: script });
  await page.getByRole('listitem').first().waitFor();

  const { frameRate, drawn } = await scroll(page);
  const isFine = frameRate >= MIN_FRAME_RATE && drawn <= MAX_DRAWN;
  console.log(
    `${isFine ? 'fine' : 'POOR'}: ${list}, ${frameRate} frames a second, at most ${drawn} records in the page`,
  );
  if (!isFine) process.exitCode = 1;
  await page.close();
}
await browser.close();

/** The page with everything it needs in one text, compiled as the module tests are. */
async function bundlePage(): Promise<string> {
  const { plugins, resolve, define } = moduleTests;
  const { output } = (await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    plugins,
    resolve,
    define,
    build: {
      write: false,
      assetsInlineLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        shimMissingExports: true,
        input: 'scripts/benchmarks/long-list.tsx',
        output: { format: 'iife' },
      },
    },
  })) as Rolldown.RolldownOutput;
  return output[0].code;
}

/** The rate of the slowest half second counts: an average would hide a list that stutters. */
function scroll(page: Page) {
  return page.evaluate(
    async ({ speed, frames }) => {
      const body = document.querySelector('[data-testid=body]') as HTMLElement;
      const times: number[] = [];
      let drawn = 0;
      for (let frame = 0; frame < frames; frame += 1) {
        body.scrollTop += speed;
        times.push(await new Promise(requestAnimationFrame));
        drawn = Math.max(drawn, body.querySelectorAll('li').length);
      }
      const slowest = Math.max(...times.slice(30).map((time, index) => time - times[index]));
      return { frameRate: Math.round(30_000 / slowest), drawn };
    },
    { speed: SPEED, frames: FRAMES },
  );
}
