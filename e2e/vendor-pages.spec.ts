import { FIELDS, TABLES } from '../app-definition/data-ids';
import { expect, type Phone, test } from './journey';
import { answerNext, listRecords, setFields, userWith, writes } from './service';

const { users, vendorPosts, states, cuisines } = FIELDS;

/** Hands over the app's icon as a picture of a truck, or of a plate, and waits until the service has it. */
async function pickPhoto({ page, screen }: Phone) {
  await screen.getByRole('button', { name: /(Choose|Change) Photo/ }).click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose From Library' }).click();
  const uploading = page.waitForResponse('**/db/uploads');
  await (await choosing).setFiles('app-definition/assets/icon.png');
  await uploading;
}

const photo = expect.objectContaining({ filename: 'icon.png', width: 1024 });

test('a new vendor waits for approval, shows a plate, and leaves again', async ({ openAs }) => {
  const phone = await openAs('guest');
  const { page, screen } = phone;
  await screen.getByRole('button', { name: 'VENDOR Sign up' }).click();
  await screen.getByPlaceholder('Enter email...').fill('new@plates.example');
  await screen.getByPlaceholder('Enter name...').fill('Hot Potato');
  await screen.getByPlaceholder('Enter phone number...').fill('316-555-0199');
  await screen.getByPlaceholder('Enter city...').fill('Derby');
  await screen.getByRole('combobox').nth(0).selectOption('Kansas');
  await screen.getByRole('combobox').nth(1).selectOption('American');
  await screen.getByPlaceholder('Enter password...').fill('a long enough password');
  await pickPhoto(phone);
  await screen.getByRole('button', { name: 'SIGN UP', exact: true }).click();
  await expect.poll(async () => (await writes()).at(-1)?.body.bodyText).toBe('New Vendor Sign Up');

  const vendor = await userWith('new@plates.example');
  expect(vendor).toMatchObject({ [users.approved]: null, [users.profileImage]: photo });
  await setFields(TABLES.users, vendor.id, { [users.approved]: true });
  await page.goto('/');
  await screen.getByRole('tab', { name: 'Profile' }).click();
  await expect(screen.getByText('No Posts')).toBeVisible();

  await screen.getByRole('button', { name: 'SHOWCASE YOUR PLATES' }).click();
  await screen.getByRole('button', { name: 'SHARE' }).click();
  await expect(screen.getByText('This field is required.')).toBeVisible();
  await pickPhoto(phone);
  await screen.getByRole('button', { name: 'SHARE' }).click();
  await screen.getByRole('button', { name: 'Picture 1', exact: true }).click();
  const ownPosts = async () =>
    (await listRecords(TABLES.vendorPosts)).filter((post) => post[vendorPosts.user] === vendor.id);
  expect(await ownPosts()).toMatchObject([
    { [vendorPosts.image]: photo, [vendorPosts.imageNumber]: 1 },
  ]);
  await expect(screen.getByRole('img', { name: 'Photo' })).toBeInViewport();
  await screen.getByRole('button', { name: 'Close' }).click();

  // What could not be deleted is still there.
  await expect(screen.getByText('SHOWCASE YOUR PLATES')).toBeVisible();
  await screen.getByRole('button', { name: 'Delete' }).click();
  await answerNext({ method: 'DELETE', path: '/tables/', answer: { status: 500, body: {} } });
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(page.getByText('Action Cannot Be Completed')).toBeVisible();
  await screen.getByRole('button', { name: 'CANCEL' }).click();
  await expect(screen.getByRole('button', { name: 'Picture 1', exact: true })).toBeVisible();
  await screen.getByRole('button', { name: 'Delete' }).click();
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(screen.getByText('No Posts')).toBeVisible();
  expect(await ownPosts()).toEqual([]);

  await screen.getByRole('button', { name: 'Settings' }).click();
  await screen.getByText('Delete Account').click();
  await screen.getByRole('button', { name: 'DELETE', exact: true }).click();
  await expect(screen.getByRole('button', { name: 'LOG IN or SIGN UP' })).toBeVisible();
  await expect(userWith('new@plates.example')).rejects.toThrow('Nobody');
});

test('a vendor changes what customers read, one thing at a time', async ({ openAs }) => {
  const idOf = async (tableId: string, fieldId: string, name: string) =>
    (await listRecords(tableId)).find((record) => record[fieldId] === name)?.id;
  const nebraska = await idOf(TABLES.states, states.name, 'Nebraska');
  const asian = await idOf(TABLES.cuisines, cuisines.name, 'Asian');

  const phone = await openAs('vendor@plates.example');
  const { screen } = phone;
  await screen.getByRole('tab', { name: 'Profile' }).click();
  await screen.getByRole('button', { name: 'Settings' }).click();
  const settings = screen.getByText('PROFILE DETAILS');
  await expect(settings).toBeVisible();

  const save = async (shown: string, written: object) => {
    await screen.getByRole('button', { name: 'UPDATE' }).click();
    await expect(settings).toBeVisible();
    await expect(screen.getByText(shown, { exact: true })).toBeVisible();
    expect((await writes()).at(-1)?.body).toEqual(written);
  };
  const type = async (row: string, placeholder: string, value: string, fieldId: string) => {
    await screen.getByText(row, { exact: true }).click();
    await screen.getByPlaceholder(placeholder).fill(value);
    await save(value, { [fieldId]: value });
  };
  const choose = async (row: string, name: string, fieldId: string, id: number) => {
    await screen.getByText(row, { exact: true }).click();
    await screen.getByRole('combobox').selectOption(name);
    await save(name, { [fieldId]: id });
  };
  await type('Taco Royale', 'Enter company name...', 'Taco Imperial', users.companyName);
  await type('316-555-0100', '+1 (xxx) xxx-xxxx', 'by e-mail', users.contactPhoneNumber);
  await type('Wichita', 'Enter city...', 'Derby', users.city);
  await type(
    'Street tacos and salsas',
    'Enter specific food or beverage...',
    'Birria',
    users.specializes,
  );
  await choose('Kansas', 'Nebraska', users.state, nebraska);
  await choose('Mexican', 'Asian', users.cuisine, asian);

  await screen.getByText('EDIT PROFILE PHOTO').click();
  await pickPhoto(phone);
  await save('EDIT PROFILE PHOTO', { [users.profileImage]: photo });
});

test('a vendor looks at another one, and leaves no trace', async ({ openAs }) => {
  const { screen } = await openAs('closed@plates.example');
  await screen.getByRole('tab', { name: 'Search' }).click();
  await expect(screen.getByText('Taco Royale')).toBeVisible();
  await expect(screen.getByText('Wheat State Burgers')).toHaveCount(0);
  const written = (await writes()).length;

  await screen.getByRole('button', { name: 'Taco Royale' }).click();
  await expect(screen.getByText('currently located at\nDouglas Ave')).toBeVisible();
  await expect(screen.getByRole('button', { name: 'Follow' })).toHaveCount(0);
  await screen.getByRole('button', { name: 'Schedule' }).click();
  await expect(screen.getByText('Taco Royale\nScheduled Spots')).toBeVisible();
  await screen.getByRole('button', { name: 'Back' }).click();

  await screen.getByText('View all reviews').click();
  await expect(screen.getByText('Sorted by most recent')).toBeVisible();
  await expect(screen.getByRole('listitem')).toHaveCount(4);
  expect(await writes()).toHaveLength(written);
});
