/**
 * How long the runtime takes to draw a screen from its definition, against the same screen written by
 * hand. It may take half as long again.
 */
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium';
import { bundlePage } from './bundle-page';

const MAX_RATIO = 1.5;
const TIMES = 200;

const script = await bundlePage('scripts/benchmarks/drawn-screen.tsx');
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
page.on('pageerror', (error) => console.error(error));
await page.setContent('<!DOCTYPE html><body></body>');
await page.addScriptTag({ content: script });
const { interpreted, handWritten } = await page.evaluate(
  (times) =>
    (window as unknown as { compare(times: number): Record<string, number> }).compare(times),
  TIMES,
);
await browser.close();

const ratio = interpreted / handWritten;
const isFine = ratio <= MAX_RATIO;
console.log(
  `${isFine ? 'fine' : 'POOR'}: ${interpreted.toFixed(1)} ms from the definition, ${handWritten.toFixed(1)} ms by hand, ${ratio.toFixed(2)} times as long`,
);
if (!isFine) process.exitCode = 1;
