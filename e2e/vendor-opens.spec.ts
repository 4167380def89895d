import { expect, type Page } from '@playwright/test';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { answerNext, resetService, setFields, userWith, writes } from './service';
import { test } from './sign-in';

const { users } = FIELDS;

test.beforeEach(resetService);

const updatesOf = async () => (await writes()).filter(({ method }) => method === 'PUT');

async function pickPlace(page: Page, words: string) {
  await page.getByPlaceholder('Pick your location...').fill(words);
  await page.getByRole('option', { name: words }).click();
}

test('a vendor closes, opens at another place, and the followers hear of it', async ({
  openAs,
}) => {
  const vendor = await openAs('vendor@plates.example');
  await expect(vendor.getByText('YOU ARE OPEN')).toBeVisible({ timeout: 10_000 });

  await vendor.getByRole('button', { name: 'Stop' }).click();
  await expect(vendor.getByText('YOU ARE CLOSED')).toBeVisible();
  expect(await userWith('vendor@plates.example')).toMatchObject({
    [users.currentlyOpen]: null,
    [users.currentLocation]: null,
    [users.permanentLocationAndTime]: null,
  });

  const customer = await openAs('customer@plates.example');
  await expect(customer.getByText('Prairie Fire Grill')).toBeVisible({ timeout: 10_000 });
  await expect(customer.getByText('Taco Royale')).toBeHidden();
  await customer.getByText('Prairie Fire Grill').click();
  await expect(customer.getByText('GO NOW')).toBeVisible();

  // Without a place nothing opens.
  await vendor.getByRole('button', { name: 'GO' }).click();
  await expect.poll(async () => (await updatesOf()).length).toBe(2);
  await expect(vendor.getByText('CONFIRM LOCATION')).toBeHidden();

  await pickPlace(vendor, '3400 E Harry St');
  await vendor.getByRole('button', { name: 'GO' }).click();
  await expect(vendor.getByText('CONFIRM LOCATION')).toBeVisible();
  await expect(vendor.getByPlaceholder('Pick your location...').last()).toHaveValue(/3400 E Harry/);

  const written = (await writes()).length;

  // A refused opening tells nobody, and can be tried again.
  await answerNext({ method: 'PUT', path: '/tables/', answer: { status: 500, body: {} } });
  await vendor.getByRole('button', { name: 'SET' }).click();
  await expect(vendor.getByText('Action Cannot Be Completed')).toBeVisible();
  await vendor.getByRole('button', { name: 'SET' }).click();
  await expect(vendor.getByText('YOU ARE OPEN').last()).toBeInViewport();
  await expect(vendor.getByText('LOCATED AT\u00a0\n3400 E Harry').last()).toBeInViewport();

  // A tap on the message leads back to the list, where the vendor is now.
  await customer.getByRole('button', { name: 'Taco Royale\u00a0is open now!' }).click();
  await expect(customer.getByText('Taco Royale', { exact: true })).toBeInViewport();
  await expect(customer.getByText('GO NOW')).toBeHidden();
  const [refused, update, push, ...others] = (await writes()).slice(written);
  expect(refused.status).toBe(500);
  expect(update.body).toMatchObject({ [users.currentlyOpen]: true });
  const hours = (Date.parse(update.body[users.availableUntil]) - Date.now()) / 3_600_000;
  expect(hours).toBeCloseTo(3, 1);
  expect(push.path).toMatch(/notifications$/);
  expect(others).toEqual([]);
});

test('a vendor without approval stays on the logo', async ({ openAs }) => {
  const page = await openAs('pending@plates.example');
  await page.waitForResponse((response) =>
    /tables\/\w+\/\d+$/.test(new URL(response.url()).pathname),
  );
  // Approved people go on after one second.
  await page.waitForTimeout(2000);
  await expect(page.getByText(/WELCOME|YOU ARE/)).toHaveCount(0);
});

const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

test('a vendor closes when the time is over, and keeps the place', async ({ openAs }) => {
  const { id } = await userWith('vendor@plates.example');
  await setFields(TABLES.users, id, { [users.availableUntil]: inMinutes(8 / 60) });

  const vendor = await openAs('vendor@plates.example');
  await expect(vendor.getByText('YOU ARE OPEN')).toBeVisible();
  await expect(vendor.getByText('YOU ARE CLOSED')).toBeVisible({ timeout: 12_000 });
  expect(await userWith('vendor@plates.example')).toMatchObject({
    [users.currentlyOpen]: null,
    [users.currentLocation]: { fullAddress: expect.any(String) },
  });
  const closings = (await updatesOf()).filter(({ body }) => users.currentlyOpen in body);
  expect(closings).toHaveLength(1);
});

test('a phone that wakes after the closing time hears first whether it was put off', async ({
  openAs,
}) => {
  const { id } = await userWith('vendor@plates.example');
  await setFields(TABLES.users, id, { [users.availableUntil]: inMinutes(10) });
  const vendor = await openAs('vendor@plates.example');
  await expect(vendor.getByText('YOU ARE OPEN')).toBeVisible({ timeout: 10_000 });

  const closingTime = vendor.getByText('\u00a0UNTIL');
  const before = (await closingTime.textContent()) ?? '';

  // On another phone with the same account.
  await setFields(TABLES.users, id, { [users.availableUntil]: inMinutes(300) });
  await vendor.clock.install();
  await vendor.clock.fastForward('01:00:00');
  await expect(async () => {
    await vendor.clock.runFor(5000);
    await expect(closingTime).not.toHaveText(before, { timeout: 500 });
  }).toPass({ timeout: 10_000 });
  await expect(vendor.getByText('YOU ARE OPEN')).toBeVisible();
  expect((await userWith('vendor@plates.example'))[users.currentlyOpen]).toBe(true);
});
