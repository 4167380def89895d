import { expect, test } from '@playwright/test';
import { SCREENS } from '../app-definition/screen-ids';
import { answerNext, resetService, writes } from './service';
import { signIn } from './sign-in';

test.beforeEach(resetService);

test('a refused login keeps what was typed', async ({ page }) => {
  await signIn(page, '', '');
  await expect(page.getByText('This field is required.')).toHaveCount(2);
  expect(await writes()).toEqual([]);

  await signIn(page, 'customer@plates.example', 'a wrong password');
  await expect(page.getByText('Invalid Email or Password')).toBeVisible();
  await page.getByText('OK', { exact: true }).click();
  await expect(page.getByPlaceholder('Enter email...')).toHaveValue('customer@plates.example');
});

test('a deleted account is gone, and the next start shows Welcome', async ({ page }) => {
  const welcome = page.getByRole('button', { name: 'LOG IN or SIGN UP' });
  await signIn(page, 'closed@plates.example');
  await expect(page.getByText('YOU ARE CLOSED')).toBeVisible({ timeout: 10_000 });
  await page.goto(`/?screen=${SCREENS.confirmDeleteVendorAccount.id}&params={}`);

  await answerNext({ method: 'DELETE', path: '/tables/', answer: { status: 500, body: {} } });
  await page.getByRole('button', { name: 'DELETE' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(welcome).toHaveCount(0);

  await page.getByRole('button', { name: 'DELETE' }).click();
  await expect(welcome).toBeVisible();
  await page.goto('/');
  await expect(welcome).toBeVisible();
});
