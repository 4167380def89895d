import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, pressBack, test } from './journey';
import { answerNext, listRecords, setFields, userWith, writes } from './service';

const { users, reviews } = FIELDS;

test('words that were erased after a failure are not sent', async ({ openAs }) => {
  const { page, screen } = await openAs('customer@plates.example');
  await screen.getByRole('tab', { name: 'Search' }).click();
  await screen.getByRole('button', { name: 'Wheat State Burgers' }).click();
  await screen.getByText('Leave a review').click();
  await expect(screen.getByRole('button', { name: 'Follow' })).toBeHidden();
  await screen.getByText('Leave a review').click();
  const comment = screen.getByPlaceholder('Enter your comment(s)...');
  await screen.getByRole('radio', { name: '4 of 5' }).click();
  await comment.fill('Never again!');

  await page.context().setOffline(true);
  await screen.getByRole('button', { name: 'SUBMIT' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(comment).toHaveValue('Never again!');
  await comment.fill('');
  await page.context().setOffline(false);
  await screen.getByRole('button', { name: 'SUBMIT' }).click();

  await expect(screen.getByText('Casey\u00a0-\u00a04/5')).toBeVisible();
  const review = (await listRecords(TABLES.reviews)).at(-1);
  expect(review).toMatchObject({ [reviews.rating]: 4, [reviews.comment]: null });
});

test('a first choice that was refused is sent with the next tap', async ({ openAs }) => {
  const { id } = await userWith('vendor@plates.example');
  await setFields(TABLES.users, id, { [users.cuisine]: null });
  const { page, screen } = await openAs('vendor@plates.example');
  await screen.getByRole('tab', { name: 'Profile' }).click();
  await screen.getByRole('button', { name: 'Settings' }).click();
  await screen.getByRole('button', { name: 'Edit Cuisine' }).click();
  await screen.getByRole('combobox').selectOption('Seafood');

  await answerNext({ method: 'PUT', path: TABLES.users, answer: { status: 500 } });
  await screen.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(screen.getByRole('combobox').locator('option:checked')).toHaveText('Seafood');
  await screen.getByRole('button', { name: 'Update' }).click();
  await expect(screen.getByRole('button', { name: 'Seafood', exact: true })).toBeVisible();
  const [refused, repeated] = (await writes()).slice(-2);
  expect(repeated).toMatchObject({ status: 200, body: refused.body });
});

test('a card that was closed before its answer came takes no other screen with it', async ({
  openAs,
}) => {
  const phone = await openAs('customer@plates.example');
  const { page, screen } = phone;
  await page.route(new RegExp(`${TABLES.reviews}/\\d+`), async (route) => {
    if (route.request().method() === 'DELETE') await pressBack(phone);
    await route.continue();
  });
  await screen.getByRole('tab', { name: 'Profile' }).click();
  await screen.getByRole('listitem').getByRole('button', { name: 'Delete' }).first().click();
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect
    .poll(async () => (await writes()).at(-1))
    .toMatchObject({ method: 'DELETE', status: 200 });

  await screen.getByText('2 following').click();
  await expect(screen.getByText('Following (2)')).toBeVisible();
  await pressBack(phone);
  await expect(screen.getByText('My Reviews (2)')).toBeVisible();
});
