import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { screen } from '../shared/screen';
import { routeRecord } from '../shared/sources';
import { upcomingSpots, vendorOfSpot, vendorSpots } from '../shared/spots';

/** Where a vendor will be next. */
export const viewVendorsScheduledSpots = screen(SCREENS.viewVendorsScheduledSpots, {
  body: vendorSpots(routeRecord(TABLES.users), {
    list: 'd6pla6ul8jaxfbn4ksv99p56d',
    opens: SCREENS.scheduledSpotModal,
  }),
});

/** The same for people who come from a scheduled spot. */
export const viewVendorsScheduledSpots2 = screen(SCREENS.viewVendorsScheduledSpots2, {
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
export const noAccountViewVendorsScheduledSpots2 = screen(
  SCREENS.noAccountViewVendorsScheduledSpots2,
  {
    body: vendorSpots(vendorOfSpot(), {
      list: 'spots',
      opens: SCREENS.noAccountScheduledSpotModal,
      spots: upcomingSpots(),
      whose: routeRecord(TABLES.users),
    }),
  },
);
