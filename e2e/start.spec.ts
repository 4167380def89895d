import { DATASOURCE, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, pressBack, test } from './journey';
import { userWith } from './service';

test('the app opens without an error', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto('/');
  await expect(screen.getByRole('button', { name: 'LOG IN or SIGN UP' })).toBeVisible();
  expect(errors).toEqual([]);
});

test('a link opens a screen with its record, above the one to go back to', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  const { id } = await userWith('vendor@plates.example');
  const link = new URLSearchParams({
    screen: SCREENS.viewVendorProfile.id,
    prevScreen: SCREENS.login.id,
    params: JSON.stringify({ [`${DATASOURCE}.${TABLES.users}`]: id }),
  });
  await page.goto(`/?${link}`);
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  await screen.getByRole('button', { name: 'Back' }).click();
  await expect(screen.getByPlaceholder('Enter email...')).toBeVisible();
});

test('the back button leads back to what was typed, and from the first screen off the page', async ({
  openAs,
}) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  const address = page.url();
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await screen.getByPlaceholder('Enter email...').fill('casey@plates.example');
  await screen.getByRole('button', { name: 'VENDOR SIGN UP' }).click();
  await expect(screen.getByPlaceholder('Enter city...')).toBeVisible();

  await pressBack(phone);
  await expect(screen.getByPlaceholder('Enter email...')).toHaveValue('casey@plates.example');
  await pressBack(phone);
  await expect(screen.getByRole('button', { name: 'LOG IN or SIGN UP' })).toBeVisible();
  expect(page.url()).toBe(address);
  await pressBack(phone);
  await page.waitForURL('about:blank');
});

test('whoever has left the app by the back button is led home again', async ({ openAs }) => {
  const phone = await openAs('customer@plates.example');
  const { page, screen } = phone;
  const home = screen.getByText('Vendors Open Now!');
  await home.click();
  // Below the home lie the start, which leads on only once, and the screens of the login.
  await expect(async () => {
    await pressBack(phone);
    expect(page.url()).toBe('about:blank');
  }).toPass();
  await page.goForward();
  await expect(home).toBeVisible();
});
