/*
 * Supplies the lists that other records point at: software versions, states, distances in miles
 * and cuisines. `choices` turns each entry into a record of its own table, without links and all
 * of the same age. A record's name is what others link to, such as `Kansas` or `25 miles` in the
 * sample customers, so renaming an entry means changing those links too.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Values } from '../records/records';
import type { Dish } from './illustrations';
import type { Clock, SampleRecord } from './sample-record';

const STATES = [
  ...['Alabama', 'Alaska', 'Arizona', 'Arkansas', 'California', 'Colorado', 'Connecticut'],
  ...['Delaware', 'Florida', 'Georgia', 'Hawaii', 'Idaho', 'Illinois', 'Indiana', 'Iowa'],
  ...['Kansas', 'Kentucky', 'Louisiana', 'Maine', 'Maryland', 'Massachusetts', 'Michigan'],
  ...['Minnesota', 'Mississippi', 'Missouri', 'Montana', 'Nebraska', 'Nevada', 'New Hampshire'],
  ...['New Jersey', 'New Mexico', 'New York', 'North Carolina', 'North Dakota', 'Ohio', 'Oklahoma'],
  ...['Oregon', 'Pennsylvania', 'Rhode Island', 'South Carolina', 'South Dakota', 'Tennessee'],
  ...[
    'Texas',
    'Utah',
    'Vermont',
    'Virginia',
    'Washington',
    'West Virginia',
    'Wisconsin',
    'Wyoming',
  ],
];

/**
 * The type demands a cuisine for each drawn dish, so a new drawing does not compile until it has
 * one here. Vendors link to a cuisine by this text, and their spots store it as plain text.
 */
export const CUISINES: Record<Dish, string> = {
  burger: 'American',
  noodles: 'Asian',
  barbecue: 'Barbecue',
  breakfast: 'Breakfast',
  coffee: 'Coffee & Tea',
  iceCream: 'Desserts',
  pizza: 'Italian',
  taco: 'Mexican',
  fish: 'Seafood',
  salad: 'Vegetarian',
};

/**
 * Each number also gives the record its name: 25 becomes `25 miles`.
 */
const MILES = [5, 15, 25, 50, 75, 100, 150, 200];

/** The app announces an update as soon as there is a version above its own. */
const SOFTWARE_VERSIONS = [1, 2];

/** What people choose from in forms and filters. */
export function choices(clock: Clock): SampleRecord[] {
  const createdAt = clock.daysAgo(400);
  const choice = (name: string, tableId: string, values: Values): SampleRecord => ({
    name,
    tableId,
    createdAt,
    values,
    links: {},
  });
  const { softwareVersions, states, milesRadius, cuisines } = FIELDS;
  return [
    ...SOFTWARE_VERSIONS.map((version) =>
      choice(`version ${version}`, TABLES.softwareVersions, {
        [softwareVersions.name]: `Version ${version}`,
        [softwareVersions.versionNumber]: version,
      }),
    ),
    ...STATES.map((state) => choice(state, TABLES.states, { [states.name]: state })),
    ...MILES.map((miles) =>
      choice(`${miles} miles`, TABLES.milesRadius, {
        [milesRadius.name]: `${miles} miles`,
        [milesRadius.miles]: miles,
      }),
    ),
    ...Object.values(CUISINES).map((cuisine) =>
      choice(cuisine, TABLES.cuisines, { [cuisines.name]: cuisine }),
    ),
  ];
}
