import {
  type Browser,
  type BrowserContextOptions,
  test as base,
  expect,
  type Locator,
  type Page,
} from '@playwright/test';
import { runApp } from './running-app';
import { resetService, talkTo } from './service';

/**
 * Every journey begins like this, with fresh sample data:
 *
 *   import { expect, test } from './journey';
 *
 *   test('a customer follows a vendor', async ({ openAs }) => {
 *     const { screen } = await openAs('customer@plates.example');
 *     await screen.getByRole('button', { name: 'Follow' }).click();
 *     await expect(screen.getByText('1 following')).toBeVisible();
 *   });
 *
 * Look for things in `screen`: the page also holds the covered screens. It is the old one until another has
 * come: if both have what you tap next, wait first for something that only the new one has. Wait for what
 * must come, never for a time, and set no limits: those of playwright.config.ts are for what hangs.
 */
export const test = base.extend<Fixtures, { app: RunningApp }>({
  app: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from it what a fixture needs.
    async ({}, use) => {
      const app = await runApp();
      talkTo(app.serviceAddress);
      await use(app);
      await app.close();
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    async ({ launchOptions, app }, use) =>
      use({ ...launchOptions, args: [...(launchOptions.args ?? []), ...app.browserArguments] }),
    { scope: 'worker' },
  ],
  baseURL: ({ app }, use) => use(app.pageAddress),

  openAs: async ({ browser }, use) => {
    await resetService();
    const phones: Phone[] = [];
    await use(async (person, options) => {
      const phone = await openPhone(browser, options);
      phones.push(phone);
      if (person === 'guest') {
        await phone.page.goto('/');
      } else {
        await signIn(phone, person);
        await expect(phone.screen.getByPlaceholder('Enter password...')).toBeHidden();
      }
      return phone;
    });
    // Left open, they would go on writing into the next journey's records.
    for (const { page } of phones) await page.context().close();
  },
});

export { expect };

type RunningApp = Awaited<ReturnType<typeof runApp>>;

interface Fixtures {
  /** Opens the app on a phone of somebody's own: several people can meet on one journey. */
  openAs(person: Person, options?: BrowserContextOptions): Promise<Phone>;
}

/** The address of an account, or nobody whom the app knows. */
export type Person = 'guest' | `${string}@${string}`;

export interface Phone {
  /** Everything in the window: for notices and dialogs, which lie above the screens. */
  page: Page;
  /** The screen in front, and nothing of those that it covers. */
  screen: Locator;
}

/** A phone in the middle of the samples' town, with nothing on it. */
export async function openPhone(browser: Browser, options?: BrowserContextOptions): Promise<Phone> {
  const context = await browser.newContext({
    geolocation: { latitude: 37.6872, longitude: -97.3301 },
    permissions: ['geolocation'],
    ...options,
  });
  const page = await context.newPage();
  return { page, screen: page.getByTestId('top-screen') };
}

/** The samples' password, for local use only. */
const PASSWORD = 'roving-local';

/** Starts the app anew and fills in the form, whether or not that leads further. */
export async function signIn({ page, screen }: Phone, email: string, password = PASSWORD) {
  await page.goto('/');
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await screen.getByPlaceholder('Enter email...').fill(email);
  await screen.getByPlaceholder('Enter password...').fill(password);
  await screen.getByRole('button', { name: 'LOG IN', exact: true }).click();
}

/** Chooses the one found place that is called so, for a vendor who wants to open there. */
export async function pickPlace({ page, screen }: Phone, words: string) {
  await screen.getByPlaceholder('Pick your location...').fill(words);
  await page.getByRole('option', { name: words }).click();
}

/** A marker of the map in front. The list that has led there has buttons of the same names. */
export const markerOf = ({ screen }: Phone, name: string | RegExp) =>
  screen.getByRole('region', { name: 'Map' }).getByRole('button', { name });

/** After a tap, it leads back through the app. */
export const pressBack = ({ page }: Phone) => page.goBack({ waitUntil: 'commit' });
