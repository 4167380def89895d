import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { mapChooser } from '../shared/map-chooser';
import { routeRecord } from '../shared/sources';
import { vendorOfSpot } from '../shared/spots';

const { users } = FIELDS;

/** The way to where a vendor stands now. */
export const chooseNavigation = mapChooser(
  SCREENS.chooseNavigation,
  routeRecord(TABLES.users).field(users.currentLocation),
);

/** The same for the vendor of a scheduled spot, wherever the spot is. */
export const chooseNavigation2 = mapChooser(
  SCREENS.chooseNavigation2,
  vendorOfSpot().field(users.currentLocation),
);
