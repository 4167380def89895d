import { DATASOURCE, FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, test } from './journey';
import { answerNext, linkedUsers, listRecords, userWith, writes } from './service';

const { users, reviews } = FIELDS;

test('a customer discovers and follows a vendor, and leaves its first review', async ({
  openAs,
}) => {
  const customer = await userWith('customer@plates.example');
  const vendor = await userWith('closed@plates.example');
  const { page, screen } = await openAs('customer@plates.example');

  // The customer's own state comes first, without another whose name holds it.
  await screen.getByRole('tab', { name: 'Search' }).click();
  await expect(screen.getByText('Wheat State Burgers')).toBeVisible();
  await screen.getByRole('button', { name: 'Search' }).click();
  await screen.getByRole('searchbox').fill('arkansas');
  await expect(screen.getByText('nothing to see here')).toBeVisible();
  await screen.getByRole('combobox').selectOption('Arkansas');
  await expect(screen.getByText('Ozark Smoke')).toBeVisible();
  await screen.getByRole('combobox').selectOption('Kansas');

  await screen.getByRole('searchbox').fill('wheat');
  await expect(screen.getByRole('listitem')).toHaveCount(1);
  await screen.getByRole('switch', { name: 'Follow' }).click();
  await expect.poll(() => linkedUsers(vendor.id, users.followers)).toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).toContain(vendor.id);

  await screen.getByRole('button', { name: 'Wheat State Burgers' }).click();
  await screen.getByRole('button', { name: 'Following' }).click();
  await expect(screen.getByRole('button', { name: 'Follow', exact: true })).toBeVisible();
  await expect.poll(() => linkedUsers(vendor.id, users.followers)).not.toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).not.toContain(vendor.id);

  await screen.getByRole('button', { name: 'Picture 1', exact: true }).click();
  await expect(screen.getByRole('img', { name: 'Photo' })).toBeInViewport();
  await screen.getByRole('button', { name: 'Close' }).click();

  await screen.getByText('Leave a review').click();
  await expect(screen.getByText('Wheat State Burgers\u00a0has no reviews yet.')).toBeVisible();
  const written = (await writes()).length;
  // However often one taps, one review begins.
  await screen.getByText('Leave a review').dblclick();
  const comment = screen.getByPlaceholder('Enter your comment(s)...');
  await expect(comment).toBeFocused();

  // What is sent in the end is the rating that the stars show.
  await answerNext({ method: 'PUT', path: '/tables/', answer: { status: 500, body: {} } });
  await screen.getByRole('radio', { name: '2 of 5' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(screen.getByRole('radio', { checked: true })).toHaveCount(0);
  await screen.getByRole('radio', { name: '4 of 5' }).click();
  await comment.fill('Crisp, and worth the line.'.padEnd(150, '!'));
  await comment.press('!');
  await screen.getByRole('button', { name: 'SUBMIT' }).click();

  await expect(screen.getByText('Casey\u00a0-\u00a04/5')).toBeVisible();
  const [create, refused, rate, submit, push, ...others] = (await writes()).slice(written);
  expect(create.body).toEqual({ [reviews.user]: customer.id, [reviews.vendor]: vendor.id });
  expect(refused.status).toBe(500);
  expect(rate.body).toEqual({ [reviews.rating]: 4 });
  expect(submit.body[reviews.comment]).toHaveLength(150);
  expect(push.body).toMatchObject({
    audience: vendor.id,
    bodyText: 'You Received a New Rating/Review!',
    payload: { route: { params: { [`${DATASOURCE}.${TABLES.users}`]: vendor.id } } },
  });
  expect(others).toEqual([]);

  // Somebody who thinks better of it leaves nothing behind.
  const count = (await listRecords(TABLES.reviews)).length;
  await screen.getByText('Leave a review').click();
  await screen.getByRole('radio', { name: '1 of 5' }).click();
  await screen.getByRole('button', { name: 'CANCEL' }).click();
  await expect(screen.getByRole('button', { name: 'CANCEL' })).toBeHidden();
  expect(await listRecords(TABLES.reviews)).toHaveLength(count);
});

test('a customer takes a review back and stops following its vendor', async ({ openAs }) => {
  const customer = await userWith('customer@plates.example');
  const vendor = await userWith('vendor@plates.example');
  const { screen } = await openAs('customer@plates.example');
  const { screen: vendorsScreen } = await openAs('vendor@plates.example');
  const received = vendorsScreen.getByText('Casey\u00a0-\u00a04/5');

  await vendorsScreen.getByRole('tab', { name: 'Profile' }).click();
  await vendorsScreen.getByText('View Reviews').click();
  await expect(received).toBeVisible();

  await screen.getByRole('tab', { name: 'Profile' }).click();
  await expect(screen.getByText('My Reviews (3)')).toBeVisible();
  await screen
    .getByRole('listitem')
    .filter({ hasText: 'Taco Royale\u00a0-\u00a04/5' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(screen.getByText('My Reviews (2)')).toBeVisible();
  await vendorsScreen.getByRole('button', { name: 'Back' }).click();
  await vendorsScreen.getByText('View Reviews').click();
  await expect(vendorsScreen.getByText('Casey\u00a0-\u00a05/5')).toBeVisible();
  await expect(received).toBeHidden();

  await screen.getByText('2 following').click();
  await expect(screen.getByText('Following (2)')).toBeVisible();
  // Its page has room for the three reviews that are left.
  await screen.getByRole('button', { name: 'Taco Royale' }).click();
  await expect(screen.getByText('Reviews (3)')).toBeVisible();
  await expect(screen.getByText('View all reviews')).toHaveCount(0);
  await screen.getByRole('button', { name: 'Back' }).click();
  await screen.getByRole('searchbox').fill('mexican');
  await expect(screen.getByRole('listitem')).toHaveCount(1);
  await screen.getByRole('switch').click();
  await expect(screen.getByText('Following (1)')).toBeVisible();
  await expect.poll(() => linkedUsers(vendor.id, users.followers)).not.toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).not.toContain(vendor.id);
  await screen.getByRole('button', { name: 'Back' }).click();
  await expect(screen.getByText('1 following')).toBeVisible();
});
