/*
 * Builds the two cards that ask before a scheduled or a saved spot is deleted. Either way the
 * record comes from the route, and the vendor lands on the scheduled spots afterwards instead of
 * going one step back.
 */
import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, remove, run } from '../../language/actions';
import type { ScreenIdentity } from '../../language/define';
import { confirmDelete } from '../../language/modal-card';
import { screen } from '../../language/screen';
import { routeRecord } from '../shared/records';

/**
 * The table has to match the record in the route. The kind goes into the question as it is, hence
 * the capitals: "SAVED" gives "DELETE SAVED SPOT?".
 */
const confirmDeleteSpot = (identity: ScreenIdentity, kind: string, tableId: string) =>
  screen(identity, {
    frame: 'card',
    body: confirmDelete(
      `ARE YOU SURE YOU WANT TO DELETE ${kind} SPOT?`,
      run(remove(routeRecord(tableId)), go(SCREENS.vendorScheduledSpots)),
    ),
  });

export const confirmDeleteScheduledSpot = confirmDeleteSpot(
  SCREENS.confirmDeleteScheduledSpot,
  'SCHEDULED',
  TABLES.scheduledSpots,
);

export const confirmDeleteSavedSpot = confirmDeleteSpot(
  SCREENS.confirmDeleteSavedSpot,
  'SAVED',
  TABLES.savedSpots,
);
