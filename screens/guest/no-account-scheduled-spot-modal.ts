/*
 * Builds a card about one scheduled spot, with its start as seen from now for a title and its
 * address and times as lines. The card is also given the vendor's profile screen to open.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { cardTitle } from '../shared/modal-card';
import { cardLine } from '../shared/record-card';
import { screen } from '../shared/screen';
import { routeRecord } from '../shared/sources';
import { spotCard } from '../shared/spot-card';
import { spotAddress, spotTimes } from '../shared/spots';
import { fromNow } from '../shared/values';

/**
 * Title and lines all read from this one record of the route, so the screen relies on being opened
 * with a spot.
 */
const spot = routeRecord(TABLES.scheduledSpots);

/** Who will be where, and when. */
export const noAccountScheduledSpotModal = screen(SCREENS.noAccountScheduledSpotModal, {
  frame: 'card',
  body: [
    spotCard({
      profile: SCREENS.noAccountViewVendorProfile2,
      nameSize: 25,
      title: cardTitle(fromNow(spot.field(FIELDS.scheduledSpots.scheduledTimeFrom)), {
        fontSize: 15,
        fontWeight: '700',
        layout: { marginBottom: 8 },
      }),
      lines: [
        cardLine([spotAddress(spot)], { fontWeight: '700' }),
        cardLine(spotTimes(spot), { fontSize: 13, fontWeight: '600' }),
      ],
    }),
  ],
});
