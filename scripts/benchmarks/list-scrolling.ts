/**
 * How smoothly a list of 500 records scrolls in Chromium. It must stay above 50 frames a second, and
 * only the records near the window may stand in the page. The best of three runs counts: what else the
 * machine does can only slow a list down.
 */
import { chromium, type Page } from '@playwright/test';
import { findChromium } from '../chromium';
import { bundlePage } from './pages/bundle-page';

const LISTS = ['SimpleList', 'CardList', 'ImageList'];
const MIN_FRAME_RATE = 50;
const MAX_DRAWN = 60;

/** What a finger that flings the list makes of it, in points a frame. */
const SPEED = 60;
const FRAMES = 300;

const script = await bundlePage('scripts/benchmarks/pages/long-list.tsx');
const browser = await chromium.launch({ executablePath: findChromium() });
for (const list of LISTS) {
  const runs = [await scrollThrough(list), await scrollThrough(list), await scrollThrough(list)];
  const frameRate = Math.max(...runs.map((run) => run.frameRate));
  const drawn = Math.max(...runs.map((run) => run.drawn));
  const isFine = frameRate >= MIN_FRAME_RATE && drawn <= MAX_DRAWN;
  console.log(
    `${isFine ? 'fine' : 'POOR'}: ${list}, ${frameRate} frames a second, at most ${drawn} records in the page`,
  );
  if (!isFine) process.exitCode = 1;
}
await browser.close();

async function scrollThrough(list: string) {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.setContent('<div id="root" style="display: flex; height: 100vh"></div>');
  await page.evaluate((name) => {
    location.hash = name;
  }, list);
  await page.addScriptTag({ content: script });
  await page.getByRole('listitem').first().waitFor();
  const result = await scroll(page);
  await page.close();
  return result;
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
