import { FIELDS } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, test } from './journey';
import { userWith, writes } from './service';

const { users } = FIELDS;

test('a new customer signs up, corrects a taken address, and finds open vendors', async ({
  openAs,
}) => {
  const { screen } = await openAs('guest');
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await screen.getByRole('button', { name: 'consumer Sign Up' }).click();

  await screen.getByPlaceholder('Enter first name...').fill('Ada');
  await screen.getByPlaceholder('Enter last name...').fill('Park');
  await screen.getByRole('combobox').nth(0).selectOption('Kansas');
  await screen.getByRole('combobox').nth(1).selectOption('50 miles');

  // What has been typed survives a look at the small print.
  for (const smallPrint of ['Terms & Conditions', 'Privacy Policy']) {
    await screen.getByText(smallPrint).click();
    await expect(screen.getByText(/^Last Updated/)).toBeVisible();
    await screen.getByRole('button', { name: 'Back' }).click();
  }
  await expect(screen.getByPlaceholder('Enter first name...')).toHaveValue('Ada');

  await screen.getByPlaceholder('Enter email...').fill('customer@plates.example');
  await screen.getByPlaceholder('Enter password...').fill('a long enough password');
  await screen.getByText('SIGN UP', { exact: true }).click();
  await expect(screen.getByText(/already/)).toBeVisible();
  expect(await writes()).toEqual([]);

  await screen.getByPlaceholder('Enter email...').fill('ada@plates.example');
  await screen.getByText('SIGN UP', { exact: true }).click();
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
  await expect(screen.getByText('Ada', { exact: true })).toBeVisible();
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  await expect(screen.getByRole('combobox').locator('option:checked')).toHaveText('50 miles');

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
