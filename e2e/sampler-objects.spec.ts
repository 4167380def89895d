import { expect, test } from './journey';
import { listRecords, writes } from './service';

test('objects with places of their own make room for those that grow or come', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=positions');
  const distance = async () => {
    const [board, button] = await Promise.all([
      screen.getByText('Today:').boundingBox(),
      screen.getByRole('button', { name: 'See all dishes' }).boundingBox(),
    ]);
    return Math.round((button?.y ?? 0) - (board?.y ?? 0));
  };
  const asDesigned = 207;
  await expect.poll(distance).toBe(asDesigned);

  // Two more lines of text, and a card of 57 points.
  await screen.getByPlaceholder('Write on the board...').fill('Soup of the day, '.repeat(6));
  await expect.poll(distance).toBe(asDesigned + 2 * 25 + 57);
  await screen.getByPlaceholder('Write on the board...').fill('');
  await expect.poll(distance).toBe(asDesigned);

  for (const [width, count] of [
    [768, 1],
    [1280, 0],
  ]) {
    await page.setViewportSize({ width, height: 900 });
    await expect(screen.getByText('Only tablets show this.')).toHaveCount(count);
  }
});

test('boxes are tapped as one, and show what stands on other screens', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=boxes');
  await expect(screen.getByText('Closed on Mondays')).toBeVisible();
  await expect(screen.getByText('Lunch 02')).toBeVisible();
  // On one of the shapes beside the words.
  await screen
    .getByRole('button', { name: 'All our dishes' })
    .click({ position: { x: 20, y: 20 } });
  await expect(screen.getByRole('heading', { name: '45 dishes' })).toBeVisible();
});

test('pages show in frames that keep to themselves, and a video leaves the rest alone', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('guest');
  await page.route(/example\.(com|org)/, (route) =>
    route.fulfill({ contentType: 'text/html', body: `<p>${route.request().url()}</p>` }),
  );
  await page.goto('/?sampler=media');
  const pageIn = (title: string) => screen.locator(`iframe[title="${title}"]`);
  await expect(pageIn('Example').contentFrame().getByText('https://example.com/')).toBeVisible();
  await expect(pageIn('Photo')).toHaveAttribute('src', /\?orient/);
  await expect(pageIn('Script')).not.toHaveAttribute('src');
  const recipe = screen.getByRole('link', { name: 'Recipe' });
  await expect(recipe).toHaveAttribute('href', /\.pdf/);
  await expect(recipe).toHaveAttribute('target', '_blank');

  const steps = await page.evaluate(() => history.length);
  await screen.getByPlaceholder('An address...').fill('example.org/today');
  const typed = pageIn('Typed').contentFrame();
  await expect(typed.getByText('https://example.org/today')).toBeVisible();
  await screen.getByPlaceholder('An address...').fill('example.org/a menu');
  await expect(typed.getByText('https://example.org/a%20menu')).toBeVisible();
  expect(await page.evaluate(() => history.length)).toBe(steps);

  await expect(screen.getByText('unsupported platform')).toBeVisible();
  await expect(screen.getByText('What stands below a video is always there')).toBeVisible();

  await screen.getByRole('button', { name: 'All dishes' }).click();
  await expect(screen.getByRole('heading', { name: '45 dishes' })).toBeVisible();
});

test('what cannot be drawn costs its own place, and a broken screen leads back', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler');
  await screen.getByText('What cannot be drawn').click();
  await expect(screen.getByText('Error rendering: Broken')).toBeVisible();
  await expect(screen.getByText('Missing component: sampler.Undescribed')).toBeVisible();
  await expect(screen.getByText('Nobody sees this.')).toHaveCount(0);
  await expect(screen.getByText('This is still there.')).toBeVisible();
  await screen.getByRole('button', { name: 'Back' }).click();

  await screen.getByText('A screen that fails').click();
  // Where only the start lies below, the first tap tries again.
  await screen.getByText('Something went wrong. Tap to go back.').click();
  await screen.getByText('Something went wrong. Tap to go back.').click();
  await expect(screen.getByText('What cannot be drawn')).toBeVisible();
});

test('components of the library act on the record that they show', async ({ openAs }) => {
  const { page, screen } = await openAs('customer@plates.example');
  await page.goto('/?sampler=material');
  const second = screen.getByRole('listitem').filter({ hasText: 'Dinner 02' });
  const opened = screen.getByRole('heading', { name: 'Dinner 02' });
  for (const button of [
    ...['Avatars', 'Chips'].map((_, position) => second.nth(position).getByRole('button')),
    second.getByRole('button', { name: 'Open' }),
  ]) {
    await button.click();
    await expect(opened).toBeVisible();
    await screen.getByRole('button', { name: 'CLOSE' }).click();
  }

  const dishes = await listRecords('t_dishes');
  const idOf = (name: string) => dishes.find((it) => it.c_dish_name === name)?.id;
  await second.getByRole('switch').click();
  await expect(second.getByRole('switch')).toBeChecked();
  await screen.getByRole('switch').first().click();
  await expect(screen.getByRole('switch').first()).not.toBeChecked();
  await expect
    .poll(async () => (await writes()).slice(-2))
    .toMatchObject([
      { path: expect.stringMatching(`/${idOf('Dinner 02')}$`), body: { c_vegetarian: true } },
      { path: expect.stringMatching(`/${idOf('Dinner 01')}$`), body: { c_vegetarian: null } },
    ]);

  await screen.getByRole('button', { name: 'New dish' }).click();
  await expect(screen.getByRole('button', { name: 'Add the dish' })).toBeVisible();
});
