import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, switchTo } from '../shared/actions';
import { icon } from '../shared/icons';
import { cardTitle, modalCard } from '../shared/modal-card';
import { label } from '../shared/objects';
import { cardLine } from '../shared/record-card';
import { screen } from '../shared/screen';
import { routeRecord } from '../shared/sources';
import { spotCard } from '../shared/spot-card';
import { spotAddress, spotTimes } from '../shared/spots';
import { is, shownIf } from '../shared/values';

const { scheduledSpots } = FIELDS;

const spot = routeRecord(TABLES.scheduledSpots);
const spotName = spot.field(scheduledSpots.spotName);
const description = spot.field(scheduledSpots.description);

/** Who will be where, and when. */
export const scheduledSpotModal = screen(SCREENS.scheduledSpotModal, {
  frame: 'card',
  body: [
    spotCard({
      profile: SCREENS.viewVendorProfile2,
      nameSize: 20,
      corner: icon(
        'info',
        { color: '@primary', visibility: shownIf(description, is.filled()) },
        run(switchTo(SCREENS.scheduledSpotModal2)),
      ),
      lines: [
        cardLine([spotName], {
          fontWeight: '700',
          selectable: true,
          visibility: shownIf(spotName, is.filled()),
        }),
        cardLine([spotAddress(spot)], { fontWeight: '500' }),
        cardLine(spotTimes(spot), { fontSize: 13 }),
      ],
    }),
  ],
});

/** What the vendor says about the spot. */
export const scheduledSpotModal2 = screen(SCREENS.scheduledSpotModal2, {
  frame: 'card',
  body: [
    modalCard(
      [
        cardTitle([spotName], { fontSize: 15, fontWeight: '700' }),
        label([description], {
          fontSize: 12,
          fontWeight: '500',
          color: 'rgba(66, 66, 66, 1)',
          textAlignment: 'center',
          // So tall that the spot's own card does not stick out below.
          layout: { marginTop: 12, marginBottom: 340 },
        }),
      ],
      80,
    ),
  ],
});
