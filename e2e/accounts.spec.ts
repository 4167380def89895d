import { expect, test } from '@playwright/test';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { answerNext, listRecords, mails, resetService, writes } from './service';
import { signIn } from './sign-in';

const { users } = FIELDS;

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

test('a forgotten password is replaced by way of an e-mail', async ({ page }) => {
  const email = 'customer@plates.example';
  await page.goto('/');
  await page.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await page.getByRole('button', { name: 'Forgot PAssword?' }).click();
  await page.getByPlaceholder('Enter email...').last().fill(email);
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Awesome' }).click();

  const [mail] = await mails();
  expect(mail.to).toBe(email);
  await signIn(page, email, mail.temporaryPassword);
  await page.getByPlaceholder('Enter new password...').fill('one to remember');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Vendors Open Now!')).toBeVisible({ timeout: 10_000 });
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

test('a customer changes what the account holds, logs out, comes back, and deletes it', async ({
  page,
}) => {
  const email = 'customer@plates.example';
  const openSettings = async () => {
    await page.getByRole('tab', { name: 'Profile' }).click({ timeout: 10_000 });
    await page.getByRole('button', { name: 'Settings' }).click();
  };
  const update = page.getByText('UPDATE', { exact: true }).last();

  await signIn(page, email);
  await openSettings();
  const signedIn = (await writes()).length;
  await page.getByRole('button', { name: 'Casey\u00a0Rivera' }).click();
  const lastName = page.getByPlaceholder('Enter last name...');
  await expect(lastName).toHaveValue('Rivera');
  await lastName.fill('');
  await update.click();
  await expect(page.getByText('This field is required.')).toBeVisible();
  await lastName.fill('Lake');
  await update.click();
  await expect(page.getByRole('button', { name: 'Casey\u00a0Lake' })).toBeInViewport();

  await page.getByRole('button', { name: 'Kansas' }).last().click();
  await page.getByRole('combobox').last().selectOption('Arkansas');
  await update.click();
  await page.getByRole('button', { name: '25', exact: true }).last().click();
  await page.getByRole('combobox').last().selectOption('5 miles');
  await update.click();
  await expect(page.getByRole('button', { name: '5', exact: true })).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Arkansas' }).last()).toBeInViewport();
  const changes = (await writes()).slice(signedIn);
  expect(changes.map(({ body }) => Object.keys(body))).toEqual([
    [users.fullName, users.lastName],
    [users.state],
    [users.milesRadius],
  ]);

  const welcome = page.getByRole('button', { name: 'LOG IN or SIGN UP' }).last();
  await page.getByRole('button', { name: 'LOG OUT' }).last().click();
  await expect(welcome).toBeInViewport();
  await page.reload();
  await expect(welcome).toBeInViewport();

  await signIn(page, email);
  const radius = page.getByRole('combobox').last().locator('option:checked');
  await expect(radius).toHaveText('5 miles', { timeout: 10_000 });
  await openSettings();
  await page.getByText('Delete Account').click();
  await page.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(welcome).toBeInViewport();
  await page.reload();
  await expect(welcome).toBeInViewport();
  const emails = (await listRecords(TABLES.users)).map((user) => user[users.email]);
  expect(emails).not.toContain(email);
});
