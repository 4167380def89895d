import { expect, test } from './journey';
import { requests } from './service';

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
  await expect(page.getByRole('heading', { name: '45 dishes' })).toBeVisible();
  await expect(page.getByText('Dinner 01')).toBeVisible();
  await expect(page.getByText('Nobody sees this.')).toHaveCount(0);

  const end = page.getByRole('button', { name: 'That is all' });
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('Lunch 25')).toBeVisible({ timeout: 500 });
    await expect(end).toBeInViewport({ timeout: 500 });
  }).toPass();
  expect(await pages()).toEqual(['0+20', '20+20', '40+20']);

  await page.getByText('Lunch 25').click();
  await expect(screen.getByRole('heading')).toHaveText('Lunch 25');
});

test('a table shows its rows page by page, and a tap acts on the row', async ({ openAs }) => {
  const { page, screen } = await openAs('guest');
  await page.goto('/?sampler=table');
  const [lunch, dinner] = [/^Lunch \d\d$/, /^Dinner \d\d$/].map((name) => page.getByText(name));
  const arrow = (direction: string, table = 0) =>
    page.getByRole('button', { name: `${direction} page` }).nth(table);

  await expect(lunch).toHaveCount(10);
  await expect(arrow('Previous')).toBeDisabled();
  await arrow('Next').click();
  await expect(lunch.first()).toHaveText('Lunch 11');
  await arrow('Next').click();
  await expect(lunch).toHaveCount(5);
  await expect(arrow('Next')).toBeDisabled();
  await arrow('Previous').click();
  await expect(lunch.first()).toHaveText('Lunch 11');

  // Twenty rows fill two pages: the third one is empty, and leads back.
  await arrow('Next', 1).click();
  await expect(dinner.first()).toHaveText('Dinner 11');
  await arrow('Next', 1).click();
  await expect(arrow('Next', 1)).toBeDisabled();
  await arrow('Previous', 1).click();
  await expect(dinner.first()).toHaveText('Dinner 11');

  await page.getByPlaceholder('Search by name...').fill('2');
  await expect(lunch).toHaveText(
    ['02', '12', '20', '21', '22', '23', '24', '25'].map((it) => `Lunch ${it}`),
  );
  await lunch.nth(2).click();
  await expect(screen.getByRole('heading')).toHaveText('Lunch 20');
});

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
});
