/*
 * Lists the signed-in vendor's saved spots, ordered by start time with the latest first. Each row
 * can be scheduled again from the left icon or deleted from the right one.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { openModal, run } from '../../language/actions';
import { backRow } from '../../language/page';
import { screen } from '../../language/screen';
import { sortDirections } from '../../runtime/constants';
import { own } from '../shared/records';
import { ownSpots, rowIcon } from './own-spots';

/**
 * Renamed because the screen exported below is itself called savedSpots.
 */
const { users, savedSpots: saved } = FIELDS;

/** The spots that the vendor comes back to. */
export const savedSpots = screen(SCREENS.savedSpots, {
  body: [
    backRow(),
    ownSpots({
      list: 'spots',
      records: own()
        .related(users.savedSpots)
        .sortedBy(saved.scheduledTimeFrom, sortDirections.DESC),
      header: ['Saved Spots'],
      firstLine: (spot) => ({ text: [spot.field(saved.spotName)] }),
      secondLine: (spot) => ({ text: [spot.field(saved.scheduledLocation).field('fullAddress')] }),
      // The form behind this icon reads the saved spot from the route, stores the changes in it
      // and creates a scheduled spot from it.
      left: () => ({ icon: 'repeat', onPress: run(openModal(SCREENS.repeatSavedSpotModal)) }),
      right: () => rowIcon('delete-forever', run(openModal(SCREENS.confirmDeleteSavedSpot))),
      emptyText: 'You have no past scheduled spots',
    }),
  ],
});
