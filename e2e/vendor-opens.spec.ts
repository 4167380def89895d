import { FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, pickPlace, test } from './journey';
import { answerNext, setFields, userWith, writes } from './service';

const { users } = FIELDS;

const updatesOf = async () => (await writes()).filter(({ method }) => method === 'PUT');

test('a vendor closes, opens at another place, and the followers hear of it', async ({
  openAs,
}) => {
  const vendor = await openAs('vendor@plates.example');
  await expect(vendor.screen.getByText('YOU ARE OPEN')).toBeVisible();

  await vendor.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(vendor.screen.getByText('YOU ARE CLOSED')).toBeVisible();
  expect(await userWith('vendor@plates.example')).toMatchObject({
    [users.currentlyOpen]: null,
    [users.currentLocation]: null,
    [users.permanentLocationAndTime]: null,
  });

  const customer = await openAs('customer@plates.example');
  await expect(customer.screen.getByText('Prairie Fire Grill')).toBeVisible();
  await expect(customer.screen.getByText('Taco Royale')).toBeHidden();
  const elsewhere = await openAs('customer@plates.example');
  await elsewhere.screen.getByText('Prairie Fire Grill').click();
  await expect(elsewhere.screen.getByText('GO NOW')).toBeVisible();

  // Without a place nothing opens.
  await vendor.screen.getByRole('button', { name: 'GO' }).click();
  await expect.poll(async () => (await updatesOf()).length).toBe(2);
  await expect(vendor.screen.getByText('CONFIRM LOCATION')).toBeHidden();

  await pickPlace(vendor, '3400 E Harry St');
  await vendor.screen.getByRole('button', { name: 'GO' }).click();
  await expect(vendor.screen.getByText('CONFIRM LOCATION')).toBeVisible();
  await expect(vendor.screen.getByPlaceholder('Pick your location...')).toHaveValue(/3400 E Harry/);

  const written = (await writes()).length;

  // A refused opening tells nobody, and can be tried again.
  await answerNext({ method: 'PUT', path: '/tables/', answer: { status: 500, body: {} } });
  await vendor.screen.getByRole('button', { name: 'SET' }).click();
  await expect(vendor.page.getByText('Action Cannot Be Completed')).toBeVisible();
  await vendor.screen.getByRole('button', { name: 'SET' }).click();
  await expect(vendor.screen.getByText('YOU ARE OPEN')).toBeVisible();
  await expect(vendor.screen.getByText('LOCATED AT\u00a0\n3400 E Harry')).toBeVisible();

  // The message leads to the list, where the vendor is now, also if that is in front already.
  for (const { page, screen } of [customer, elsewhere]) {
    await page.getByRole('button', { name: 'Taco Royale\u00a0is open now!' }).click();
    await expect(screen.getByText('Taco Royale', { exact: true })).toBeVisible();
    await expect(screen.getByText('GO NOW')).toBeHidden();
  }
  const [refused, update, push, ...others] = (await writes()).slice(written);
  expect(refused.status).toBe(500);
  expect(update.body).toMatchObject({ [users.currentlyOpen]: true });
  const hours = (Date.parse(update.body[users.availableUntil]) - Date.now()) / 3_600_000;
  expect(hours).toBeCloseTo(3, 1);
  expect(push.path).toMatch(/notifications$/);
  expect(others).toEqual([]);
});

test('two phones of one vendor agree, and an opening that was cancelled is told to nobody', async ({
  openAs,
}) => {
  const truck = await openAs('vendor@plates.example');
  const office = await openAs('vendor@plates.example');
  await office.screen.getByRole('button', { name: 'Edit location' }).click();
  await expect(office.screen.getByText('CONFIRM LOCATION')).toBeVisible();
  await truck.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(truck.screen.getByText('YOU ARE CLOSED')).toBeVisible();

  // Customers would see the new time, whether the vendor is open or not.
  await office.screen.getByRole('button', { name: 'SET' }).click();
  await expect(office.screen.getByText('YOU ARE OPEN')).toBeVisible();
  await expect(truck.screen.getByText('YOU ARE OPEN')).toBeVisible();
  await office.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(truck.screen.getByText('YOU ARE CLOSED')).toBeVisible();

  await pickPlace(truck, '3400 E Harry St');
  await truck.screen.getByRole('button', { name: 'GO' }).click();
  await expect(truck.screen.getByText('CONFIRM LOCATION')).toBeVisible();
  await answerNext({ method: 'PUT', path: '/tables/', delay: 2000 });
  await truck.screen.getByRole('button', { name: 'SET' }).click();
  await truck.screen.getByRole('button', { name: 'Close' }).click();
  await expect(truck.screen.getByText('YOU ARE CLOSED')).toBeVisible();
  // The closing time goes with a write of its own.
  await expect
    .poll(() => userWith('vendor@plates.example'))
    .toMatchObject({ [users.currentlyOpen]: null, [users.availableUntil]: null });
  expect((await writes()).filter(({ path }) => path.endsWith('notifications'))).toEqual([]);
});

test('a vendor without approval stays on the logo', async ({ openAs }) => {
  const { page, screen } = await openAs('pending@plates.example');
  await page.clock.install();
  const account = page.waitForResponse(new RegExp(`componentId=${SCREENS.loadingScreen.id}`));
  await page.goto('/');
  await (await account).finished();
  // Approved people go on after one second.
  await page.clock.runFor(10_000);
  await expect(screen.getByText(/WELCOME|YOU ARE/)).toHaveCount(0);
});

const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

test('a vendor closes when the time is over, and keeps the place', async ({ openAs }) => {
  const { id } = await userWith('vendor@plates.example');
  await setFields(TABLES.users, id, { [users.availableUntil]: inMinutes(8 / 60) });

  const { screen } = await openAs('vendor@plates.example');
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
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
  await expect(vendor.screen.getByText('YOU ARE OPEN')).toBeVisible();

  const closingTime = vendor.screen.getByText('\u00a0UNTIL');
  const before = (await closingTime.textContent()) ?? '';

  // On another phone with the same account.
  await setFields(TABLES.users, id, { [users.availableUntil]: inMinutes(300) });
  await vendor.page.clock.install();
  await vendor.page.clock.fastForward('01:00:00');
  await expect(async () => {
    await vendor.page.clock.runFor(5000);
    await expect(closingTime).not.toHaveText(before, { timeout: 500 });
  }).toPass();
  await expect(vendor.screen.getByText('YOU ARE OPEN')).toBeVisible();
  expect((await userWith('vendor@plates.example'))[users.currentlyOpen]).toBe(true);
});
