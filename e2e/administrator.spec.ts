import { FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { expect, type Phone, pressBack, test } from './journey';
import { answerNext, listRecords, setFields, userWith, writes } from './service';

const { users, scheduledSpots, softwareVersions } = FIELDS;

const adminIconOf = ({ screen }: Phone) =>
  screen.getByRole('button', { name: 'Admin panel settings' });

test('the administrator writes to groups of people', async ({ openAs }) => {
  const phone = await openAs('admin@plates.example');
  const { page, screen } = phone;
  const adminIcon = adminIconOf(phone);
  const vendorButtons = screen.getByRole('button', { name: 'VENDOR PUSH NOTIFICATION' });

  await answerNext({ method: 'GET', path: TABLES.users, times: 6, delay: 1000 });
  await adminIcon.click();
  await vendorButtons.first().click();
  await adminIcon.click();
  await vendorButtons.nth(2).click();
  await adminIcon.click();
  await screen.getByRole('button', { name: 'USER PUSH NOTIFICATION' }).first().click();
  await adminIcon.click();
  await screen.getByRole('button', { name: 'HOLIDAY NOTIFICATION' }).click();

  const everybody = await listRecords(TABLES.users);
  const idsOf = (...accounts: string[]) =>
    everybody.filter(({ email }) => accounts.includes(email.split('@')[0])).map(({ id }) => id);
  const customers = idsOf('admin', 'customer', 'forgot');
  const everyId = everybody.map(({ id }) => id);
  const noApprovedVendors = [...customers, ...idsOf('pending')];
  const messages = [
    { audience: idsOf('closed', 'testvendor', 'early-bird', 'somewhere') },
    { audience: everyId.filter((id) => !noApprovedVendors.includes(id)) },
    { audience: customers },
    { audience: everyId, titleText: 'Roving Plates', bodyText: 'Happy New Year! 🎇' },
  ];
  // Each leaves when the service has said whom it is for: a later one may be the first.
  await expect
    .poll(async () => (await writes()).slice(-4).map(({ body }) => body))
    .toEqual(expect.arrayContaining(messages.map((message) => expect.objectContaining(message))));

  const news = page.getByRole('button', { name: 'Happy New Year! 🎇' });
  await news.click();
  await expect(news).toBeHidden();
  await expect(screen.getByText('Vendors Open Now!')).toBeVisible();
});

test('people with an older app are told of the new one', async ({ openAs }) => {
  const [version] = await listRecords(TABLES.softwareVersions);
  const announceVersion = (number: number) =>
    setFields(TABLES.softwareVersions, version.id, { [softwareVersions.versionNumber]: number });
  await announceVersion(1000);
  const phone = await openAs('customer@plates.example');
  await expect(phone.screen.getByText('New App Update Available')).toBeVisible();
  // Otherwise the notice would open again at once.
  await announceVersion(1);
  await pressBack(phone);
  await expect(phone.screen.getByText('Vendors Open Now!')).toBeVisible();
});

const HOUR = 60 * 60 * 1000;

const clock = (time: number) =>
  new Date(time).toLocaleTimeString('en-US', {
    hour: 'numeric',
    minute: '2-digit',
    timeZone: 'America/Chicago',
  });

test('the administrator reminds who has a spot today, and closes who forgot it', async ({
  openAs,
}) => {
  const now = Date.now();
  const spots = await listRecords(TABLES.scheduledSpots);
  const move = async (name: string, begin: number, end: number) => {
    const spot = spots.find((it) => it[scheduledSpots.spotName] === name);
    await setFields(TABLES.scheduledSpots, spot?.id, {
      [scheduledSpots.scheduledTimeFrom]: new Date(begin).toISOString(),
      [scheduledSpots.scheduledTimeUntil]: new Date(end).toISOString(),
    });
  };
  await move('Brewery Yard', now, now + HOUR);
  await move('Midnight Snack', now, now - HOUR);
  // At the same hour, but tomorrow: it is not listed.
  await move('Evening Market', now + 24 * HOUR, now + 25 * HOUR);

  const phone = await openAs('admin@plates.example');
  const { page, screen } = phone;
  const todaysSpots = screen.getByRole('button', { name: 'VENDOR PUSH NOTIFICATION' }).last();
  const spotUntil = (end: number) =>
    screen.getByRole('listitem').filter({ hasText: `${clock(now)} - ${clock(end)}` });
  await adminIconOf(phone).click();
  const before = (await writes()).length;

  // A spot that is over needs no reminder.
  await todaysSpots.click();
  await spotUntil(now - HOUR).click();
  await todaysSpots.click();
  await expect(spotUntil(now + HOUR)).toContainText('Taco Royale - Kansas');
  await spotUntil(now + HOUR).click();

  await screen.getByRole('button', { name: 'CLEAR OPEN VENDORS' }).click();
  const field = screen.getByRole('button', { name: 'Select some items...' });
  const overtime = page.getByRole('checkbox', { name: 'overtime@plates.example' });
  await answerNext({ method: 'PUT', path: TABLES.users, answer: { status: 500 } });
  await field.click();
  await overtime.click();
  // The dialog opens under the news that nothing was changed.
  await field.click();
  await page.getByRole('alert').click();
  await overtime.click();
  // With its only vendor gone, the list closes.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await screen.getByRole('button', { name: 'Back' }).click();
  await expect(todaysSpots).toBeVisible();

  const { id: tacoRoyale } = await userWith('vendor@plates.example');
  const { id: overtimeEats } = await userWith('overtime@plates.example');
  expect((await writes()).slice(before)).toMatchObject([
    { body: { audience: tacoRoyale, payload: { route: { target: SCREENS.loadingScreen.id } } } },
    { path: expect.stringMatching(`/${overtimeEats}$`), status: 500 },
    { path: expect.stringMatching(`/${overtimeEats}$`), body: { [users.currentlyOpen]: null } },
  ]);
});
