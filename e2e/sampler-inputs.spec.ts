import type { Locator } from '@playwright/test';
import { expect, type Phone, test } from './journey';
import { writes } from './service';

/** What the service was told about dishes. */
const stored = async () =>
  (await writes()).filter(({ path }) => path.includes('t_dishes')).map(({ body }) => body);

async function choose({ page }: Phone, button: Locator, file: string) {
  const choosing = page.waitForEvent('filechooser');
  await button.click();
  await (await choosing).setFiles(file);
}

test('inputs take what they are for, and a form stores it with its file', async ({ openAs }) => {
  const phone = await openAs('customer@plates.example');
  const { page, screen } = phone;
  await page.goto('/?sampler=inputs');
  for (const [placeholder, typed, shown] of [
    ['How many...', '1x2.5', '12.5'],
    ['A name for links...', 'Taco Truck', 'taco truck'],
    ['A code...', 'abcdefg', 'abcde'],
  ]) {
    await screen.getByPlaceholder(placeholder).pressSequentially(typed);
    await expect(screen.getByPlaceholder(placeholder)).toHaveValue(shown);
  }
  await expect(screen.getByText('You have entered 12.5')).toBeVisible();

  for (const [name, shown] of [
    ['A date', 'Wednesday, May 1, 2024'],
    ['A short date', '05/01/2024'],
  ]) {
    await screen.getByRole('button', { name: `${name},` }).click();
    await page.getByRole('dialog').getByRole('textbox', { name }).fill('2024-05-01');
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(screen.getByRole('button', { name: `${name},` })).toHaveText(shown);
  }

  await screen.getByPlaceholder('Enter a name...').fill('A new dish');
  await choose(phone, screen.getByRole('button', { name: 'Choose File' }), 'README.md');
  await expect(screen.getByText('README.md')).toBeVisible();
  await screen.getByRole('button', { name: 'Add the dish' }).click();
  await expect(screen.getByText('A new dish')).toBeVisible();
  expect(await stored()).toMatchObject([
    { c_dish_name: 'A new dish', c_recipe: { filename: 'README.md' } },
  ]);
});

test('a component keeps what people enter for a button, or stores it at once', async ({
  openAs,
}) => {
  const phone = await openAs('customer@plates.example');
  const { page, screen } = phone;
  await page.goto('/?sampler=form-values');
  const names = screen.getByRole('textbox', { name: 'Name' });
  const recipes = screen.getByRole('button', { name: 'Choose a recipe' });

  await names.first().fill('Kept');
  await choose(phone, recipes.first(), 'README.md');
  await expect(screen.getByText('README.md')).toHaveCount(1);
  expect(await stored()).toEqual([]);
  await screen.getByRole('button', { name: 'Save' }).click();
  await expect(screen.getByText('Kept', { exact: true })).toBeVisible();

  await names.last().fill('Stored');
  await choose(phone, recipes.last(), 'package.json');
  await expect(screen.getByText('package.json')).toBeVisible();
  expect(await stored()).toMatchObject([
    { c_story: 'Kept' },
    { c_dish_name: 'Stored' },
    { c_recipe: { filename: 'package.json' } },
  ]);
});
