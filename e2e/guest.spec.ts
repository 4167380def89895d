import { expect, test } from '@playwright/test';
import { SCREENS } from '../app-definition/screen-ids';
import { requests, resetService, writes } from './service';

test.beforeEach(resetService);

test('a guest who tells no location looks around in a picked city', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'explore first' }).click();

  const place = page.getByRole('combobox', { name: 'Search by landmark or address...' });
  const rows = page.getByRole('listitem');
  const city = page.getByRole('option', { name: /Derby/ }).first();
  await place.fill('derby');
  await expect(city).toBeVisible();
  await expect(rows).toHaveCount(0);
  await city.click();
  await expect(page.getByText('Taco Royale')).toBeVisible();
  await page.getByRole('combobox', { name: 'All Miles' }).selectOption('5 miles');
  await expect(rows).toHaveText([/Sunny Side Wagon.*Derby/, /Taco Tornado.*Haysville/]);
  await rows.getByText('Sunny Side Wagon').click();
  await expect(page.getByText('currently located at')).toBeVisible();
  await page.getByRole('button', { name: 'GO NOW' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(place).toHaveValue(/Derby/);
  await expect(rows).toHaveCount(2);

  await page.getByRole('button', { name: 'Map', exact: true }).click();
  await page.getByRole('button', { name: /^Taco Royale, Douglas Ave/ }).press('Enter');
  await page.getByText('Taco Royale').last().click();
  await page.getByRole('button', { name: 'Picture 1', exact: true }).click();
  await expect(page.getByRole('img', { name: 'Photo' })).toBeInViewport();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'GO NOW' }).click();
  await expect(page.getByRole('button', { name: 'GOOGLE MAPS' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('tab', { name: 'Search' }).click();
  await expect(page.getByText('Taco Royale')).toBeVisible();
  await page.getByRole('combobox').selectOption('Arkansas');
  await expect(page.getByText('Ozark Smoke')).toBeVisible();
  await expect(page.getByText('Taco Royale')).toBeHidden();
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('sushi');
  await expect(rows).toHaveText([/Somewhere Sushi/]);

  await page.getByRole('tab', { name: 'Schedule' }).click();
  await expect(page.getByText(/to access vendor scheduled spots!$/)).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  // The screen before has a button of the same name.
  await expect(page.getByText(/to access your profile page!$/)).toBeVisible();
  await page.getByRole('button', { name: 'LOG IN or SIGN UP' }).click();
  await expect(page.getByPlaceholder('Enter email...')).toBeVisible();

  const sent = await requests();
  const withoutRecords = [SCREENS.noAccountScheduledSpotsSearch, SCREENS.noAccountProfile];
  expect(sent.filter(({ bearer }) => bearer !== null)).toEqual([]);
  expect(sent.filter(({ query }) => withoutRecords.some(({ id }) => query.includes(id)))).toEqual(
    [],
  );
  expect(await writes()).toEqual([]);
});
