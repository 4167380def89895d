import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import type { ScreenIdentity } from '../../app-definition/screen-ids';
import { openModal, run } from './actions';
import { backArrow } from './icons';
import { recordMap } from './maps';
import { oncePlaceIsPicked, type Search, upcomingNear } from './nearby';
import { label, row, spacer } from './objects';
import { photoOf } from './pictures';
import { NO_VENDORS_HERE, recordList } from './record-list';
import { type Chain, every, now, routeRecord } from './sources';
import { dateTime, having, is, type Piece } from './values';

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

interface Spots {
  /** The id or the name of the binding that lists them. */
  list: string;
  /** The card that a tap on a spot opens. */
  opens: ScreenIdentity;
}

interface VendorSpots extends Spots {
  /** Other spots than the vendor's own. */
  spots?: Chain;
  /** Who has none if the list is empty. */
  whose?: Chain;
}

/** The rest of a screen that shows where one vendor will be. */
export const vendorSpots = (
  vendor: Chain,
  { list, opens, spots = upcomingSpots(vendor), whose = vendor }: VendorSpots,
): ObjectSource[] => [
  row([backArrow(), spacer()], { marginTop: 32, marginLeft: 8 }),
  label([vendor.field(users.companyName), '\nScheduled Spots'], {
    isHeading: true,
    fontSize: 20,
    fontWeight: '700',
    textAlignment: 'center',
  }),
  recordList({
    list,
    records: spots,
    header: ['Scheduled Spots Upcoming'],
    firstLine: (spot) => ({ text: [spotAddress(spot)] }),
    secondLine: (spot) => ({ text: spotTimes(spot) }),
    left: () => ({ icon: 'schedule' }),
    onPress: run(openModal(opens)),
    emptyText: [whose.field(users.companyName), '\u00a0has no scheduled spots upcoming'],
    layout: { marginTop: 20 },
  }),
];

export type NearbySpots = Spots & Search;

/** Every vendor's spots around a place, the earliest first. */
export const spotList = ({ list, opens, ...search }: NearbySpots): ObjectSource =>
  recordList({
    list,
    records: upcomingNear(search).sortedBy(scheduledSpots.scheduledTimeFrom),
    firstLine: (spot) => ({
      text: [spot.related(scheduledSpots.user).field(users.companyName)],
    }),
    secondLine: (spot) => ({ text: [...spotTimes(spot), '\u00a0\nat\u00a0', spotAddress(spot)] }),
    left: (spot) => photoOf(spot.related(scheduledSpots.user).field(users.profileImage)),
    onPress: run(openModal(opens)),
    emptyText: NO_VENDORS_HERE,
    visibility: oncePlaceIsPicked(search),
    layout: { marginTop: 16 },
  });

/** The same spots as markers. Without a place, all that have not ended. */
export const spotMap = ({
  list,
  opens,
  height,
  ...search
}: NearbySpots & { height: number }): ObjectSource =>
  recordMap({
    list,
    records: upcomingNear(search),
    nameField: scheduledSpots.spotName,
    locationField: scheduledSpots.scheduledLocation,
    onPress: run(openModal(opens)),
    height,
    layout: { marginTop: 18 },
  });
