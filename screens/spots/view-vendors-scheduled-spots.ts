import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { openModal, run } from '../../language/actions';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { backRow, pageTitle } from '../../language/page';
import { recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import type { Chain } from '../../language/sources';
import { routeRecord } from '../shared/records';
import { spotAddress, spotTimes, upcomingSpots, vendorOfSpot } from '../shared/spots';

const { users } = FIELDS;

interface VendorSpots {
  /** The id or the name of the binding that lists them. */
  list: string;
  /** The card that a tap on a spot opens. */
  opens: ScreenIdentity;
  /** Other spots than the vendor's own. */
  spots?: Chain;
  /** Who has none if the list is empty. */
  whose?: Chain;
}

/** The rest of a screen that shows where one vendor will be. */
const vendorSpots = (
  vendor: Chain,
  { list, opens, spots = upcomingSpots(vendor), whose = vendor }: VendorSpots,
): ObjectSource[] => [
  backRow(),
  pageTitle([vendor.field(users.companyName), '\nScheduled Spots'], { textAlignment: 'center' }),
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

/** Where a vendor will be next. */
export const viewVendorsScheduledSpots = screen(SCREENS.viewVendorsScheduledSpots, {
  body: vendorSpots(routeRecord(TABLES.users), {
    list: 'd6pla6ul8jaxfbn4ksv99p56d',
    opens: SCREENS.scheduledSpotModal,
  }),
});

/** The same for people who come from a scheduled spot. */
export const viewSpotVendorsScheduledSpots = screen(SCREENS.viewSpotVendorsScheduledSpots, {
  body: vendorSpots(vendorOfSpot(), {
    list: 'b4n7t9i9nxeo92h6n4svox9el',
    opens: SCREENS.scheduledSpotModal,
  }),
});

/** For guests. No screen opens this one; links do. */
export const noAccountViewVendorsScheduledSpots = screen(
  SCREENS.noAccountViewVendorsScheduledSpots,
  {
    body: vendorSpots(routeRecord(TABLES.users), {
      list: 'spots',
      opens: SCREENS.noAccountScheduledSpotModal,
    }),
  },
);

/** Everybody's spots, below the name of the vendor whose spot led here. Again, only links do. */
export const noAccountViewAllScheduledSpots = screen(SCREENS.noAccountViewAllScheduledSpots, {
  body: vendorSpots(vendorOfSpot(), {
    list: 'spots',
    opens: SCREENS.noAccountScheduledSpotModal,
    spots: upcomingSpots(),
    whose: routeRecord(TABLES.users),
  }),
});
