import { TABLES } from '../../app-definition/data-ids';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { go, run } from '../shared/actions';
import { followButton } from '../shared/follow';
import { label } from '../shared/objects';
import { routeRecord } from '../shared/sources';
import { vendorOfSpot } from '../shared/spots';
import { type VendorScreen, vendorScreen } from '../shared/vendor-screen';

/** What customers see of a vendor. */
const vendorProfile = (identity: ScreenIdentity, profile: VendorScreen) =>
  vendorScreen(identity, {
    ...profile,
    followButton: followButton(profile.vendor, {
      layout: { marginTop: 12, marginLeft: 29, minWidth: 148, maxWidth: 148 },
    }),
    // Also without any review: the first one is left here.
    reviewLink: label('Leave a review', {
      fontSize: 12,
      fontWeight: '700',
      color: '@primary',
      onTap: run(go(profile.reviews)),
      layout: { marginTop: 16, marginLeft: 16, marginRight: 16 },
    }),
  });

export const viewVendorProfile = vendorProfile(SCREENS.viewVendorProfile, {
  vendor: routeRecord(TABLES.users),
  spots: SCREENS.viewVendorsScheduledSpots,
  directions: SCREENS.chooseNavigation,
  reviews: SCREENS.viewReviews,
});

/** The same for people who come from a scheduled spot. */
export const viewVendorProfile2 = vendorProfile(SCREENS.viewVendorProfile2, {
  vendor: vendorOfSpot(),
  spots: SCREENS.viewVendorsScheduledSpots2,
  directions: SCREENS.chooseNavigation2,
  reviews: SCREENS.viewReviews2,
});
