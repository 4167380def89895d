/*
 * Builds the user records of the sample: customers, and vendors whose followers are worked out
 * from the customers' own links. Both go through `user`, which adds what they share, while
 * `whereabouts` turns a vendor's status into location and opening times. A record's name is its
 * email address, and links refer to other records by their names.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { locationOf, PLACES } from '../places/place-list';
import type { Values } from '../records/records';
import { ADMINISTRATOR } from './accounts';
import { CUISINES } from './choices';
import type { Pictures } from './pictures';
import type { Clock, SampleRecord } from './sample-record';
import { SAMPLE_VENDORS, type SampleVendor } from './vendors';

const { users } = FIELDS;

export function customers(clock: Clock, pictures: Pictures): SampleRecord[] {
  const customer = (email: string, name: string, picture: string, follows: string[]) =>
    user(clock, email, name, {
      values: {
        [users.consumer]: true,
        [users.approved]: true,
        [users.profileImage]: pictures[picture],
      },
      links: {
        [users.state]: ['Kansas'],
        [users.milesRadius]: ['25 miles'],
        [users.following]: follows,
      },
    });
  return [
    customer(ADMINISTRATOR, 'Alex Morgan', 'administrator', []),
    customer('customer@plates.example', 'Casey Rivera', 'customer-1', [
      'vendor@plates.example',
      'prairie-fire@plates.example',
    ]),
    customer('forgot@plates.example', 'Jamie Hill', 'customer-2', ['vendor@plates.example']),
  ];
}

export function vendors(clock: Clock, pictures: Pictures): SampleRecord[] {
  // Built here just to read their links; the caller gets the vendors alone.
  const people = customers(clock, pictures);
  return SAMPLE_VENDORS.map((vendor, index) => {
    // Vendors and places are matched by index, so there must be at least as many places as
    // vendors: `PLACES[index].city` below throws otherwise.
    const location = locationOf(PLACES[index]);
    const followers = people.filter(({ links }) => links[users.following].includes(vendor.email));
    // Approval is true or null, not false. The index also numbers phones and pictures: index 3
    // gives a phone number that ends in 0103, and the picture `truck-4`.
    return user(clock, vendor.email, vendor.owner, {
      values: {
        [users.vendor]: true,
        [users.approved]: vendor.status !== 'pending' || null,
        [users.companyName]: vendor.company,
        [users.specializes]: vendor.specializes,
        [users.city]: PLACES[index].city.split(',')[0],
        [users.contactPhoneNumber]: `316-555-01${String(index).padStart(2, '0')}`,
        [users.vendorLink]: 'https://plates.example/menu',
        [users.profileImage]: pictures[`truck-${index + 1}`],
        ...whereabouts(clock, vendor, index, location),
      },
      links: {
        [users.state]: [vendor.state],
        [users.cuisine]: [CUISINES[vendor.dish]],
        [users.followers]: followers.map(({ name }) => name),
      },
    });
  });
}

function whereabouts(
  clock: Clock,
  { email, status }: SampleVendor,
  index: number,
  location: object,
): Values {
  const seen = { [users.currentLocation]: location, [users.lastKnownLocation]: location };
  switch (status) {
    // Closes in 3 to 8 hours, depending on the index.
    case 'open':
      return {
        ...seen,
        [users.currentlyOpen]: true,
        [users.availableUntil]: clock.at(3 + (index % 6)),
      };
    // Still marked as open an hour after its announced end.
    case 'overtime':
      return { ...seen, [users.currentlyOpen]: true, [users.availableUntil]: clock.at(-1) };
    // The end lies three hours back. Spreading `false` adds nothing, so one vendor alone gets
    // permanent hours.
    case 'closed':
      return {
        ...seen,
        [users.availableUntil]: clock.at(-3),
        ...(email === 'closed@plates.example' && {
          [users.permanentLocationAndTime]: true,
          [users.permanentTimeFrom]: '11:00 AM',
          [users.permanentTimeUntil]: '7:00 PM',
        }),
      };
    case 'resting':
      return { ...seen, [users.availableUntil]: clock.at(-20) };
    // Vendors of another status, such as those awaiting approval, get no location and no times.
    default:
      return {};
  }
}

function user(
  clock: Clock,
  email: string,
  name: string,
  { values, links }: Pick<SampleRecord, 'values' | 'links'>,
): SampleRecord {
  // Takes names of two words: a third one would be lost.
  const [firstName, lastName] = name.split(' ');
  // The caller's values come last, so they win over the ones set here.
  return {
    name: email,
    tableId: TABLES.users,
    createdAt: clock.daysAgo(90),
    values: {
      [users.email]: email,
      [users.fullName]: firstName,
      [users.lastName]: lastName,
      ...values,
    },
    links,
  };
}
