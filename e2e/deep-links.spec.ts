import { FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import type { ScreenIdentity } from '../language/define';
import { expect, type Person, type Phone, test } from './journey';
import { addressBehind } from './outside-links';
import { listRecords, namedRecords, writes } from './service';

const { users, reviews, milesRadius } = FIELDS;

type Use = (phone: Phone) => Promise<void>;

const press = ({ screen }: Phone, control: string) =>
  screen.getByRole('button', { name: control }).first().click();

const opens =
  (control: string, words: string): Use =>
  async (phone) => {
    await press(phone, control);
    await expect(phone.screen.getByText(words)).toBeVisible();
  };

const sends =
  (control: string, ...bodies: object[]): Use =>
  async (phone) => {
    const before = (await writes()).length;
    await press(phone, control);
    await expect
      .poll(async () => (await writes()).slice(before).map(({ body }) => body))
      .toMatchObject(bodies);
  };

/** Sends a form as it is, once it holds what is stored. */
const saves =
  (stored: string, body: object): Use =>
  async (phone) => {
    await expect(phone.screen.getByRole('textbox').first()).toHaveValue(stored);
    await sends('UPDATE', body)(phone);
  };

const SPOT_CARD = 'please be aware that vendors can cancel or change their scheduled spots...';

const vendorsInDoubt: Use = async (phone) => {
  await press(phone, 'Select some items...');
  await expect(phone.page.getByRole('checkbox')).toHaveText([
    /Select all$/,
    /Early Bird Bagels$/,
    /Somewhere Sushi$/,
  ]);
};

const radiusOfCustomers: Use = async (phone) => {
  const [radius] = (await listRecords(TABLES.milesRadius)).filter(
    (record) => record[milesRadius.miles] === 15,
  );
  await phone.screen.getByRole('combobox').selectOption('15 miles');
  await press(phone, 'Select some items...');
  await phone.page.getByRole('checkbox', { name: 'forgot@plates.example' }).click();
  await expect
    .poll(async () => (await writes()).at(-1)?.body)
    .toEqual({ [users.milesRadius]: radius.id });
};

const directionsInTheApp: Use = async (phone) => {
  expect(await addressBehind(phone, 'GOOGLE MAPS')).toContain('destination=1400%20E%20Douglas');
};

/** What no screen leads to: the words that show, and what can be done there. */
const LINKS: Record<Person, [ScreenIdentity, string, Use][]> = {
  guest: [
    [
      SCREENS.noAccountScheduledSpotsMapView,
      'Vendor Scheduled Spots!',
      opens('List', 'Sign up or log in'),
    ],
    [
      SCREENS.noAccountScheduledSpotsListView,
      'Vendor Scheduled Spots!',
      opens('Taco Royale', SPOT_CARD),
    ],
    [SCREENS.discoverTrial, 'Discover', opens('Taco Royale', 'currently located at')],
    [
      SCREENS.noAccountViewSpotVendorProfile,
      'Serving up',
      opens('GO NOW', 'Choose your Map Provider'),
    ],
    [SCREENS.noAccountViewVendorsScheduledSpots, 'Taco Royale', opens('1400 E Douglas', SPOT_CARD)],
    [SCREENS.noAccountViewAllScheduledSpots, 'Taco Royale', opens('3400 E Harry', SPOT_CARD)],
    [SCREENS.noAccountScheduledSpotModal, 'in 7 days', opens('Taco Royale', 'Serving up')],
    [
      SCREENS.noAccountChooseNavigationToSpotVendor,
      'Choose your Map Provider',
      opens('Close', 'explore first'),
    ],
  ],
  'customer@plates.example': [
    [SCREENS.chooseNavigationToSpotInApp, 'Choose your Map Provider', directionsInTheApp],
    // The review has a comment, which an empty field does not replace.
    [
      SCREENS.leaveReviewFromLink,
      'Leave a review and rating for Taco Royale',
      sends(
        'SUBMIT',
        { [reviews.comment]: expect.stringMatching(/./), [reviews.rating]: expect.any(Number) },
        { bodyText: 'You Received a New Rating/Review!' },
      ),
    ],
  ],
  'closed@plates.example': [
    [
      SCREENS.vendorLinkEdit,
      'Link/Url',
      saves('https://plates.example/menu', { [users.vendorLink]: 'https://plates.example/menu' }),
    ],
    [SCREENS.vendorListView, 'Taco Royale', opens('Map', 'Other Vendors Open Now!')],
    [SCREENS.vendorMapView, 'Other Vendors Open Now!', opens('List', 'Taco Royale')],
    [
      SCREENS.setPermanentLocationAndHours,
      'Permanent Hours',
      saves('11:00 AM', {
        [users.permanentTimeFrom]: '11:00 AM',
        [users.permanentTimeUntil]: '7:00 PM',
        [users.permanentLocationAndTime]: true,
      }),
    ],
    [SCREENS.vendorHomeTrial, 'Hours - 11:00 AM - 7:00 PM', opens('NEW!', 'Permanent Hours')],
    // Who thinks better of it stands nowhere.
    [SCREENS.olderOpenUntil, 'CONFIRM LOCATION', sends('Close', { [users.currentLocation]: null })],
    [SCREENS.olderOpenUntil, 'CONFIRM LOCATION', sends('SET', { [users.currentlyOpen]: true })],
  ],
  'admin@plates.example': [
    [SCREENS.notifyAbsentVendors, 'Vendor Select', vendorsInDoubt],
    [SCREENS.setCustomersRadius, 'Select some items...', radiusOfCustomers],
  ],
};

for (const [person, links] of Object.entries(LINKS)) {
  test(`links open screens that work for ${person}`, async ({ openAs }) => {
    const phone = await openAs(person as Person);
    const { page, screen } = phone;
    const errors: string[] = [];
    page.on('pageerror', ({ message }) => errors.push(message));
    page.on('console', (message) => {
      // Without the internet, the tiles of a map stay away.
      const isOurs = message.location().url.includes('//localhost');
      if (message.type() === 'error' && isOurs) errors.push(message.text());
    });

    const params = await namedRecords();
    for (const [{ id, name }, words, use] of links) {
      await test.step(name, async () => {
        await page.goto(`/?${new URLSearchParams({ screen: id, params })}`);
        await expect(screen.getByText(words).first()).toBeVisible();
        await use(phone);
      });
    }
    expect(errors).toEqual([]);
  });
}
