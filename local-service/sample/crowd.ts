import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Database } from '../database';
import { PLACES } from '../places/place-list';
import { tableOf } from '../records/model';
import { createRecord, type Values } from '../records/records';

const { users } = FIELDS;

/** A day like no other, for benchmarks: so many open vendors, farther from the centre one by one. */
export const addCrowd = (db: Database, count: number, common: Values = {}): number[] =>
  db.transaction(() =>
    Array.from({ length: count }, (_, index) => {
      const location = placeInCrowd(index);
      const vendor = createRecord(db, tableOf(TABLES.users), {
        [users.email]: `truck-${index + 1}@plates.example`,
        [users.vendor]: true,
        [users.approved]: true,
        [users.companyName]: `Truck ${index + 1}`,
        [users.profileImage]: { url: 'sample-truck-1.png', width: 600, height: 600, size: 20_000 },
        [users.currentlyOpen]: true,
        [users.availableUntil]: '2999-01-01T00:00:00.000Z',
        [users.currentLocation]: location,
        [users.lastKnownLocation]: location,
        ...common,
      });
      return vendor.id;
    }),
  );

/** On a spiral, half a kilometre wide at first and about twenty in the end. */
function placeInCrowd(index: number) {
  const { latitude, longitude } = PLACES[0].coordinates;
  const degrees = 0.005 + index * 0.0004;
  const name = `${index + 1} Crowded St`;
  return {
    name,
    fullAddress: `${name}, Wichita, KS, USA`,
    coordinates: {
      latitude: latitude + degrees * Math.sin(index),
      longitude: longitude + degrees * Math.cos(index),
    },
  };
}
