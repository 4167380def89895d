/*
 * Checks which records a list request finds and in what order, by sending real queries to a test
 * service. The records are made once while the module loads, so all tests share them and must not
 * change them. Expected lists name ids in order of creation unless a sort says otherwise.
 * Conditions come first, then days without a time, groups, sorting and paging, and at last
 * relations that are followed over several steps.
 */
import { expect, test } from 'vitest';
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { DISHES, dishes } from '../../sampler/data-model';
import { openTestService, TABLES_PATH } from '../test-service';
import { tableOf } from './model';
import { addLink, createRecord } from './records';

const { users, states, scheduledSpots, reviews } = FIELDS;
const { service, send, create, createUser } = await openTestService();

/**
 * Wichita and Derby lie about 16 km apart, so a radius of 10 km around one leaves out the other.
 */
const WICHITA = { fullAddress: 'Wichita', coordinates: { latitude: 37.6872, longitude: -97.3301 } };
const DERBY = { fullAddress: 'Derby', coordinates: { latitude: 37.5533, longitude: -97.2689 } };

const kansas = create('states', { [states.name]: 'Kansas' });
const arkansas = create('states', { [states.name]: 'Arkansas' });

/**
 * The small "b" matters for sorting: by character codes "Taco Town" would come before "burger
 * Barn". The 40 seconds in the time matter for comparisons by the minute.
 */
const burgers = createUser('burgers', {
  [users.companyName]: 'burger Barn',
  [users.vendor]: true,
  [users.state]: kansas,
  [users.currentLocation]: WICHITA,
  [users.availableUntil]: '2024-05-01T15:07:40.000Z',
  [users.rating]: 9,
});
const tacos = createUser('tacos', {
  [users.companyName]: 'Taco Town',
  [users.vendor]: true,
  [users.state]: arkansas,
  [users.currentLocation]: DERBY,
  [users.availableUntil]: '2024-05-01T19:00:00.000Z',
  [users.rating]: 15,
});
/**
 * Without a name, rating, location or vendor mark, this user shows how each condition and sort
 * treats empty values.
 */
const guest = createUser('guest');
const spot = create('scheduledSpots', { [scheduledSpots.user]: tacos });
create('reviews', { [reviews.user]: guest, [reviews.vendor]: tacos });
addLink(service.db, tacos, users.followers, guest);

const encode = (value: unknown) =>
  encodeURIComponent(Buffer.from(JSON.stringify(value)).toString('base64'));

/**
 * The ids keep the order of the answer, so a comparison with toEqual checks the sorting as well as
 * the choice.
 */
async function idsOf(query: string, table: string = TABLES.users) {
  const { status, body } = await send('GET', `${TABLES_PATH}/${table}?${query}`);
  expect(status).toBe(200);
  return body.map(({ id }: { id: number }) => id);
}

/**
 * Leads from a user through the state relation to the name of the state, so the condition tests a
 * related record instead of the user.
 */
const stateName = {
  targetTable: TABLES.states,
  mainFieldId: users.state,
  id: states.name,
  dataType: 'text',
};
/**
 * Names no target table: the id is a part inside the location value itself, not a field of another
 * record.
 */
const address = {
  mainFieldId: users.currentLocation,
  id: 'fullAddress',
};
/**
 * A radius of null sets no bound at all, so even the guest, who has no location, is found.
 */
const near = (radiusKms: number | null) => ({
  field: users.currentLocation,
  options: { radiusKms },
  value: WICHITA,
  type: 'distanceLessThan',
});

// Times are compared by the minute: 11:07:09-04:00 is 15:07:09 UTC, the same minute as 15:07:40,
// so ">" leaves out burgers and "==" finds it. Reversed bounds are swapped, and the upper one is
// excluded, which drops tacos at exactly 19:00. As digits "15" would come before "9", so ratings
// must be compared as numbers. "kansas" is also a part of "Arkansas". The last row uses a name
// that every object inherits, which must not pass for a field.
test.each([
  ['true', { field: users.vendor, type: 'true', value: 'true' }, [burgers, tacos]],
  ['false, also when unset', { field: users.vendor, type: 'false', value: 'false' }, [guest]],
  ['a text', { field: users.companyName, type: '==', value: 'Taco Town' }, [tacos]],
  ['an empty field', { field: users.companyName, type: '==', value: '' }, [guest]],
  [
    'a field that is not empty',
    { field: users.companyName, type: '!=', value: '' },
    [burgers, tacos],
  ],
  [
    'another text, also when unset',
    { field: users.companyName, type: '!=', value: 'Taco Town' },
    [burgers, guest],
  ],
  ['a number given as text', { field: users.rating, type: '==', value: '15' }, [tacos]],
  ['numbers, not their digits', { field: users.rating, type: '>', value: '9' }, [tacos]],
  [
    'a later minute',
    { field: users.availableUntil, type: '>', value: '2024-05-01T11:07:09-04:00' },
    [tacos],
  ],
  [
    'the same minute',
    { field: users.availableUntil, type: '==', value: '2024-05-01T11:07:09-04:00' },
    [burgers],
  ],
  [
    'any date without a bound',
    { field: users.availableUntil, type: '>', value: '' },
    [burgers, tacos, guest],
  ],
  [
    'dates between reversed bounds',
    {
      field: users.availableUntil,
      type: 'between',
      value: '2024-05-01T19:00:00Z',
      value2: '2024-05-01T15:07:00Z',
    },
    [burgers],
  ],
  [
    'part of a text in any case',
    { field: users.companyName, type: 'contains', value: ' BURGER ' },
    [burgers],
  ],
  ['a place nearby', near(10), [burgers]],
  ['a place within any radius', near(null), [burgers, tacos, guest]],
  [
    'the whole name of a related record',
    { field: stateName, type: '==', value: 'Kansas' },
    [burgers],
  ],
  [
    'part of the name of a related record',
    { field: stateName, type: 'contains', value: 'kansas' },
    [burgers, tacos],
  ],
  ['an empty part of a location', { field: address, type: '==', value: '' }, [guest]],
  [
    'nothing in what every object inherits',
    { field: { mainFieldId: 'toString', id: 'caller' }, type: '!=', value: '' },
    [],
  ],
])('a condition finds %s', async (_, condition, expected) => {
  // The outer list holds the groups and the inner one their conditions, so this is one group with
  // a single condition.
  expect(await idsOf(`column_filter=${encode([[condition]])}`)).toEqual(expected);
});

const plain = createRecord(service.db, tableOf(DISHES), { [dishes.inventedOn]: '2024-05-01' }).id;
/**
 * As an instant this is 18:30 UTC on May 1, yet the record must count as May 2, the day as it was
 * written.
 */
const picked = createRecord(service.db, tableOf(DISHES), {
  [dishes.inventedOn]: '2024-05-02T00:00:00+05:30',
}).id;
const undated = createRecord(service.db, tableOf(DISHES), {}).id;

/** In America, the second of them begins when it is over in India. */
const [FIRST, SECOND, THIRD] = [1, 2, 3].map((day) => `2024-05-0${day}T00:00:00-05:00`);

// The upper bound of "between" is excluded: from the first to the second finds only the first day.
// The third and the second are swapped and find the second day. A record without a date matches
// "!=" and an empty bound, but not "<" with a real one.
test.each([
  ['==', FIRST, undefined, [plain]],
  ['==', SECOND, undefined, [picked]],
  ['==', null, undefined, [undated]],
  ['!=', FIRST, undefined, [picked, undated]],
  ['<', SECOND, undefined, [plain]],
  ['>=', SECOND, undefined, [picked]],
  ['<', '', undefined, [plain, picked, undated]],
  ['between', FIRST, SECOND, [plain]],
  ['between', THIRD, SECOND, [picked]],
])('a day is %s %s, whatever the zone (%s)', async (type, value, value2, expected) => {
  // JSON.stringify leaves out an undefined value2, so the one-sided conditions are sent without
  // that key.
  const condition = { field: dishes.inventedOn, type, value, value2 };
  expect(await idsOf(`column_filter=${encode([[condition]])}`, DISHES)).toEqual(expected);
});

// Tacos is a vendor but too far away for the first group and no guest for the second, so it must
// be missing although it meets one condition.
test('a record matches all conditions of one of the groups', async () => {
  const isVendor = { field: users.vendor, type: 'true', value: 'true' };
  const isGuest = { field: users.vendor, type: 'false', value: 'false' };
  expect(await idsOf(`column_filter=${encode([[isVendor, near(10)], [isGuest]])}`)).toEqual([
    burgers,
    guest,
  ]);
});

// Empty values count as lowest, so they move to the end when the order is reversed. The reference
// point lies next to Derby, which puts tacos before burgers. Without a sort the order is by id, so
// the page that skips one record and takes one holds tacos.
test.each([
  [
    'texts without regard to case, empty ones first',
    `sort=${users.companyName}`,
    [guest, burgers, tacos],
  ],
  ['descending with empty ones last', `sort=-${users.companyName}`, [tacos, burgers, guest]],
  ['numbers by size', `sort=-${users.rating}`, [tacos, burgers, guest]],
  [
    'by distance, without a location first',
    `sort=${users.currentLocation}&sortReference=37.55%2C-97.27`,
    [guest, tacos, burgers],
  ],
  ['one page', 'limit=1&offset=1', [tacos]],
])('a list is sorted and cut: %s', async (_, query, expected) => {
  expect(await idsOf(query)).toEqual(expected);
});

const step = (targetTable: string, type: string, fieldId: string) => ({
  targetTable,
  type,
  fieldId,
});
const followersOf = step(TABLES.users, 'manyToManyRelation', users.followers);

// The longest row reads from its last step to its first: tacos leads to its follower, the guest;
// the guest to the review that the guest wrote; and the review to its vendor, tacos again. The
// root may be a number or its text, and null leads to an empty list, not to all users.
test.each([
  ['followers', TABLES.users, [followersOf], String(tacos), [guest]],
  [
    'spots',
    TABLES.scheduledSpots,
    [step(TABLES.users, 'hasManyRelation', users.scheduledSpots)],
    tacos,
    [spot],
  ],
  [
    'vendor of a spot',
    TABLES.users,
    [step(TABLES.scheduledSpots, 'belongsToRelation', scheduledSpots.user)],
    spot,
    [tacos],
  ],
  [
    'vendors reviewed by followers',
    TABLES.users,
    [
      step(TABLES.reviews, 'belongsToRelation', reviews.vendor),
      step(TABLES.users, 'hasManyRelation', users.reviewsWritten),
      followersOf,
    ],
    tacos,
    [tacos],
  ],
  ['nothing for a guest', TABLES.users, [followersOf], null, []],
])('a relation leads to %s', async (_, table, relation, value, expected) => {
  // The URL-safe alphabet has no characters that a query would need escaped, so this text goes
  // into the address as it is.
  const filter = Buffer.from(JSON.stringify({ relation, fieldId: 'id', value })).toString(
    'base64url',
  );
  expect(await idsOf(`filter=${filter}`, table)).toEqual(expected);
});
