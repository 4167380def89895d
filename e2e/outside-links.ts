import type { Page } from '@playwright/test';

/** The address that a button opens outside of the app. */
export async function addressBehind(page: Page, name: string): Promise<string> {
  await page
    .context()
    .route(/^https?:..[^/]*(google|apple|waze)/, (route) =>
      route.fulfill({ body: 'A map from somewhere else' }),
    );
  const opening = page.waitForEvent('popup');
  await page.getByRole('button', { name }).last().click();
  const opened = await opening;
  await opened.waitForURL(/^http/);
  const address = opened.url();
  await opened.close();
  return address;
}
