import type { Page } from '@playwright/test';

/** The samples' password, for local use only. */
const PASSWORD = 'roving-local';

export async function signIn(page: Page, email: string, password = PASSWORD) {
  await page.goto('/');
  await page.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await page.getByPlaceholder('Enter email...').fill(email);
  await page.getByPlaceholder('Enter password...').fill(password);
  await page.getByText('LOG IN', { exact: true }).last().click();
}
