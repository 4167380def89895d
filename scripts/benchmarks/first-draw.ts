/**
 * How long the runtime takes to draw a screen from its definition, against the same screen written by
 * hand: it may take half as long again. And what it draws anew as somebody types, or as a record changes:
 * only what shows it.
 */
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium';
import { bundlePage } from './pages/bundle-page';

const MAX_RATIO = 1.5;
const TIMES = 200;
/** A text with its box, and what the toolkit makes of them. */
const MAX_FOR_LETTER = 6;
/** The list itself and one of its rows. */
const MAX_FOR_RECORD = 22;

const script = await bundlePage('scripts/benchmarks/pages/drawn-screen.tsx');
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
page.on('pageerror', (error) => console.error(error));
await page.setContent('<!DOCTYPE html><body></body>');
await page.addScriptTag({ content: script });
const { interpreted, handWritten } = await page.evaluate<Record<string, number>>(
  `compare(${TIMES})`,
);
const forLetter = await page.evaluate<string[]>('type()');
const forRecord = await page.evaluate<string[]>('rename()');
await browser.close();

const ratio = interpreted / handWritten;
report(
  ratio <= MAX_RATIO,
  `${interpreted.toFixed(1)} ms from the definition, ${handWritten.toFixed(1)} ms by hand, ${ratio.toFixed(2)} times as long`,
);
redraws('a letter', forLetter, MAX_FOR_LETTER);
redraws('a record that one row shows', forRecord, MAX_FOR_RECORD);

function redraws(change: string, { length }: string[], limit: number): void {
  report(length <= limit, `${length} components drawn again for ${change}`);
}

function report(isFine: boolean, finding: string): void {
  console.log(`${isFine ? 'fine' : 'POOR'}: ${finding}`);
  if (!isFine) process.exitCode = 1;
}
