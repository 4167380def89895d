import type { Page } from '@playwright/test';

/** What is found in the screen on top, and not in the one that it covers or is about to cover. */
export const topScreen = (page: Page) => page.getByTestId('top-screen');

/** The back button of a phone, which a browser lacks. */
export const pressBack = (page: Page) =>
  page.evaluate(() => window.dispatchEvent(new Event('hardwareBackPress')));
