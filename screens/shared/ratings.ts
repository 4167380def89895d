import { FIELDS } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../language/define';
import { component } from '../../language/objects';
import type { Chain } from '../../language/sources';
import { commas, formula, type Piece } from '../../language/values';
import type { Attributes, NodeLayout } from '../../runtime/types';

const { users, reviews } = FIELDS;

const stars = (
  starSize: number,
  { layout, ...settings }: Attributes & { layout?: NodeLayout },
): ObjectSource =>
  component('star-rating', 'StarRating', {
    numberOfStars: 5,
    starSize,
    // The stars spread over the width that they are given.
    layout: { minWidth: starSize * 6, maxWidth: starSize * 6, ...layout },
    iconType: 'star',
    activeColor: '#ffc00e',
    inactiveColor: '@text',
    ...settings,
  });

/** The mean of all reviews that the vendor has received. */
export const ratingStars = (vendor: Chain, starSize = 20, layout?: NodeLayout): ObjectSource =>
  stars(starSize, {
    layout,
    rating: formula(vendor.related(users.reviewsReceived).average(reviews.rating)),
    editable: false,
  });

/** The stars that one review gives. A tapped star is stored at once. */
export const ratingInput = (review: Chain): ObjectSource =>
  stars(30, { ratingEditable: review.field(reviews.rating), editable: true });

/** Who wrote a review, and how many stars it gives: "Ana - 4/5". */
export const reviewTitle = (review: Chain): Piece[] => [
  review.related(reviews.user).field(users.fullName),
  '\u00a0-\u00a0',
  commas(review.field(reviews.rating)),
  '/5',
];
