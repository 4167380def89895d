import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { type Chain, now } from '../../language/sources';
import { dateTime, having, is, type Piece } from '../../language/values';
import { every, routeRecord } from './records';

const { users, scheduledSpots } = FIELDS;

/** Who runs the spot that was tapped on the screen before. */
export const vendorOfSpot = (): Chain =>
  routeRecord(TABLES.scheduledSpots).related(scheduledSpots.user);

/** From when until when: "5/7/2024 6:30 PM - 5/7/2024 9:00 PM". */
export const spotTimes = (spot: Chain): Piece[] => [
  dateTime(spot.field(scheduledSpots.scheduledTimeFrom)),
  '\u00a0-\u00a0',
  dateTime(spot.field(scheduledSpots.scheduledTimeUntil)),
];

export const spotAddress = (spot: Chain) =>
  spot.field(scheduledSpots.scheduledLocation).field('fullAddress');

/** A vendor's spots that have not ended, or everybody's. The earliest comes first. */
export const upcomingSpots = (vendor?: Chain): Chain =>
  (vendor ? vendor.related(users.scheduledSpots) : every(TABLES.scheduledSpots))
    .where(having(scheduledSpots.scheduledTimeUntil, is.above(now())))
    .sortedBy(scheduledSpots.scheduledTimeFrom);
