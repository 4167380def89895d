import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { arrowBack, phoneIcon } from '../../language/app-bar';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { emptyRow } from '../../language/icons';
import { screen } from '../../language/screen';
import type { Chain } from '../../language/sources';
import { followButton } from '../shared/follow';
import { routeRecord } from '../shared/records';
import { vendorOfSpot } from '../shared/spots';
import {
  allReviewsLink,
  latestReviews,
  leaveReviewLink,
  openState,
  postsGrid,
  rating,
  vendorHead,
} from './blocks';

interface VendorScreen {
  vendor: Chain;
  spots: ScreenIdentity;
  directions: ScreenIdentity;
  reviews: ScreenIdentity;
  /** What only customers do: follow the vendor, and write a review. */
  followButton?: ObjectSource;
  reviewLink?: ObjectSource;
  /** The empty room above the open state. */
  gap?: number;
  /** The photos as the service hands them out, and not the newest first. */
  unsorted?: boolean;
}

/** What people with an account see of a vendor. */
const vendorScreen = (
  identity: ScreenIdentity,
  { vendor, spots, directions, reviews, followButton, reviewLink, gap, unsorted }: VendorScreen,
) =>
  screen(identity, {
    appBar: {
      left: arrowBack(),
      right1: { icon: 'event', action: run(go(spots)) },
      right2: phoneIcon(vendor.field(FIELDS.users.contactPhoneNumber)),
    },
    body: [
      ...vendorHead(vendor),
      ...(followButton ? [followButton] : []),
      emptyRow(gap),
      ...openState(vendor, { directions }),
      ...postsGrid(vendor, { opens: go(SCREENS.userViewPhotoLarge), unsorted }),
      ...rating(vendor),
      latestReviews(vendor),
      ...(reviewLink ? [reviewLink] : []),
      allReviewsLink(vendor, go(reviews)),
    ],
  });

/** What customers see of a vendor. */
const vendorProfile = (identity: ScreenIdentity, profile: VendorScreen) =>
  vendorScreen(identity, {
    ...profile,
    followButton: followButton(profile.vendor, {
      layout: { marginTop: 12, marginLeft: 29, minWidth: 148, maxWidth: 148 },
    }),
    reviewLink: leaveReviewLink(go(profile.reviews)),
  });

export const viewVendorProfile = vendorProfile(SCREENS.viewVendorProfile, {
  vendor: routeRecord(TABLES.users),
  spots: SCREENS.viewVendorsScheduledSpots,
  directions: SCREENS.chooseNavigation,
  reviews: SCREENS.viewReviews,
});

/** The same for people who come from a scheduled spot. */
export const viewSpotVendorProfile = vendorProfile(SCREENS.viewSpotVendorProfile, {
  vendor: vendorOfSpot(),
  spots: SCREENS.viewSpotVendorsScheduledSpots,
  directions: SCREENS.chooseNavigationToSpotVendor,
  reviews: SCREENS.viewSpotVendorReviews,
  gap: 35,
  unsorted: true,
});

/** What vendors see of each other. */
export const vendorViewVendorProfile = vendorScreen(SCREENS.vendorViewVendorProfile, {
  vendor: routeRecord(TABLES.users),
  spots: SCREENS.viewVendorsScheduledSpots,
  directions: SCREENS.chooseNavigation,
  reviews: SCREENS.viewReviews,
});
