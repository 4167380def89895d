import { FIELDS } from '../app-definition/data-ids';
import { expect, signIn, test } from './journey';
import { userWith, writes } from './service';

test('a vendor who closes without a connection is closed for everybody once it is back', async ({
  openAs,
}) => {
  const { page, screen } = await openAs('vendor@plates.example');
  await expect(screen.getByText('YOU ARE OPEN')).toBeVisible();
  const before = (await writes()).length;

  await page.context().setOffline(true);
  await screen.getByRole('button', { name: 'Stop' }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
  expect(await writes()).toHaveLength(before);

  await page.context().setOffline(false);
  await expect.poll(async () => (await writes()).length).toBe(before + 1);
  const { [FIELDS.users.currentLocation]: place } = await userWith('vendor@plates.example');
  expect(place).toBeNull();
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
});

test('a vendor can go open although the first request for the sign was lost', async ({
  openAs,
}) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await page.route(/lottie/, (route) => route.abort(), { times: 1 });
  await signIn(phone, 'closed@plates.example');
  await expect(screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await expect(screen.getByRole('button', { name: 'GO' }).locator('svg')).toBeVisible();
});
