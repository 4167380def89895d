import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { listRecords, requests, setFields } from './service';

/** The pages of the sampler's dishes that were asked for since the last look. */
let seen = 0;
async function pages(): Promise<string[]> {
  const sent = (await requests()).filter(({ path }) => path.endsWith('/t_dishes'));
  const asked = sent.slice(seen).map(({ query }) => {
    const parameters = new URLSearchParams(query);
    return `${parameters.get('offset') ?? 0}+${parameters.get('limit')}`;
  });
  seen = sent.length;
  return [...new Set(asked)];
}
test.beforeEach(() => {
  seen = 0;
});

test('a screen that is one long list brings its rows in pages', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=list-body');
  // Nothing covers it.
  await page.getByRole('heading', { name: '45 dishes' }).click({ trial: true });
  await expect(page.getByText('Dinner 01')).toBeVisible();
  await expect(page.getByText('Nobody sees this.')).toHaveCount(0);

  const end = page.getByRole('button', { name: 'That is all' });
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('Lunch 25')).toBeVisible({ timeout: 500 });
    await expect(end).toBeInViewport({ timeout: 500 });
  }).toPass();
  expect(await pages()).toEqual(['0+20', '19+21', '39+21']);

  await page.getByText('Lunch 25').click();
  await expect(screen.getByRole('heading', { name: 'Lunch 25' })).toBeVisible();
  await pages();
  await screen.getByRole('button', { name: 'CLOSE' }).click();
  await expect.poll(pages).toContain('0+60');
  await expect(screen.getByText('Lunch 25')).toBeInViewport();
});

/** Moves one finger over the page, and lifts it. */
async function drag(page: Page, from: { x: number; y: number }, to: { x: number; y: number }) {
  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: (typeof from)[]) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  for (let part = 0.1; part <= 1; part += 0.1) {
    await touch('touchMove', {
      x: from.x + (to.x - from.x) * part,
      y: from.y + (to.y - from.y) * part,
    });
  }
  await touch('touchEnd');
}

test('pulling a long list down at its top brings it up to date', async ({ openAs }) => {
  const { page, screen } = await openAs('guest', { hasTouch: true });
  await page.goto('/?sampler=list-body');
  const first = screen.getByText('Dinner 01');
  await expect(first).toBeVisible();
  const dish = (await listRecords('t_dishes')).find((it) => it.c_dish_name === 'Dinner 01');
  await setFields('t_dishes', dish?.id, { c_dish_name: 'Dinner 00' });
  await pages();

  const finger = { x: 180, y: 250 };
  await drag(page, finger, { x: 180, y: 300 });
  await drag(page, finger, { x: 350, y: 350 });
  await drag(page, finger, { x: 180, y: 50 });
  await expect(first).not.toBeInViewport();
  await drag(page, finger, { x: 180, y: 600 });
  await expect(first).toBeInViewport();
  expect(await pages()).toEqual([]);

  await drag(page, finger, { x: 180, y: 450 });
  await expect(screen.getByText('Dinner 00')).toBeVisible();
  expect(await pages()).toEqual(['0+20']);
});

test('a list that begins at its end brings all its rows, and stays there', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=reversed-list');
  await expect(screen.getByText('Lunch 25')).toBeInViewport();
  await expect(screen.getByRole('button', { name: 'That is all' })).toBeInViewport();
});

test('lists stand in rows, in columns and in each other, and know the tapped row', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=lists');
  await expect(screen.getByText('Dinner 03')).toBeVisible();
  const placesOf = async (position: number) => {
    const names = [1, 2, 3, 4, 5].map((it) => screen.getByText(`Lunch 0${it}`).nth(position));
    const boxes = await Promise.all(names.map((name) => name.boundingBox()));
    return boxes.map((box) => ({ x: box?.x, y: box?.y ?? 0 }));
  };
  const grid = await placesOf(0);
  expect([grid[2].y, grid[2].x, grid[4].x]).toEqual([grid[3].y, grid[0].x, grid[0].x]);
  // Both cells of a row are as high as the one with the longer text.
  const [first, second] = await Promise.all(
    [1, 2].map((it) =>
      screen
        .getByRole('button', { name: `Lunch 0${it}` })
        .first()
        .boundingBox(),
    ),
  );
  expect(first?.height).toBe(second?.height);

  const columns = await placesOf(1);
  expect([columns[2].x, columns[4].x, columns[3].x]).toEqual([
    columns[0].x,
    columns[0].x,
    columns[1].x,
  ]);
  expect(columns[2].y).toBeLessThan(columns[3].y);

  const notes = screen.getByPlaceholder('A note for this menu...');
  await notes.first().fill('Until three');
  await expect(screen.getByText('Until three')).toHaveCount(1);
  await expect(notes.last()).toHaveValue('');
  for (const name of ['Lunch 02', 'Dinner 02']) {
    await screen.getByText(name).first().click();
    await expect(screen.getByRole('heading', { name })).toBeVisible();
    await screen.getByRole('button', { name: 'CLOSE' }).click();
  }
});

test('a table shows its rows page by page, and a tap acts on the row', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=table');
  const lunch = page.getByRole('button', { name: /^Lunch \d\d$/ });
  const dinner = page.getByText(/^Dinner \d\d$/);
  const arrow = (direction: string, table = 0) =>
    page.getByRole('button', { name: `${direction} page` }).nth(table);
  // As slow as a finger: a press right after another one does nothing.
  const goOn = (table?: number) => arrow('Next', table).click({ delay: 100 });

  await expect(lunch).toHaveCount(10);
  await expect(arrow('Previous')).toBeDisabled();
  await goOn();
  await expect(lunch.first()).toHaveText('Lunch 11');
  await goOn();
  await expect(lunch).toHaveCount(5);
  await expect(arrow('Next')).toBeDisabled();
  const asked: string[] = [];
  await expect(async () => {
    asked.push(...(await pages()));
    expect(asked).toEqual(expect.arrayContaining(['0+10', '10+10', '20+10', '30+10']));
  }).toPass();
  await arrow('Previous').click();
  await expect(lunch.first()).toHaveText('Lunch 11');
  expect(await pages()).not.toContain('10+10');

  // Twenty rows fill two pages: the third one is empty, and leads back.
  await goOn(1);
  await expect(dinner.first()).toHaveText('Dinner 11');
  await goOn(1);
  await expect(arrow('Next', 1)).toBeDisabled();
  await arrow('Previous', 1).click();
  await expect(dinner.first()).toHaveText('Dinner 11');

  await page.getByPlaceholder('Search by name...').fill('2');
  await expect(lunch).toHaveText(
    ['02', '12', '20', '21', '22', '23', '24', '25'].map((it) => `Lunch ${it}`),
  );
  await lunch.nth(2).click();
  await expect(screen.getByRole('heading', { name: 'Lunch 20' })).toBeVisible();
});

test('a frozen name stands beside the values of its record, however high they are', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=table');
  const halves = [/^Lunch 08$/, /^\$4.50 Grandmother/].map((name) =>
    screen.getByRole('button', { name }),
  );
  await expect(async () => {
    const [name, values] = await Promise.all(halves.map((half) => half.boundingBox()));
    expect(name).toMatchObject({ y: values?.y, height: values?.height });
    expect(name?.height).toBeGreaterThan(55);
  }).toPass();
});
