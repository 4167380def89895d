import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, test } from './journey';
import { setFields, userWith } from './service';

const { users } = FIELDS;

/** How fingers tap that meant to tap once. */
const asTwoTaps = { delay: 100 };

test('the second of two taps reaches nothing on the screen that has come', async ({ openAs }) => {
  const { screen } = await openAs('guest');
  // A vendor comes into the place of this button, and in the vendor's profile another button.
  await screen.getByRole('button', { name: 'explore first' }).dblclick(asTwoTaps);
  await screen.getByText('4500 W Maple St').dblclick(asTwoTaps);
  await expect(screen.getByText('currently located at')).toBeVisible();
  await screen.getByRole('button', { name: 'Back' }).click();
  await screen.getByRole('button', { name: 'Map', exact: true }).dblclick(asTwoTaps);
  await screen.getByRole('button', { name: 'List', exact: true }).click();
  await expect(screen.getByRole('listitem').first()).toBeVisible();
});

test('the second of two taps closes no other vendor', async ({ openAs }) => {
  const { id } = await userWith('closed@plates.example');
  await setFields(TABLES.users, id, {
    [users.currentlyOpen]: true,
    [users.availableUntil]: new Date(Date.now() - 60 * 60 * 1000).toISOString(),
  });
  const { page, screen } = await openAs('admin@plates.example');
  await screen.getByRole('button', { name: 'Admin panel settings' }).click();
  await screen.getByRole('button', { name: 'CLEAR OPEN VENDORS' }).click();
  await screen.getByRole('button', { name: 'Select some items...' }).click();
  const vendors = page.getByRole('checkbox', { name: '@plates.example' });
  await expect(vendors).toHaveCount(2);
  await vendors.first().dblclick(asTwoTaps);
  await expect(vendors).toHaveCount(1);
  // It is still there to be closed.
  await vendors.click();
  await expect(vendors).toHaveCount(0);
});
