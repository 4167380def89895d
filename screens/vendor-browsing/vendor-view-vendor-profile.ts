import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { routeRecord } from '../shared/sources';
import { vendorScreen } from '../shared/vendor-screen';

/** What vendors see of each other. */
export const vendorViewVendorProfile = vendorScreen(SCREENS.vendorViewVendorProfile, {
  vendor: routeRecord(TABLES.users),
  spots: SCREENS.viewVendorsScheduledSpots,
  directions: SCREENS.chooseNavigation,
  reviews: SCREENS.viewReviews,
});
