import { expect, test } from '@playwright/test';
import { DATASOURCE, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { resetService, userWith } from './service';
import { signIn } from './sign-in';
import { pressBack, topScreen } from './top-screen';

test.beforeEach(resetService);

test('the app opens without an error', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto('/');
  await expect(page.locator('#root')).toHaveText(/\w/);
  expect(errors).toEqual([]);
});

test('a link opens a screen with its record, above the one to go back to', async ({ page }) => {
  const { id } = await userWith('vendor@plates.example');
  const link = new URLSearchParams({
    screen: SCREENS.viewVendorProfile.id,
    prevScreen: SCREENS.login.id,
    params: JSON.stringify({ [`${DATASOURCE}.${TABLES.users}`]: id }),
  });
  await page.goto(`/?${link}`);
  await expect(page.getByText('Taco Royale')).toBeInViewport();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByPlaceholder('Enter email...')).toBeInViewport();
});

test('whoever has left the app by the back button is led home again', async ({ page }) => {
  const home = topScreen(page).getByText('Vendors Open Now!');
  await signIn(page, 'customer@plates.example');
  await expect(home).toBeVisible({ timeout: 10_000 });
  await page.goto('/');
  await expect(home).toBeVisible({ timeout: 10_000 });

  await pressBack(page);
  await expect(home).toBeHidden();
  await pressBack(page);
  await expect(home).toBeVisible();
});
