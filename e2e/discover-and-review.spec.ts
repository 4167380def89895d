import { expect } from '@playwright/test';
import { FIELDS, TABLES } from '../app-definition/data-ids';
import { answerNext, linkedUsers, listRecords, resetService, userWith, writes } from './service';
import { test } from './sign-in';

const { users, reviews } = FIELDS;

test.beforeEach(resetService);

test('a customer discovers and follows a vendor, and leaves its first review', async ({
  openAs,
}) => {
  const customer = await userWith('customer@plates.example');
  const vendor = await userWith('closed@plates.example');
  const page = await openAs('customer@plates.example');

  // The customer's own state comes first, without another whose name holds it.
  await page.getByRole('tab', { name: 'Search' }).click({ timeout: 10_000 });
  await expect(page.getByText('Wheat State Burgers')).toBeVisible();
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('arkansas');
  await expect(page.getByText('nothing to see here')).toBeVisible();
  await page.getByRole('combobox').last().selectOption('Arkansas');
  await expect(page.getByText('Ozark Smoke')).toBeVisible();
  await page.getByRole('combobox').last().selectOption('Kansas');

  await page.getByRole('searchbox').fill('wheat');
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await page.getByRole('switch', { name: 'Follow' }).click();
  await expect.poll(() => linkedUsers(vendor.id, users.followers)).toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).toContain(vendor.id);

  await page.getByRole('button', { name: 'Wheat State Burgers' }).click();
  await page.getByRole('button', { name: 'Following' }).click();
  await expect(page.getByRole('button', { name: 'Follow', exact: true })).toBeVisible();
  expect(await linkedUsers(vendor.id, users.followers)).not.toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).not.toContain(vendor.id);

  await page.getByRole('button', { name: 'Picture 1', exact: true }).click();
  await expect(page.getByRole('img', { name: 'Photo' })).toBeInViewport();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByText('Leave a review').click();
  await expect(page.getByText('Wheat State Burgers\u00a0has no reviews yet.')).toBeVisible();
  const written = (await writes()).length;
  // However often one taps, one review begins.
  await page.getByText('Leave a review').last().dblclick();
  const comment = page.getByPlaceholder('Enter your comment(s)...');
  await expect(comment).toBeFocused();

  // What is sent in the end is the rating that the stars show.
  await answerNext({ method: 'PUT', path: '/tables/', answer: { status: 500, body: {} } });
  await page.getByRole('radio', { name: '2 of 5' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
  await page.getByRole('radio', { name: '4 of 5' }).click();
  await comment.fill('Crisp, and worth the line.'.padEnd(150, '!'));
  await comment.press('!');
  await page.getByRole('button', { name: 'SUBMIT' }).click();

  await expect(page.getByText('Casey\u00a0-\u00a04/5')).toBeVisible();
  const [create, refused, rate, submit, push, ...others] = (await writes()).slice(written);
  expect(create.body).toEqual({ [reviews.user]: customer.id, [reviews.vendor]: vendor.id });
  expect(refused.status).toBe(500);
  expect(rate.body).toEqual({ [reviews.rating]: 4 });
  expect(submit.body[reviews.comment]).toHaveLength(150);
  expect(push.body).toMatchObject({
    audience: vendor.id,
    bodyText: 'You Received a New Rating/Review!',
  });
  expect(others).toEqual([]);

  // Somebody who thinks better of it leaves nothing behind.
  const count = (await listRecords(TABLES.reviews)).length;
  await page.getByText('Leave a review').last().click();
  await page.getByRole('radio', { name: '1 of 5' }).click();
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await expect(page.getByRole('button', { name: 'CANCEL' })).toBeHidden();
  expect(await listRecords(TABLES.reviews)).toHaveLength(count);
});

test('a customer takes a review back and stops following its vendor', async ({ openAs }) => {
  const customer = await userWith('customer@plates.example');
  const vendor = await userWith('vendor@plates.example');
  const page = await openAs('customer@plates.example');
  const vendorsPage = await openAs('vendor@plates.example');
  const received = vendorsPage.getByText('Casey\u00a0-\u00a04/5');

  await vendorsPage.getByRole('tab', { name: 'Profile' }).click({ timeout: 10_000 });
  await vendorsPage.getByText('View Reviews').click();
  await expect(received).toBeVisible();

  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByText('My Reviews (3)')).toBeVisible();
  await page
    .getByRole('listitem')
    .filter({ hasText: 'Taco Royale\u00a0-\u00a04/5' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await page.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(page.getByText('My Reviews (2)')).toBeVisible();
  await vendorsPage.getByRole('button', { name: 'Back' }).click();
  await vendorsPage.getByText('View Reviews').click();
  await expect(vendorsPage.getByText('Casey\u00a0-\u00a05/5')).toBeVisible();
  await expect(received).toBeHidden();

  await page.getByText('2 following').click();
  // Its page has room for the three reviews that are left.
  await page.getByRole('button', { name: 'Taco Royale' }).last().click();
  await expect(page.getByText('Reviews (3)')).toBeVisible();
  await expect(page.getByText('View all reviews')).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('searchbox').fill('mexican');
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await page.getByRole('switch').click();
  await expect(page.getByText('Following (1)')).toBeVisible();
  await expect.poll(() => linkedUsers(vendor.id, users.followers)).not.toContain(customer.id);
  expect(await linkedUsers(customer.id, users.following)).not.toContain(vendor.id);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('1 following')).toBeVisible();
});
