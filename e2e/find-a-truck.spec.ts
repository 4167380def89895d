import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, markerOf, test } from './journey';
import { addressBehind, numberBehind } from './outside-links';
import { setFields, userWith } from './service';

const { users } = FIELDS;

test('a customer finds an open truck on the map, and the way there until it closes', async ({
  openAs,
}) => {
  const { id } = await userWith('vendor@plates.example');
  await setFields(TABLES.users, id, {
    [users.currentLocation]: {
      fullAddress: '100 Main St #4 & 5th, Wichita',
      coordinates: { latitude: 37.6861, longitude: -97.3361 },
    },
  });
  const customer = await openAs('customer@plates.example');

  await expect(customer.screen.getByText('Vendors Open Now!')).toBeVisible();
  await expect(customer.screen.getByRole('listitem').first()).toContainText('Taco Royale');
  await customer.screen.getByRole('button', { name: 'Map', exact: true }).click();
  await markerOf(customer, '100 Main St #4 & 5th, Wichita').press('Enter');
  await expect(customer.screen.getByText('Mexican\u00a0Plates')).toBeVisible();
  await customer.screen.getByText('Taco Royale', { exact: true }).click();

  await customer.screen.getByRole('button', { name: 'GO NOW' }).click();
  const address = '100%20Main%20St%20%234%20%26%205th,%20Wichita';
  expect(await addressBehind(customer, 'GOOGLE MAPS')).toBe(
    `https://www.google.com/maps/dir/?api=1&destination=${address}&dir_action=navigate`,
  );
  expect(await addressBehind(customer, 'APPLE MAPS')).toBe(
    `http://maps.apple.com/?daddr=${address}`,
  );
  expect(await addressBehind(customer, 'WAZE')).toBe(
    'https://waze.com/ul?ll=37.6861,-97.3361&navigate=yes&zoom=17',
  );

  const vendor = await openAs('vendor@plates.example');
  await vendor.screen.getByRole('button', { name: 'Stop' }).click();
  await expect(vendor.screen.getByText('YOU ARE CLOSED')).toBeVisible();
  await customer.screen.getByRole('button', { name: 'Close' }).click();
  await expect(customer.screen.getByText('currently closed')).toBeVisible();
  await expect(customer.screen.getByRole('button', { name: 'GO NOW' })).toBeHidden();
  expect(await numberBehind(customer, 'Call')).toBe('tel:316-555-0100');
});

test('the map stays where a customer has moved it while trucks close, until they search anew', async ({
  openAs,
}) => {
  const customer = await openAs('customer@plates.example');
  const { screen } = customer;
  await expect(screen.getByRole('listitem').first()).toContainText('Taco Royale');
  await screen.getByRole('button', { name: 'Map', exact: true }).click();
  const farAway = markerOf(customer, /^Skewer You/);
  await expect(farAway).toBeInViewport();
  const map = screen.getByRole('region', { name: 'Map' });
  await map.dragTo(map, { sourcePosition: { x: 20, y: 250 }, targetPosition: { x: 20, y: 50 } });
  await expect(farAway).not.toBeInViewport();

  const { id } = await userWith('bean-there@plates.example');
  await setFields(TABLES.users, id, { [users.availableUntil]: null });
  await markerOf(customer, /^Taco Royale/).press('Enter');
  await screen.getByRole('button', { name: 'Close' }).click();
  await expect(map).toBeVisible();
  await expect(markerOf(customer, /^Bean There/)).toBeHidden();
  await expect(farAway).not.toBeInViewport();

  await screen.getByRole('combobox', { name: 'All Miles' }).selectOption('50 miles');
  await expect(farAway).toBeInViewport();
});
