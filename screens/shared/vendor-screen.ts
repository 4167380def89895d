/*
 * Puts a vendor's page together from the shared blocks, under a fixed app bar with the back arrow,
 * the spots icon and the phone icon. One vendor chain feeds every block, while the screens to open
 * come from the caller, except for the large photo.
 */
import { FIELDS } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { go, run } from './actions';
import { appBar, arrowBack, phoneIcon } from './app-bar';
import { emptyRow } from './icons';
import { screen } from './screen';
import type { Chain } from './sources';
import {
  allReviewsLink,
  latestReviews,
  openState,
  postsGrid,
  ratingStars,
  reviewCount,
  vendorHead,
} from './vendor-page';

export interface VendorScreen {
  /**
   * Must stand for a single record, because `field` throws on a list.
   */
  vendor: Chain;
  /**
   * Opened by the event icon.
   */
  spots: ScreenIdentity;
  /**
   * Opened as a modal by "GO NOW".
   */
  directions: ScreenIdentity;
  /**
   * Opened by the link that shows from the fourth review on.
   */
  reviews: ScreenIdentity;
  /** What only customers do: follow the vendor, and write a review. */
  followButton?: ObjectSource;
  /**
   * Stands between the latest reviews and the link to all of them; left out when not given.
   */
  reviewLink?: ObjectSource;
}

/** What people with an account see of a vendor. */
export const vendorScreen = (
  identity: ScreenIdentity,
  { vendor, spots, directions, reviews, followButton, reviewLink }: VendorScreen,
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
      ...(followButton ? [followButton] : []),
      emptyRow(),
      ...openState(vendor, { directions }),
      ...postsGrid(vendor, { opens: go(SCREENS.userViewPhotoLarge) }),
      reviewCount(vendor),
      ratingStars(vendor, 20, { marginTop: 4, marginLeft: 16 }),
      latestReviews(vendor),
      ...(reviewLink ? [reviewLink] : []),
      allReviewsLink(vendor, go(reviews)),
    ],
  });
