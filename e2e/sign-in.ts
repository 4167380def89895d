import { type BrowserContext, test as base, type Page } from '@playwright/test';

/** The samples' password, for local use only. */
const PASSWORD = 'roving-local';

export async function signIn(page: Page, email: string, password = PASSWORD) {
  await page.goto('/');
  await page.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await page.getByPlaceholder('Enter email...').fill(email);
  await page.getByPlaceholder('Enter password...').fill(password);
  await page.getByText('LOG IN', { exact: true }).last().click();
}

const WICHITA = { latitude: 37.6872, longitude: -97.3301 };

/**
 * For journeys on which several people meet. Each has a phone of their own, closed at the end. A guest
 * has no address.
 */
export const test = base.extend<{ openAs(email: string | null): Promise<Page> }>({
  openAs: async ({ browser }, use) => {
    const phones: BrowserContext[] = [];
    await use(async (email) => {
      const phone = await browser.newContext({
        geolocation: WICHITA,
        permissions: ['geolocation'],
      });
      phones.push(phone);
      const page = await phone.newPage();
      if (email) await signIn(page, email);
      return page;
    });
    // Left open, they would go on writing into the next journey's records.
    for (const phone of phones) await phone.close();
  },
});
