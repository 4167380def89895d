import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { draft, openModal, run } from '../../language/actions';
import type { ScreenIdentity } from '../../language/define';
import { DARK_GREY, GREY } from '../../language/greys';
import { backArrow } from '../../language/icons';
import { centred, label, spacer } from '../../language/objects';
import { backRow, pageMargin, pageTitle } from '../../language/page';
import { type RecordList, recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import type { Chain } from '../../language/sources';
import { roundPhoto } from '../shared/pictures';
import { ratingStars, reviewTitle } from '../shared/ratings';
import { create, own, routeRecord } from '../shared/records';
import { vendorOfSpot } from '../shared/spots';
import { cuisineOf } from '../shared/vendors';

const { users, reviews } = FIELDS;

interface ReceivedReviews extends Pick<RecordList, 'emptyText' | 'emptyTextSize' | 'rounding'> {
  titleLines: 1 | 2;
}

/** All that people have written about a vendor. */
const receivedReviews = (vendor: Chain, { titleLines, ...settings }: ReceivedReviews) =>
  recordList({
    list: 'reviews',
    records: vendor.related(users.reviewsReceived).newestFirst(),
    header: ['Sorted by most recent'],
    headerLook: { fontSize: 13, color: GREY },
    firstLine: (review) => ({ text: reviewTitle(review), lines: titleLines }),
    secondLine: (review) => ({ text: [review.field(reviews.comment)], lines: 3 }),
    layout: { marginTop: 20 },
    ...settings,
  });

interface ViewReviews {
  vendor: Chain;
  /** The form in which a review that has just been begun is written. */
  form: ScreenIdentity;
  titleLines: 1 | 2;
}

/** What all customers think of a vendor, and where one adds a word of one's own. */
const reviewsScreen = (identity: ScreenIdentity, { vendor, form, titleLines }: ViewReviews) =>
  screen(identity, {
    body: [
      backRow(backArrow(), [
        spacer(),
        // As much room at the right as the arrow takes at the left: the photo stands in the middle.
        roundPhoto(vendor.field(users.profileImage), { layout: { marginRight: 30 } }),
        spacer(),
      ]),
      label([vendor.field(users.companyName)], {
        isHeading: true,
        fontSize: 15,
        fontWeight: '700',
        textAlignment: 'center',
        layout: { marginTop: 8, ...pageMargin },
      }),
      label([cuisineOf(vendor)], {
        fontSize: 9,
        fontWeight: '500',
        textAlignment: 'center',
        color: DARK_GREY,
      }),
      centred(ratingStars(vendor, 30), { marginTop: 12 }),
      label('Leave a review', {
        fontSize: 12,
        fontWeight: '700',
        textAlignment: 'center',
        color: '@primary',
        layout: { marginTop: 12 },
        onTap: run(
          draft(create(TABLES.reviews, { [reviews.user]: own(), [reviews.vendor]: vendor })),
          openModal(form),
        ),
      }),
      receivedReviews(vendor, {
        titleLines,
        emptyText: [vendor.field(users.companyName), '\u00a0has no reviews yet. Be the first!'],
        emptyTextSize: 14,
      }),
    ],
  });

export const viewReviews = reviewsScreen(SCREENS.viewReviews, {
  vendor: routeRecord(TABLES.users),
  form: SCREENS.leaveReview,
  titleLines: 2,
});

/** The same for people who come from a scheduled spot. */
export const viewSpotVendorReviews = reviewsScreen(SCREENS.viewSpotVendorReviews, {
  vendor: vendorOfSpot(),
  form: SCREENS.leaveSpotVendorReview,
  titleLines: 1,
});

/** What a vendor reads of itself. */
export const vendorViewReviews = screen(SCREENS.vendorViewReviews, {
  body: [
    backRow(),
    pageTitle('Customer reviews', { textAlignment: 'center' }),
    centred(ratingStars(own(), 30), { marginTop: 12 }),
    receivedReviews(own(), { titleLines: 2, rounding: 4, emptyText: 'no reviews yet' }),
  ],
});
