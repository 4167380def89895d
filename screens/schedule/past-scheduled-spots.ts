/*
 * Lists the signed-in vendor's own scheduled spots that are over, each with an icon to delete it.
 * Both the start and the end must lie before now: at 11:00, a spot from 10:00 to 12:00 is still
 * left out, and one from 8:00 to 10:00 is in.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { openModal, run } from '../../language/actions';
import { backRow } from '../../language/page';
import { screen } from '../../language/screen';
import { now } from '../../language/sources';
import { having, is } from '../../language/values';
import { sortDirections } from '../../runtime/constants';
import { own } from '../shared/records';
import { spotAddress, spotTimes } from '../shared/spots';
import { ownSpots, rowIcon } from './own-spots';

const { users, scheduledSpots } = FIELDS;

/** Where the vendor has been, the latest first. */
export const pastScheduledSpots = screen(SCREENS.pastScheduledSpots, {
  body: [
    backRow(),
    ownSpots({
      list: 'spots',
      records: own()
        .related(users.scheduledSpots)
        .where(
          having(scheduledSpots.scheduledTimeFrom, is.below(now())),
          having(scheduledSpots.scheduledTimeUntil, is.below(now())),
        )
        .sortedBy(scheduledSpots.scheduledTimeFrom, sortDirections.DESC),
      header: ['Past Scheduled Spots'],
      firstLine: (spot) => ({ text: [spotAddress(spot)] }),
      secondLine: (spot) => ({ text: spotTimes(spot) }),
      // Opens the question and deletes nothing itself. That card reads its spot from the route, so
      // it depends on the tapped row's record getting there.
      right: () => rowIcon('delete-forever', run(openModal(SCREENS.confirmDeleteScheduledSpot))),
      emptyText: 'You have no past scheduled spots!',
    }),
  ],
});
