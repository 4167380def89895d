import { FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, signIn, test } from './journey';
import { answerNext, listRecords, mails, writes } from './service';

const { users } = FIELDS;

test('a refused login keeps what was typed', async ({ openAs }) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await signIn(phone, '', '');
  await expect(screen.getByText('This field is required.')).toHaveCount(2);
  expect(await writes()).toEqual([]);

  await signIn(phone, 'customer@plates.example', 'a wrong password');
  await expect(page.getByText('Invalid Email or Password')).toBeVisible();
  await page.getByText('OK', { exact: true }).click();
  await expect(screen.getByPlaceholder('Enter email...')).toHaveValue('customer@plates.example');
});

test('a forgotten password is replaced by way of an e-mail, and other phones are signed out', async ({
  openAs,
}) => {
  const email = 'customer@plates.example';
  const { screen: lostPhone } = await openAs(email);
  const phone = await openAs('guest');
  const { screen } = phone;
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await screen.getByRole('button', { name: 'Forgot PAssword?' }).click();
  await expect(screen.getByRole('button', { name: 'Submit' })).toBeVisible();
  await screen.getByPlaceholder('Enter email...').fill(email);
  await screen.getByRole('button', { name: 'Submit' }).click();
  await screen.getByRole('button', { name: 'Awesome' }).click();

  const [mail] = await mails();
  expect(mail.to).toBe(email);
  await signIn(phone, email, mail.temporaryPassword);
  await screen.getByPlaceholder('Enter new password...').fill('one to remember');
  await screen.getByRole('button', { name: 'Submit' }).click();
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
  await lostPhone.getByRole('tab', { name: 'Profile' }).click();
  await expect(lostPhone.getByRole('button', { name: 'LOG IN or SIGN UP' })).toBeVisible();
});

test('a deleted account is gone, and the next start shows Welcome', async ({ openAs }) => {
  const { page, screen } = await openAs('closed@plates.example');
  const welcome = screen.getByRole('button', { name: 'LOG IN or SIGN UP' });
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await page.goto(`/?screen=${SCREENS.confirmDeleteVendorAccount.id}&params={}`);

  await answerNext({ method: 'DELETE', path: '/tables/', answer: { status: 500, body: {} } });
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(welcome).toHaveCount(0);

  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(welcome).toBeVisible();
  await page.goto('/');
  await expect(welcome).toBeVisible();
});

test('a customer changes what the account holds, logs out, comes back, and deletes it', async ({
  openAs,
}) => {
  const email = 'customer@plates.example';
  const phone = await openAs(email);
  const { page, screen } = phone;
  const openSettings = async () => {
    await screen.getByRole('tab', { name: 'Profile' }).click();
    await screen.getByRole('button', { name: 'Settings' }).click();
  };
  const update = screen.getByText('UPDATE', { exact: true });

  await openSettings();
  const signedIn = (await writes()).length;
  await screen.getByRole('button', { name: 'Casey\u00a0Rivera' }).click();
  const lastName = screen.getByPlaceholder('Enter last name...');
  await expect(lastName).toHaveValue('Rivera');
  await lastName.fill('');
  await update.click();
  await expect(screen.getByText('This field is required.')).toBeVisible();
  await lastName.fill('Lake');
  await update.click();
  await expect(screen.getByRole('button', { name: 'Casey\u00a0Lake' })).toBeVisible();

  await screen.getByRole('button', { name: 'Kansas' }).click();
  await screen.getByRole('combobox').selectOption('Arkansas');
  await update.click();
  await screen.getByRole('button', { name: '25', exact: true }).click();
  await screen.getByRole('combobox').selectOption('5 miles');
  await update.click();
  await expect(screen.getByRole('button', { name: '5', exact: true })).toBeVisible();
  await expect(screen.getByRole('button', { name: 'Arkansas' })).toBeVisible();
  const changes = (await writes()).slice(signedIn);
  expect(changes.map(({ body }) => Object.keys(body))).toEqual([
    [users.fullName, users.lastName],
    [users.state],
    [users.milesRadius],
  ]);

  const welcome = screen.getByRole('button', { name: 'LOG IN or SIGN UP' });
  await screen.getByRole('button', { name: 'LOG OUT' }).click();
  await expect(welcome).toBeVisible();
  await page.reload();
  await expect(welcome).toBeVisible();

  await signIn(phone, email);
  const radius = screen.getByRole('combobox').locator('option:checked');
  await expect(radius).toHaveText('5 miles');
  await openSettings();
  await screen.getByText('Delete Account').click();
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(welcome).toBeVisible();
  await page.reload();
  await expect(welcome).toBeVisible();
  const emails = (await listRecords(TABLES.users)).map((user) => user[users.email]);
  expect(emails).not.toContain(email);
});
