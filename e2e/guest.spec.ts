import { SCREENS } from '../app-definition/screen-ids';
import { expect, markerOf, test } from './journey';
import { requests, writes } from './service';

test('a guest who tells no location looks around in a picked city', async ({ openAs }) => {
  const phone = await openAs('guest', { permissions: [] });
  const { page, screen } = phone;
  await screen.getByRole('button', { name: 'explore first' }).click();

  const place = screen.getByRole('combobox', { name: 'Search by landmark or address...' });
  const rows = screen.getByRole('listitem');
  const city = page.getByRole('option', { name: /Derby/ }).first();
  await place.fill('derby');
  await expect(city).toBeVisible();
  await expect(rows).toHaveCount(0);
  await city.click();
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  await screen.getByRole('combobox', { name: 'All Miles' }).selectOption('5 miles');
  await expect(rows).toHaveText([/Sunny Side Wagon.*Derby/, /Taco Tornado.*Haysville/]);
  await rows.getByText('Sunny Side Wagon').click();
  await expect(screen.getByText('currently located at')).toBeVisible();
  await screen.getByRole('button', { name: 'GO NOW' }).click();
  await screen.getByRole('button', { name: 'Close' }).click();
  await screen.getByRole('button', { name: 'Back' }).click();
  await expect(place).toHaveValue(/Derby/);
  await expect(rows).toHaveCount(2);

  await screen.getByRole('button', { name: 'Map', exact: true }).click();
  await markerOf(phone, /^Taco Royale, Douglas Ave/).press('Enter');
  await screen.getByText('Taco Royale').click();
  await screen.getByRole('button', { name: 'Picture 1', exact: true }).click();
  await expect(screen.getByRole('img', { name: 'Photo' })).toBeInViewport();
  await screen.getByRole('button', { name: 'Close' }).click();
  await screen.getByRole('button', { name: 'GO NOW' }).click();
  await expect(screen.getByRole('button', { name: 'GOOGLE MAPS' })).toBeVisible();
  await screen.getByRole('button', { name: 'Close' }).click();
  await screen.getByRole('button', { name: 'Back' }).click();
  await screen.getByRole('button', { name: 'Close' }).click();

  await screen.getByRole('tab', { name: 'Search' }).click();
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  await screen.getByRole('combobox').selectOption('Arkansas');
  await expect(screen.getByText('Ozark Smoke')).toBeVisible();
  await expect(screen.getByText('Taco Royale')).toBeHidden();
  await screen.getByRole('button', { name: 'Search' }).click();
  await screen.getByRole('searchbox').fill('sushi');
  await expect(rows).toHaveText([/Somewhere Sushi/]);

  await screen.getByRole('tab', { name: 'Schedule' }).click();
  await expect(screen.getByText(/to access vendor scheduled spots!$/)).toBeVisible();
  await screen.getByRole('tab', { name: 'Profile' }).click();
  // The screen before has a button of the same name.
  await expect(screen.getByText(/to access your profile page!$/)).toBeVisible();
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await expect(screen.getByPlaceholder('Enter email...')).toBeVisible();

  const sent = await requests();
  const withoutRecords = [SCREENS.noAccountScheduledSpotsSearch, SCREENS.noAccountProfile];
  expect(sent.filter(({ bearer }) => bearer !== null)).toEqual([]);
  expect(sent.filter(({ query }) => withoutRecords.some(({ id }) => query.includes(id)))).toEqual(
    [],
  );
  expect(await writes()).toEqual([]);
});
