import type { Locator } from '@playwright/test';
import { FIELDS } from '../app-definition/data-ids';
import { expect, type Phone, test } from './journey';
import { writes } from './service';

const { users } = FIELDS;

/** Enter leads from field to field, and sends the form from its button. */
async function signIn({ page, screen }: Phone, email: string, password: string) {
  await screen.getByRole('textbox', { name: 'Email' }).focus();
  await page.keyboard.press('Control+A');
  await page.keyboard.type(email);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Control+A');
  await page.keyboard.type(password);
  await page.keyboard.press('Enter');
  await expect(screen.getByRole('button', { name: 'LOG IN', exact: true })).toBeFocused();
  await page.keyboard.press('Enter');
}

test('a customer looks around without a mouse', async ({ openAs }) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).press('Enter');
  await expect(page.getByRole('group', { name: 'LOG IN' })).toBeFocused();

  await signIn(phone, 'customer@plates.example', 'wrong');
  const refusal = page.getByRole('alertdialog', { name: 'Invalid Email or Password' });
  await expect(refusal.getByRole('button', { name: 'OK' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(refusal).toBeHidden();
  await signIn(phone, 'customer@plates.example', 'roving-local');

  const place = screen.getByRole('combobox', { name: 'Search by landmark or address...' });
  await expect(place).not.toHaveValue('');
  await place.focus();
  await page.keyboard.press('Control+A');
  await page.keyboard.type('haysville');
  await expect(page.getByRole('listbox').getByRole('option')).toHaveCount(2);
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(place).toHaveValue(/Haysville/);

  // Within 5 miles there is no other.
  await screen.getByRole('combobox', { name: 'All Miles' }).focus();
  await page.keyboard.type('5 miles');
  await expect(screen.getByText('Taco Tornado')).toBeVisible();
  await expect(screen.getByText('Taco Royale')).toBeHidden();
  // The rest comes in the order in which one gets there from here, not from Haysville.
  await page.keyboard.press('Home');
  await expect(screen.getByRole('listitem').first()).toContainText('Taco Royale');

  // A screen begins with its bar, and whoever closes a card goes on where they were.
  const button = (name: string | RegExp) => screen.getByRole('button', { name });
  await button('Taco Royale').press('Enter');
  await expect(screen.getByRole('heading', { name: 'Taco Royale' })).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(button('Back')).toBeFocused();
  await button('Following').press('Enter');
  await expect(button(/^Follow$/)).toBeFocused();
  await button('GO NOW').press('Enter');
  await expect(button('WAZE')).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(button('Close')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(button('GO NOW')).toBeFocused();
});

test('nothing moves when it is pressed, and no card hides behind the tabs when it gets the focus', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('customer@plates.example');
  const place = async (part: Locator) => (await part.boundingBox()) as DOMRect;
  const tabs = screen.getByRole('tablist');
  const state = screen.getByRole('combobox', { name: 'Filter by State...' });
  await tabs.getByRole('tab', { name: 'Search' }).click();
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  // For its first moment, a screen takes no taps.
  await state.click({ trial: true });
  await screen.getByRole('heading', { name: 'Discover' }).scrollIntoViewIfNeeded();

  const { x, y, height } = await place(state);
  const heightOfTabs = 56;
  await page.setViewportSize({ width: 375, height: Math.ceil(y + height + heightOfTabs) });
  await page.mouse.move(x + 5, y + 5);
  await page.mouse.down();
  await expect(state).toBeFocused();
  expect(await place(state)).toMatchObject({ x, y });
  await page.mouse.up();
  await page.keyboard.press('Escape');

  await page.setViewportSize({ width: 375, height: 500 });
  for (let stop = 0; stop < 8; stop += 1) {
    await page.keyboard.press('Tab');
    const focused = await place(page.locator(':focus'));
    expect(focused.y + focused.height).toBeLessThanOrEqual((await place(tabs)).y);
  }
});

test('a vendor sets the closing time without a mouse', async ({ openAs }) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await screen.getByRole('button', { name: 'LOG IN or SIGN UP' }).press('Enter');
  await signIn(phone, 'vendor@plates.example', 'roving-local');
  await screen.getByRole('button', { name: 'Closing time' }).press('Enter');

  const closingTime = screen.getByRole('button', { name: /, 20\d\d .* [AP]M$/ });
  await closingTime.press('Enter');
  const field = page.getByLabel('Available until').locator('input');
  await expect(field).toBeFocused();
  await page.keyboard.type('122420300630PM');
  await page.keyboard.press('Enter');
  await expect(closingTime).toHaveText('Tue, Dec 24, 2030 6:30 PM');
  await expect(closingTime).toBeFocused();

  await screen.getByRole('button', { name: 'SET' }).press('Enter');
  await expect(screen.getByText('CONFIRM LOCATION')).toBeHidden();
  // The followers know already that the vendor is open.
  const [, update, ...others] = await writes();
  expect(update.body).toEqual({
    [users.availableUntil]: '2030-12-24T18:30:00-06:00',
    [users.currentLocation]: expect.objectContaining({ name: 'Douglas Ave & Main St' }),
  });
  expect(others).toEqual([]);
});

test('screens change at once, and no picture moves, for people who have asked for less motion', async ({
  openAs,
}) => {
  const phone = await openAs('guest', { reducedMotion: 'reduce' });
  const { page, screen } = phone;
  const start = screen.getByRole('button', { name: 'LOG IN or SIGN UP' });
  await start.focus();
  const places = page.evaluate(async () => {
    const seen = new Set<number>();
    for (let frame = 0; frame < 40; frame += 1) {
      await new Promise(requestAnimationFrame);
      const screen = document.querySelector('[data-testid="top-screen"]');
      if (screen) seen.add(screen.getBoundingClientRect().x);
    }
    return seen.size;
  });
  await page.keyboard.press('Enter');
  // Where the new screen is drawn first, and where it belongs.
  expect(await places).toBeLessThanOrEqual(2);

  await signIn(phone, 'closed@plates.example', 'roving-local');
  const drawing = screen.getByRole('button', { name: 'GO', exact: true }).locator('svg');
  const looks = await drawing.evaluate(async (svg) => {
    const seen = new Set<string>();
    for (let frame = 0; frame < 20; frame += 1) {
      await new Promise(requestAnimationFrame);
      seen.add(svg.innerHTML);
    }
    return seen.size;
  });
  expect(looks).toBe(1);
});
