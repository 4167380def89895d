/*
 * Builds the sample records of what happens around the vendors: posts, scheduled spots, saved
 * spots and reviews. Nothing is stored here; the functions return plain records whose times come
 * from the clock passed in, so they stay in step with the moment of the run. Links hold the names
 * of other records, and a user's name is the email address, so these addresses must match the
 * sample people.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { locationOf, PLACES } from '../places/place-list';
import type { Values } from '../records/records';
import { CUISINES } from './choices';
import { DISHES } from './illustrations';
import type { Pictures, Upload } from './pictures';
import type { Clock, SampleRecord } from './sample-record';
import { SAMPLE_VENDORS, type SampleVendor } from './vendors';

const { vendorPosts, scheduledSpots, savedSpots, reviews } = FIELDS;

/**
 * Picked by position, so a new order of the vendors hands these records to others.
 */
const [TACO_ROYALE, WHEAT_STATE_BURGERS] = SAMPLE_VENDORS;

/** Three pages of photos for one vendor, exactly one full page for another. */
export function posts(clock: Clock, pictures: Pictures): SampleRecord[] {
  const dishes = Object.keys(DISHES);
  const postsOf = (vendor: SampleVendor, count: number) =>
    Array.from({ length: count }, (_, index): SampleRecord => {
      // The kinds repeat after the last one: with ten drawings, post 11 shows the first again.
      const dish = dishes[index % dishes.length];
      // Every third post, from the first on, takes the wide picture of its dish.
      const picture = pictures[index % 3 ? dish : `${dish}-wide`];
      // The first post is the oldest: of 45, number 1 is 45 days old and number 45 one day.
      return {
        name: `${vendor.email} post ${index + 1}`,
        tableId: TABLES.vendorPosts,
        createdAt: clock.daysAgo(count - index),
        values: {
          [vendorPosts.caption]: `Fresh today, no. ${index + 1}`,
          [vendorPosts.image]: index % 5 === 4 ? unmeasured(picture) : picture,
          [vendorPosts.imageNumber]: index + 1,
        },
        links: { [vendorPosts.user]: [vendor.email] },
      };
    });
  return [...postsOf(TACO_ROYALE, 45), ...postsOf(WHEAT_STATE_BURGERS, 20)];
}

/** Pictures from the app's first days know neither their width nor their height. */
const unmeasured = (picture?: Upload) =>
  picture && { url: picture.url, filename: picture.filename, size: picture.size };

export function spots(clock: Clock): SampleRecord[] {
  const midnight = clock.nextMidnight();
  // With six hours left until midnight, the evening market starts in three hours and lasts one and
  // a half.
  const hoursToMidnight = (midnight.getTime() - clock.now.getTime()) / (60 * 60 * 1000);
  // Hours count from now, and a negative start lies in the past: the first spot ended 22 hours
  // ago, the second began an hour ago and runs for three more.
  const own: [name: string, from: number, hours: number][] = [
    ['Lunch at the Square', -26, 4],
    ['Riverfront Food Court', -1, 4],
    // Times are full quarters of an hour: a shorter spot would end when it begins.
    ['Evening Market', hoursToMidnight / 2, Math.max(hoursToMidnight / 4, 1 / 4)],
    ['Midnight Snack', hoursToMidnight, 3],
    ['Brewery Yard', 24 * 7, 5],
  ];
  // Must not be empty, since the stops below pick a vendor by the remainder of a division by its
  // length.
  const others = SAMPLE_VENDORS.filter((it) => it.status === 'open' && it !== TACO_ROYALE);
  return [
    ...own.map(([name, from, hours], index) =>
      spot(clock, TACO_ROYALE, name, index, from, from + hours),
    ),
    ...Array.from({ length: 25 }, (_, index) => {
      const vendor = others[index % others.length];
      // Four hours each, with starts seven hours apart: stop 1 runs from hour 4 to 8, stop 25 from
      // 172 to 176. The index picks the place too, up to `PLACES[24]`.
      return spot(clock, vendor, `Stop ${index + 1}`, index, 4 + 7 * index, 8 + 7 * index);
    }),
  ];
}

function spot(
  clock: Clock,
  vendor: SampleVendor,
  name: string,
  place: number,
  from: number,
  until: number,
): SampleRecord {
  return {
    name: `${vendor.email} spot ${name}`,
    tableId: TABLES.scheduledSpots,
    createdAt: clock.daysAgo(2),
    values: {
      [scheduledSpots.vendorName]: vendor.company,
      [scheduledSpots.scheduledLocation]: locationOf(PLACES[place]),
      [scheduledSpots.scheduledTimeFrom]: clock.at(from),
      [scheduledSpots.scheduledTimeUntil]: clock.at(until),
      [scheduledSpots.cuisine]: CUISINES[vendor.dish],
      [scheduledSpots.phoneNumber]: '316-555-0100',
      [scheduledSpots.spotName]: name,
      [scheduledSpots.description]: `Come hungry: ${vendor.specializes.toLowerCase()}.`,
    },
    links: { [scheduledSpots.user]: [vendor.email] },
  };
}

export function templates(clock: Clock): SampleRecord[] {
  // Each lasts four hours, the first from this time tomorrow and the others an hour later one by
  // one.
  return ['Farmers Market', 'Office Park Lunch', 'Friday Night Lights'].map((name, index) => ({
    name: `${TACO_ROYALE.email} template ${name}`,
    tableId: TABLES.savedSpots,
    createdAt: clock.daysAgo(20 - index),
    values: {
      [savedSpots.spotName]: name,
      [savedSpots.scheduledLocation]: locationOf(PLACES[index + 3]),
      [savedSpots.scheduledTimeFrom]: clock.at(24 + index),
      [savedSpots.scheduledTimeUntil]: clock.at(28 + index),
      [savedSpots.cuisine]: CUISINES[TACO_ROYALE.dish],
      [savedSpots.phoneNumber]: '316-555-0100',
      [savedSpots.description]: 'The usual corner.',
    },
    links: { [savedSpots.user]: [TACO_ROYALE.email] },
  }));
}

export function customerReviews(clock: Clock): SampleRecord[] {
  // Writers and vendors are given without their domain, which is added below. One customer reviews
  // the same vendor twice, so a record's name carries a number instead of the pair.
  const written: [writer: string, vendor: string, rating: number, comment: string][] = [
    ['customer', 'vendor', 5, 'Best tacos in town, and always where the app says.'],
    ['forgot', 'vendor', 4, 'Great salsa. Bring some patience at noon.'],
    ['admin', 'vendor', 5, 'Friendly crew, generous portions.'],
    ['customer', 'vendor', 4, 'Second visit, still very good.'],
    ['customer', 'prairie-fire', 5, 'The brisket is worth the drive.'],
    ['forgot', 'rolling-dough', 4, 'Crisp crust, quick service.'],
  ];
  return written.map(([writer, vendor, rating, comment], index) => {
    const values: Values = { [reviews.rating]: rating, [reviews.comment]: comment };
    return {
      name: `review ${index + 1}`,
      tableId: TABLES.reviews,
      createdAt: clock.daysAgo(12 - index),
      values,
      links: {
        [reviews.user]: [`${writer}@plates.example`],
        [reviews.vendor]: [`${vendor}@plates.example`],
      },
    };
  });
}
