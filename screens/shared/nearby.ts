import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { type Chain, deviceLocation, every, now, placeOf, selected } from './sources';
import { having, is } from './values';

const { users, scheduledSpots, milesRadius } = FIELDS;

/** The inputs of a search: where, and how far around. */
export interface Search {
  placeId: string;
  radiusId: string;
}

const near = ({ placeId, radiusId }: Search) =>
  is.within(selected(TABLES.milesRadius, radiusId).field(milesRadius.miles), placeOf(placeId));

/** Vendors that are open now, as far as they say until when. */
export const openNow = (search: Search): Chain =>
  every(TABLES.users).where(
    having(users.vendor, is.true()),
    having(users.currentLocation, near(search)),
    having(users.availableUntil, is.above(now())),
  );

/** The same, nearest to the device first, wherever the search looks. */
export const openNowNearestFirst = (search: Search): Chain =>
  openNow(search).nearestFirst(users.currentLocation, deviceLocation());

/** Scheduled spots that have not ended. */
export const upcomingNear = (search: Search): Chain =>
  every(TABLES.scheduledSpots).where(
    having(scheduledSpots.scheduledTimeUntil, is.above(now())),
    having(scheduledSpots.scheduledLocation, near(search)),
  );

/** Holds while a place has been picked, and not only typed. */
export const placeIsPicked = ({ placeId }: Search) => placeOf(placeId).field('fullAddress');
