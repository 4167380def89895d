import { DATASOURCE, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, pressBack, test } from './journey';
import { userWith } from './service';

test('the app opens without an error', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto('/');
  await expect(screen).toHaveText(/\w/);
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

test('whoever has left the app by the back button is led home again', async ({ openAs }) => {
  const phone = await openAs('customer@plates.example');
  const { page, screen } = phone;
  const home = screen.getByText('Vendors Open Now!');
  await expect(home).toBeVisible();
  await page.goto('/');
  await expect(home).toBeVisible();

  await pressBack(phone);
  await expect(home).toBeHidden();
  await pressBack(phone);
  await expect(home).toBeVisible();
});
