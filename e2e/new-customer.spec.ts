import { expect, test } from '@playwright/test';
import { FIELDS } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { resetService, userWith, writes } from './service';

const { users } = FIELDS;

test.beforeEach(resetService);

test('a new customer signs up, corrects a taken address, and finds open vendors', async ({
  page,
  context,
}) => {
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
  for (const smallPrint of ['Terms & Conditions', 'Privacy Policy']) {
    await page.getByText(smallPrint).click();
    await expect(page.getByText('Last Updated July 13, 2023')).toBeInViewport();
    await page.getByRole('button', { name: 'Back' }).last().click();
  }
  await expect(page.getByPlaceholder('Enter first name...')).toHaveValue('Ada');

  await page.getByPlaceholder('Enter email...').last().fill('customer@plates.example');
  await page.getByPlaceholder('Enter password...').last().fill('a long enough password');
  await page.getByText('SIGN UP', { exact: true }).click();
  await expect(page.getByText(/already/)).toBeVisible();
  expect(await writes()).toEqual([]);

  await page.getByPlaceholder('Enter email...').last().fill('ada@plates.example');
  await page.getByText('SIGN UP', { exact: true }).click();
  await expect(page.getByText('Vendors Open Now!')).toBeVisible({ timeout: 10_000 });
  await expect(page.getByText('Ada', { exact: true })).toBeVisible();
  await expect(page.getByText('Taco Royale')).toBeVisible();
  await expect(page.getByRole('combobox').last().locator('option:checked')).toHaveText('50 miles');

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
    payload: { route: { target: SCREENS.loadingScreen.id } },
  });
  expect(others).toEqual([]);
});
