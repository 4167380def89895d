import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, type Person, type Phone, pickPlace, signIn, test } from './journey';
import { answerNext, requests, userWith, writes } from './service';

test('a vendor who closes without a connection is closed for everybody once it is back, also in a later run of the app', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('vendor@plates.example');
  await expect(screen.getByText('YOU ARE OPEN')).toBeVisible();
  const before = (await writes()).length;

  await page.route('**/db/**', (route) => route.abort());
  await screen.getByRole('button', { name: 'Stop' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await page.reload();
  expect(await writes()).toHaveLength(before);

  await page.unroute('**/db/**');
  await expect.poll(async () => (await writes()).length).toBe(before + 1);
  const { [FIELDS.users.currentLocation]: place } = await userWith('vendor@plates.example');
  expect(place).toBeNull();
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
});

/** Of one vendor who is open. The first of them has lost its connection since. */
async function openTwoPhones(openAs: (person: Person) => Promise<Phone>) {
  const phones = [await openAs('vendor@plates.example'), await openAs('vendor@plates.example')];
  const [{ page, screen }] = phones;
  await expect(screen.getByText('YOU ARE OPEN')).toBeVisible();
  await page.context().setOffline(true);
  return phones;
}

async function moveTo(place: string, phone: Phone) {
  const { screen } = phone;
  await screen.getByRole('button', { name: 'Stop' }).click();
  await pickPlace(phone, place);
  await screen.getByRole('button', { name: 'GO' }).click();
  await screen.getByRole('button', { name: 'SET' }).click();
  await expect(screen.getByText('YOU ARE OPEN')).toBeVisible();
}

test('a truck stays open where one phone has opened it while another had no connection to close it', async ({
  openAs,
}) => {
  const [first, second] = await openTwoPhones(openAs);
  await first.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(first.screen.getByText('YOU ARE CLOSED')).toBeVisible();

  await moveTo('3400 E Harry St', second);

  await first.page.context().setOffline(false);
  await expect(first.screen.getByText('3400 E Harry St')).toBeVisible();
  const { [FIELDS.users.currentlyOpen]: isOpen } = await userWith('vendor@plates.example');
  expect(isOpen).toBe(true);
});

test('a truck closes when one phone has closed it without a connection after another had opened it', async ({
  openAs,
}) => {
  const [first, second] = await openTwoPhones(openAs);
  await moveTo('3400 E Harry St', second);
  await first.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(first.screen.getByText('YOU ARE CLOSED')).toBeVisible();

  await first.page.context().setOffline(false);
  await expect(second.screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await expect(first.screen.getByText('YOU ARE CLOSED')).toBeVisible();
});

test('a vendor can go open although the first request for the sign was lost', async ({
  openAs,
}) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await page.route(/lottie/, (route) => route.abort(), { times: 1 });
  await signIn(phone, 'closed@plates.example');
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await expect(screen.getByRole('button', { name: 'GO' }).locator('svg')).toBeVisible();
});

test('a vendor who could not open without a connection stays closed until the next tap', async ({
  openAs,
}) => {
  const phone = await openAs('vendor@plates.example');
  const { page, screen } = phone;
  await screen.getByRole('button', { name: 'Stop' }).click();
  await pickPlace(phone, '3400 E Harry St');
  await screen.getByRole('button', { name: 'GO' }).click();
  await expect(screen.getByText('CONFIRM LOCATION')).toBeVisible();
  const before = (await writes()).length;

  await page.context().setOffline(true);
  await screen.getByRole('button', { name: 'SET' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await page.context().setOffline(false);

  // An opening that had been kept would come first.
  await screen.getByRole('button', { name: 'SET' }).click();
  await expect(screen.getByText('YOU ARE OPEN')).toBeVisible();
  await expect
    .poll(async () => (await writes()).slice(before).map(({ path, body }) => body.bodyText ?? path))
    .toEqual([expect.stringContaining(TABLES.users), expect.stringContaining('is open now!')]);
});

test('who opens the app while a gateway answers for the service stays signed in, and goes on once it is back', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('customer@plates.example');
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
  const { id } = await userWith('customer@plates.example');
  const path = `/tables/${TABLES.users}/${id}\\?`;
  await answerNext({ path, answer: { status: 404, body: '404 page not found' } });
  await answerNext({ path, answer: { status: 200 } });
  await page.reload();
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
});

test('planned spots that cannot be fetched are not called none', async ({ openAs }) => {
  const { screen } = await openAs('vendor@plates.example');
  const isForSpots = `${TABLES.scheduledSpots}\\?`;
  await answerNext({ method: 'GET', path: isForSpots, times: 2, answer: { status: 503 } });
  await screen.getByRole('tab', { name: 'Schedule' }).click();
  const refused = async () => (await requests()).filter(({ status }) => status === 503).length;
  await expect.poll(refused).toBeGreaterThan(1);
  await expect(screen.getByText('nothing scheduled')).toHaveCount(0);
  await expect(screen.getByText('Brewery Yard')).toBeVisible();
});

test('a window whose messages the service has refused asks for them again', async ({ openAs }) => {
  await answerNext({ path: '/messages$', answer: { status: 502 } });
  await openAs('guest');
  const streams = async () =>
    (await requests()).filter(({ path }) => path.endsWith('/messages')).map(({ status }) => status);
  await expect.poll(streams).toEqual([502, null]);
});

test('who logs out in one window is logged out in the others', async ({ openAs }) => {
  const { page, screen } = await openAs('customer@plates.example');
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
  const other = await page.context().newPage();
  await other.goto('/');
  const otherScreen = other.getByTestId('top-screen');
  await expect(otherScreen.getByText('Vendors Open Now!')).toBeVisible();

  await screen.getByRole('tab', { name: 'Profile' }).click();
  await screen.getByRole('button', { name: 'Settings' }).click();
  await screen.getByRole('button', { name: 'LOG OUT' }).click();
  await expect(otherScreen.getByRole('button', { name: 'LOG IN or SIGN UP' })).toBeVisible();
});
