import { expect, test } from '@playwright/test';

test('the app opens without an error', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto('/');
  await expect(page.locator('#root')).toHaveText(/\w/);
  expect(errors).toEqual([]);
});
