import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { go, run } from '../shared/actions';
import { appBar, arrowBack, phoneIcon } from '../shared/app-bar';
import { followButton } from '../shared/follow';
import { emptyRow } from '../shared/icons';
import { label } from '../shared/objects';
import { screen } from '../shared/screen';
import { type Chain, routeRecord } from '../shared/sources';
import { vendorOfSpot } from '../shared/spots';
import {
  allReviewsLink,
  latestReviews,
  openState,
  postsGrid,
  ratingStars,
  reviewCount,
  vendorHead,
} from '../shared/vendor-profile';

interface VendorProfile {
  vendor: Chain;
  spots: ScreenIdentity;
  directions: ScreenIdentity;
  reviews: ScreenIdentity;
}

/** What customers see of a vendor. */
const vendorProfile = (
  identity: ScreenIdentity,
  { vendor, spots, directions, reviews }: VendorProfile,
) =>
  screen(identity, {
    fixed: [
      appBar({
        left: arrowBack(),
        right1: { icon: 'event', action: run(go(spots)) },
        right2: phoneIcon(vendor.field(FIELDS.users.contactPhoneNumber)),
      }),
    ],
    body: [
      ...vendorHead(vendor),
      followButton(vendor, {
        layout: { marginTop: 12, marginLeft: 29, minWidth: 148, maxWidth: 148 },
      }),
      emptyRow(),
      ...openState(vendor, { directions }),
      ...postsGrid(vendor, { opens: go(SCREENS.userViewPhotoLarge) }),
      reviewCount(vendor),
      ratingStars(vendor, 20, { marginTop: 4, marginLeft: 16 }),
      latestReviews(vendor),
      // Also without any review: the first one is left here.
      label('Leave a review', {
        fontSize: 12,
        fontWeight: '700',
        color: '@primary',
        onTap: run(go(reviews)),
        layout: { marginTop: 16, marginLeft: 16, marginRight: 16 },
      }),
      allReviewsLink(vendor, go(reviews)),
    ],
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
