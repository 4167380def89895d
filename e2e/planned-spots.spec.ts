import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, markerOf, type Phone, test } from './journey';
import { addressBehind } from './outside-links';
import { answerNext, listRecords, setFields, userWith, writes } from './service';

const { scheduledSpots, savedSpots } = FIELDS;

const inFront = ({ screen }: Phone) => ({
  button: (name: string) => screen.getByRole('button', { name }),
  row: (text: string) => screen.getByRole('listitem').filter({ hasText: text }),
});

async function pickTime(phone: Phone, label: string, time: string) {
  await inFront(phone).button(label).click();
  const field = phone.page.getByRole('dialog', { name: label }).locator('input');
  await field.fill(time);
  await field.press('Enter');
}

/** Opens the form for a new spot and says where and when. */
async function beginSpot(phone: Phone) {
  const { page, screen } = phone;
  await inFront(phone).button('Add location').click();
  await screen.getByLabel('Scheduled Location*').fill('3400 E Harry');
  await page.getByRole('option', { name: '3400 E Harry St' }).click();
  await pickTime(phone, 'Scheduled Time From*', '2030-12-24T11:00');
  await pickTime(phone, 'Scheduled Time Until*', '2030-12-24T14:30');
}

test('a vendor schedules a spot, changes it, repeats it and clears up', async ({ openAs }) => {
  const followers = [
    (await userWith('customer@plates.example')).id,
    (await userWith('forgot@plates.example')).id,
  ];
  const phone = await openAs('vendor@plates.example');
  const { page, screen } = phone;
  const { button, row } = inFront(phone);
  await screen.getByRole('tab', { name: 'Schedule' }).click();
  const before = (await writes()).length;

  await beginSpot(phone);
  await button('SCHEDULE SPOT').click();
  await expect(screen.getByText('This field is required.')).toHaveCount(1);
  await screen.getByLabel('Name*').fill('Winter Lunch');
  await screen.getByLabel('Description (Optional)').fill('Hot soup.');
  await screen.getByRole('checkbox', { name: 'Save for Repeat use' }).click();
  await button('SCHEDULE SPOT').click();
  await expect(row('Winter Lunch')).toContainText(
    '12/24/2030 11:00 AM - 12/24/2030 2:30 PM at 3400 E Harry St',
  );

  // A refused change keeps what was typed, and tells nobody.
  await row('Winter Lunch').getByRole('button', { name: 'Edit' }).click();
  const name = screen.getByLabel('Name of Spot*');
  await expect(name).toHaveValue('Winter Lunch');
  await name.fill('Winter Feast');
  // Once for the check of the values, and once for the change.
  await answerNext({ method: 'PUT', path: '/tables/', times: 2, answer: { status: 500 } });
  await button('UPDATE SCHEDULED SPOT').click();
  await page.getByText('Action Cannot Be Completed').click();
  await expect(name).toHaveValue('Winter Feast');
  await button('UPDATE SCHEDULED SPOT').click();
  await expect(row('Winter Feast')).toBeVisible();

  await button('View Saved Spots').click();
  await row('Winter Lunch').getByRole('button', { name: 'Repeat' }).click();
  await expect(screen.getByLabel('Name*')).toHaveValue('Winter Lunch');
  await pickTime(phone, 'Scheduled Time From*', '2031-12-24T11:00');
  await pickTime(phone, 'Scheduled Time Until*', '2031-12-24T14:30');
  await button('SCHEDULE SPOT').click();
  await expect(row('Winter Lunch')).toContainText('12/24/2031 11:00 AM - 12/24/2031 2:30 PM');

  // Exactly, for the icon in the row is called "Delete" and lies below a moment later.
  const confirmation = screen.getByRole('button', { name: 'DELETE', exact: true });
  await button('History').click();
  await row('Douglas Ave & Main St').getByRole('button', { name: 'Delete' }).click();
  await confirmation.click();
  await button('View Saved Spots').click();
  await row('Winter Lunch').getByRole('button', { name: 'Delete' }).click();
  await confirmation.click();
  await expect(row('Winter Feast')).toBeVisible();

  const told = (words: string) => ({
    body: { audience: followers, bodyText: `Taco Royale\u00a0${words}` },
  });
  const feast = { method: 'PUT', body: { [scheduledSpots.spotName]: 'Winter Feast' } };
  const nextYear = new Date('2031-12-24T11:00-06:00').toISOString();
  const lunch = (fields: typeof scheduledSpots | typeof savedSpots) => ({
    [fields.spotName]: 'Winter Lunch',
    [fields.description]: 'Hot soup.',
    [fields.cuisine]: 'Mexican',
    [fields.phoneNumber]: '316-555-0100',
  });
  expect((await writes()).slice(before)).toMatchObject([
    { method: 'POST', body: lunch(scheduledSpots) },
    told('scheduled a new spot'),
    { method: 'POST', body: lunch(savedSpots) },
    { ...feast, status: 500 },
    { ...feast, status: 200 },
    told('updated a scheduled spot'),
    { method: 'PUT', body: lunch(savedSpots) },
    {
      method: 'POST',
      body: { ...lunch(scheduledSpots), [scheduledSpots.scheduledTimeFrom]: nextYear },
    },
    told('scheduled a new spot'),
    { method: 'DELETE', path: expect.stringContaining(TABLES.scheduledSpots) },
    { method: 'DELETE', path: expect.stringContaining(TABLES.savedSpots) },
  ]);
});

test('a spot is announced once, even if it cannot be saved for another time', async ({
  openAs,
}) => {
  const phone = await openAs('vendor@plates.example');
  const { page, screen } = phone;
  const { button, row } = inFront(phone);
  await screen.getByRole('tab', { name: 'Schedule' }).click();
  await beginSpot(phone);
  await screen.getByLabel('Name*').fill('Winter Lunch');
  await screen.getByRole('checkbox', { name: 'Save for Repeat use' }).click();
  await answerNext({ method: 'POST', path: TABLES.savedSpots, answer: { status: 500 } });
  await button('SCHEDULE SPOT').click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(row('Winter Lunch')).toBeVisible();
});

test('a restart brings back the spot that was half typed, and not the one that was sent', async ({
  openAs,
}) => {
  const phone = await openAs('vendor@plates.example');
  const { page, screen } = phone;
  const { button, row } = inFront(phone);
  const name = screen.getByLabel('Name*');
  const restart = async () => {
    await page.reload();
    await screen.getByRole('tab', { name: 'Schedule' }).click();
    await button('Add location').click();
  };
  const isKept = (text: string) =>
    page.waitForFunction((words) => localStorage.getItem('root')?.includes(words), text);
  await screen.getByRole('tab', { name: 'Schedule' }).click();
  await beginSpot(phone);
  await name.fill('Winter Lunch');
  await isKept('Winter Lunch');

  await restart();
  await expect(name).toHaveValue('Winter Lunch');
  await expect(button('Scheduled Time From*')).toContainText('Dec 24, 2030 11:00 AM');
  await button('SCHEDULE SPOT').click();
  await expect(row('Winter Lunch')).toBeVisible();
  await isKept('"formInputs":{}');

  await restart();
  await expect(name).toBeVisible();
  await expect(name).toHaveValue('');

  // The same after something was sent.
  await button('Close').click();
  await row('Winter Lunch').getByRole('button', { name: 'Edit' }).click();
  await expect(screen.getByLabel('Name of Spot*')).toHaveValue('Winter Lunch');
  await button('UPDATE SCHEDULED SPOT').click();
  await button('Add location').click();
  await name.fill('Spring Brunch');
  await isKept('Spring Brunch');
  await restart();
  await expect(name).toHaveValue('Spring Brunch');
});

test('a customer finds a planned spot, the way there, and its vendor', async ({ openAs }) => {
  const spots = await listRecords(TABLES.scheduledSpots);
  const market = spots.find((spot) => spot[scheduledSpots.spotName] === 'Evening Market');
  const address = '100 Main St #4 & 5th, Wichita';
  await setFields(TABLES.scheduledSpots, market?.id, {
    [scheduledSpots.scheduledLocation]: {
      fullAddress: address,
      coordinates: { latitude: 37.7, longitude: -97.4 },
    },
  });
  const phone = await openAs('customer@plates.example');
  const { screen } = phone;
  const { button, row } = inFront(phone);

  await screen.getByRole('tab', { name: 'Schedule' }).click();
  await expect(row(address)).toContainText('Taco Royale');
  await screen.getByRole('button', { name: 'Map', exact: true }).click();
  await markerOf(phone, address).press('Enter');
  await button('Info').click();
  await expect(screen.getByText('Come hungry: street tacos and salsas.')).toBeVisible();
  await button('Close').click();
  await button('Directions').click();
  expect(await addressBehind(phone, 'WAZE')).toContain('ll=37.7,-97.4&');
  await button('Close').click();

  // The vendor is somewhere else until then.
  await button('Taco Royale').click();
  await button('GO NOW').click();
  expect(await addressBehind(phone, 'APPLE MAPS')).toContain('daddr=Douglas%20Ave%20%26%20Main');
  await button('Close').click();
  await button('Schedule').click();
  await expect(row(address)).toBeVisible();
  await button('Back').click();

  // Somebody who thinks better of it leaves no review behind.
  await button('Leave a review').click();
  await expect(screen.getByText('Sorted by most recent')).toBeVisible();
  await button('Leave a review').click();
  await screen.getByRole('radio', { name: '4 of 5' }).click();
  const reviews = (await listRecords(TABLES.reviews)).length;
  await button('CANCEL').click();
  await expect(button('CANCEL')).toBeHidden();
  expect(await listRecords(TABLES.reviews)).toHaveLength(reviews - 1);
});

test('a new spot is in reach when everything is twice as large', async ({ openAs }) => {
  const phone = await openAs('vendor@plates.example', { viewport: { width: 188, height: 334 } });
  await phone.screen.getByRole('tab', { name: 'Schedule' }).click();
  await expect(inFront(phone).button('Add location')).toBeInViewport({ ratio: 1 });
});
