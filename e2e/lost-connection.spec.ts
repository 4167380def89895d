import { expect } from '@playwright/test';
import { FIELDS } from '../app-definition/data-ids';
import { resetService, userWith, writes } from './service';
import { signIn, test } from './sign-in';

test.beforeEach(resetService);

test('a vendor who closes without a connection is closed for everybody once it is back', async ({
  openAs,
}) => {
  const vendor = await openAs('vendor@plates.example');
  await expect(vendor.getByText('YOU ARE OPEN')).toBeVisible({ timeout: 10_000 });
  const before = (await writes()).length;

  await vendor.context().setOffline(true);
  await vendor.getByRole('button', { name: 'Stop' }).click();
  await expect(vendor.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(vendor.getByText('YOU ARE CLOSED')).toBeVisible();
  expect(await writes()).toHaveLength(before);

  await vendor.context().setOffline(false);
  await expect.poll(async () => (await writes()).length, { timeout: 15_000 }).toBe(before + 1);
  const { [FIELDS.users.currentLocation]: place } = await userWith('vendor@plates.example');
  expect(place).toBeNull();
  await expect(vendor.getByText('YOU ARE CLOSED')).toBeVisible();
});

test('a vendor can go open although the first request for the sign was lost', async ({
  openAs,
}) => {
  const page = await openAs(null);
  await page.route(/lottie/, (route) => route.abort(), { times: 1 });
  await signIn(page, 'closed@plates.example');
  await expect(page.getByText('YOU ARE CLOSED')).toBeVisible({ timeout: 10_000 });
  await expect(page.getByRole('button', { name: 'GO' }).locator('svg')).toBeVisible();
});
