import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { mapChooser } from '../shared/map-chooser';
import { routeRecord } from '../shared/sources';
import { vendorOfSpot } from '../shared/spots';

const { users, scheduledSpots } = FIELDS;

/** The way to where a vendor stands now. */
const toVendor = (identity: ScreenIdentity) =>
  mapChooser(identity, routeRecord(TABLES.users).field(users.currentLocation));

/** The same for the vendor of a scheduled spot, wherever the spot is. */
const toVendorOfSpot = (identity: ScreenIdentity) =>
  mapChooser(identity, vendorOfSpot().field(users.currentLocation));

export const chooseNavigation = toVendor(SCREENS.chooseNavigation);
export const chooseNavigation2 = toVendorOfSpot(SCREENS.chooseNavigation2);

export const noAccountChooseNavigation = toVendor(SCREENS.noAccountChooseNavigation);
export const noAccountChooseNavigation2 = toVendorOfSpot(SCREENS.noAccountChooseNavigation2);

const spotLocation = () =>
  routeRecord(TABLES.scheduledSpots).field(scheduledSpots.scheduledLocation);

/** The way to where a vendor will stand. */
export const chooseNavigationToSpot = mapChooser(SCREENS.chooseNavigationToSpot, spotLocation());

/** No screen opens this one; links do. */
export const chooseNavigation3 = mapChooser(SCREENS.chooseNavigation3, spotLocation(), {
  inApp: true,
});
