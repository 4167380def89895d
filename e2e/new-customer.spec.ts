import { expect, test } from '@playwright/test';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { listRecords, resetService, userWith, writes } from './service';
import { signIn } from './sign-in';

const { users } = FIELDS;

const PASSWORD = 'a long enough password';

test.beforeEach(resetService);

test('a new customer signs up, changes the account, and deletes it', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 37.6872, longitude: -97.3301 });
  await page.goto('/');
  await page.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await page.getByRole('button', { name: 'consumer Sign Up' }).click();

  await page.getByPlaceholder('Enter first name...').fill('Ada');
  await page.getByPlaceholder('Enter last name...').fill('Park');
  await page.getByRole('combobox').nth(0).selectOption('Kansas');
  await page.getByRole('combobox').nth(1).selectOption('50 miles');

  // What has been typed survives a look at the small print.
  await page.getByText('Privacy Policy').click();
  await expect(page.getByText('Last Updated July 13, 2023')).toBeInViewport();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByPlaceholder('Enter first name...')).toHaveValue('Ada');

  await page.getByPlaceholder('Enter email...').last().fill('customer@plates.example');
  await page.getByPlaceholder('Enter password...').last().fill(PASSWORD);
  await page.getByText('SIGN UP', { exact: true }).click();
  await expect(page.getByText(/already/)).toBeVisible();
  expect(await writes()).toEqual([]);

  await page.getByPlaceholder('Enter email...').last().fill('ada@plates.example');
  await page.getByText('SIGN UP', { exact: true }).click();
  await expect(page.getByText('Vendors Open Now!')).toBeVisible({ timeout: 10_000 });
  await expect(page.getByText('Ada', { exact: true })).toBeVisible();
  await expect(page.getByText('Taco Royale')).toBeVisible();
  const radius = page.getByRole('combobox').last().locator('option:checked');
  await expect(radius).toHaveText('50 miles');

  const [create, session, push, ...others] = await writes();
  expect(create.path).toMatch(/tables\/users$/);
  expect(create.body).toMatchObject({
    [users.email]: 'ada@plates.example',
    [users.fullName]: 'Ada',
    [users.consumer]: true,
    [users.approved]: true,
  });
  expect(session.path).toMatch(/sessions$/);
  const administrator = await userWith('admin@plates.example');
  expect(push.body).toMatchObject({
    audience: [administrator.id],
    bodyText: 'New Consumer Sign Up',
  });
  expect(others).toEqual([]);

  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByText('you have not left a review yet')).toBeVisible();
  await page.getByRole('button', { name: 'Settings' }).click();

  const update = page.getByText('UPDATE', { exact: true });
  await page.getByRole('button', { name: 'Ada\u00a0Park' }).click();
  const lastName = page.getByPlaceholder('Enter last name...').last();
  await expect(lastName).toHaveValue('Park');
  await lastName.fill('');
  await update.click();
  await expect(page.getByText('This field is required.')).toBeVisible();
  await lastName.fill('Lake');
  await update.click();
  await expect(page.getByRole('button', { name: 'Ada\u00a0Lake' })).toBeInViewport();

  await page.getByRole('button', { name: 'Kansas' }).last().click();
  await page.getByRole('combobox').last().selectOption('Arkansas');
  await update.last().click();
  await page.getByRole('button', { name: '50', exact: true }).last().click();
  await page.getByRole('combobox').last().selectOption('5 miles');
  await update.last().click();
  await expect(page.getByRole('button', { name: '5', exact: true })).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Arkansas' }).last()).toBeInViewport();
  const changes = (await writes()).slice(3);
  expect(changes.map(({ body }) => Object.keys(body))).toEqual([
    [users.fullName, users.lastName],
    [users.state],
    [users.milesRadius],
  ]);

  await page.getByRole('button', { name: 'LOG OUT' }).last().click();
  const welcome = page.getByRole('button', { name: 'LOG IN or SIGN UP' }).last();
  await expect(welcome).toBeInViewport();
  await page.reload();
  await expect(welcome).toBeInViewport();

  await signIn(page, 'ada@plates.example', PASSWORD);
  await expect(radius).toHaveText('5 miles', { timeout: 10_000 });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByText('Delete Account').click();
  await page.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(welcome).toBeInViewport();
  await page.reload();
  await expect(welcome).toBeInViewport();
  const emails = (await listRecords(TABLES.users)).map((user) => user[users.email]);
  expect(emails).not.toContain('ada@plates.example');
});
