import type { Phone } from './journey';

/**
 * The number that a button calls. A browser without a phone tells what it was asked for, and opens no
 * more windows afterwards.
 */
export async function numberBehind({ page, screen }: Phone, name: string): Promise<string> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Page.enable');
  const calling = new Promise<string>((resolve) => {
    browser.once('Page.frameRequestedNavigation', ({ url }) => resolve(url));
  });
  await screen.getByRole('button', { name }).click();
  return calling;
}

/** The address that a button opens outside of the app. */
export async function addressBehind({ page, screen }: Phone, name: string): Promise<string> {
  await page
    .context()
    .route(/^https?:..[^/]*(google|apple|waze)/, (route) =>
      route.fulfill({ body: 'A map from somewhere else' }),
    );
  const opening = page.waitForEvent('popup');
  await screen.getByRole('button', { name }).click();
  const opened = await opening;
  await opened.waitForURL(/^http/);
  const address = opened.url();
  await opened.close();
  return address;
}
