/*
 * Builds the vendor's screen of upcoming spots from the signed-in user's own record. The rows at
 * the top lead to scheduling, past spots and saved spots, while the list below takes its records
 * from `upcomingSpots`. For its rows, `ownSpots` gets functions that turn a spot into two lines of
 * text and an icon at the right.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, openModal, run } from '../../language/actions';
import { GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { label, row, spacer } from '../../language/objects';
import { pageHead, pageMargin, pageTitle } from '../../language/page';
import { screen } from '../../language/screen';
import { is, shownIf } from '../../language/values';
import { own } from '../shared/records';
import { spotAddress, spotTimes, upcomingSpots } from '../shared/spots';
import { tabBar } from '../shared/tab-bar';
import { ownSpots, rowIcon } from './own-spots';

/**
 * Fields of `users` are read from `own()` and decide whether the hint and the link to saved spots
 * are shown; those of `scheduledSpots` are read from a listed spot.
 */
const { users, scheduledSpots } = FIELDS;

/** Where the vendor will be next, and everything that is done about it. */
export const vendorScheduledSpots = screen(SCREENS.vendorScheduledSpots, {
  tabs: tabBar('vendor', 1),
  body: [
    row(
      [
        pageTitle('Scheduled Spots'),
        spacer(),
        icon(
          'add-location-alt',
          { size: 35, color: '@primary' },
          run(openModal(SCREENS.vendorScheduleSpotModal)),
        ),
      ],
      pageHead,
    ),
    row(
      [
        label(
          "Use this feature to show customers\nwhere you will be in the future. Don't forget to still share your location on the home screen when you open up...",
          {
            fontSize: 10,
            color: GREY,
            visibility: shownIf(own().field(users.specializes), is.filled()),
            layout: { flex: 1, marginRight: 16 },
          },
        ),
        icon('history', { size: 30 }, run(go(SCREENS.pastScheduledSpots))),
      ],
      { marginTop: 8, ...pageMargin },
    ),
    label('View Saved Spots\u00a0', {
      fontSize: 14,
      fontWeight: '700',
      color: '@primary',
      visibility: shownIf(own().related(users.savedSpots).count(), is.atLeast('1')),
      onTap: run(go(SCREENS.savedSpots)),
      layout: { marginTop: 12, ...pageMargin },
    }),
    ownSpots({
      list: 'spots',
      records: upcomingSpots(own()),
      header: ['Upcoming Scheduled Spots'],
      headerLook: { fontSize: 13 },
      firstLine: (spot) => ({ text: [spot.field(scheduledSpots.spotName)] }),
      // The non-breaking spaces tie "at" to the end of the times and the start of the address, so
      // no line breaks beside it.
      secondLine: (spot) => ({ text: [...spotTimes(spot), '\u00a0at\u00a0', spotAddress(spot)] }),
      // `label` comes after the spread, so "Edit" wins over a label from `rowIcon`. The function
      // takes no spot: the action names only the screen.
      right: () => ({ ...rowIcon('settings', run(go(SCREENS.editScheduledSpot))), label: 'Edit' }),
      emptyText: 'You have nothing scheduled upcoming',
    }),
  ],
});
