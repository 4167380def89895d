import { FIELDS } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import type { ScreenIdentity } from '../../app-definition/screen-ids';
import type { Attributes, Binding, NodeLayout } from '../../runtime/types';
import { openModal, run, type Step } from './actions';
import { animated } from './animated';
import { pin } from './animations/pin';
import { filledButton } from './buttons';
import { block, centred, component, label, MATERIAL, row } from './objects';
import { photoOf, roundPhoto } from './pictures';
import { emptyState, recordList } from './record-list';
import { type Chain, rowOf } from './sources';
import { bound, commas, dateTime, formula, is, type Piece, shownIf } from './values';
import { whileClosed, whileOpen } from './vendor-state';
import { cuisineOf, stateOf } from './vendors';

/**
 * The blocks of a vendor's page, in the order in which the pages show them. Each takes the vendor's
 * record: `routeRecord(TABLES.users)`, or the vendor of a spot.
 */
const { users, reviews, vendorPosts } = FIELDS;

const GREY = 'rgba(66, 66, 66, 1)';
const side = { marginLeft: 30, marginRight: 30 };

/** Photo, name, place, and what the vendor cooks. */
export const vendorHead = (vendor: Chain): ObjectSource[] => [
  row([roundPhoto(vendor.field(users.profileImage))], { marginTop: 90, marginLeft: 28 }),
  label([vendor.field(users.companyName)], {
    isHeading: true,
    fontSize: 18,
    fontWeight: '700',
    selectable: true,
    layout: { marginTop: 12, ...side },
  }),
  label([vendor.field(users.city), '\u00a0📍\u00a0', stateOf(vendor)], {
    fontSize: 11,
    fontWeight: '600',
    color: GREY,
    layout: side,
  }),
  label([cuisineOf(vendor), '\u00a0- Specializing in\u00a0', vendor.field(users.specializes)], {
    fontSize: 11,
    fontWeight: '500',
    color: GREY,
    selectable: true,
    visibility: shownIf(vendor.field(users.specializes), is.filled()),
    layout: side,
  }),
];

interface OpenState {
  /** The chooser that "GO NOW" opens. */
  directions: ScreenIdentity;
  /** Other rules than the vendor's own word. */
  whenOpen?(): Binding;
  whenClosed?(): Binding;
  fontSize?: number;
}

/** Where the vendor stands and until when, or that it is closed. */
export function openState(
  vendor: Chain,
  {
    directions,
    whenOpen = () => whileOpen(vendor),
    whenClosed = () => whileClosed(vendor),
    fontSize = 14,
  }: OpenState,
): ObjectSource[] {
  const line = {
    fontSize,
    fontWeight: '500',
    textAlignment: 'center',
    selectable: true,
  } as const;
  const address = vendor.field(users.currentLocation).field('fullAddress');
  const marker = () => centred(animated(pin(), { width: 52, height: 52 }));
  return [
    block(
      [
        marker(),
        label(['currently located at\n', address], {
          ...line,
          visibility: shownIf(address, is.filled()),
          layout: side,
        }),
      ],
      { visibility: whenOpen() },
    ),
    block([marker(), label('currently closed', line)], { visibility: whenClosed() }),
    label(['available until\n', dateTime(vendor.field(users.availableUntil))], {
      ...line,
      visibility: whenOpen(),
      layout: { marginTop: 8, ...side },
    }),
    centred(
      filledButton(
        'GO NOW',
        {
          icon: 'assistant-navigation',
          color: '#dd1b4c',
          contrastColor: '@contrast:primaryColor',
          borderRadius: 18,
          shadow: true,
          height: 36,
          visibility: whenOpen(),
          layout: { minWidth: 172 },
        },
        run(openModal(directions)),
      ),
      { marginTop: 12 },
    ),
  ];
}

interface PhotoGrid {
  /** What a tap on a photo does: `go(SCREENS.userViewPhotoLarge)`. */
  opens: Step;
  /** What the icon in the corner of a photo does, for the vendor's own page. */
  onDelete?: Step;
  emptyText?: string;
  layout?: NodeLayout;
}

/** The vendor's photos, the newest first. */
export function photoGrid(
  vendor: Chain,
  { opens, onDelete, emptyText, layout }: PhotoGrid,
): ObjectSource {
  const posts = vendor.related(users.vendorPosts);
  const post = rowOf(posts.tableId as string, 'posts');
  return component(MATERIAL, 'ImageList', {
    items: bound(posts.newestFirst(), { id: 'posts', paginate: true }),
    image: photoOf(post.field(vendorPosts.image), null),
    columnCount: 2,
    onPress: run(opens),
    imageStyles: { shape: 'square', rounding: 6, shadow: false },
    // Without words, the shade in which they would stand still gives the photos some depth.
    title: {
      enabled: true,
      text: '',
      subtitle: '',
      textPosition: 'bottom',
      subtitlePosition: 'above',
      backgroundEffect: 'gradient',
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
    },
    iconButton: onDelete
      ? {
          enabled: true,
          iconType: 'icon',
          icon: 'close',
          label: 'Delete',
          color: '#f5f5f5',
          onPress: run(onDelete),
        }
      : { enabled: false },
    searchBar: { enabled: false },
    listHeader: { enabled: false },
    listEmptyState: emptyState(emptyText),
    // Two rows. Until the photos are there, the first of them is kept free.
    height: 348,
    layout,
  });
}

/** "Showcase", where there are photos. */
export const postsGrid = (vendor: Chain, { opens }: Pick<PhotoGrid, 'opens'>): ObjectSource[] => [
  label('Showcase', {
    isHeading: true,
    fontWeight: '500',
    fontFamily: '@heading',
    visibility: shownIf(vendor.related(users.vendorPosts).count(), is.atLeast('1')),
    layout: { marginTop: 24, marginLeft: 16, marginRight: 16 },
  }),
  // Each photo keeps two points around itself.
  photoGrid(vendor, { opens, layout: { marginTop: 6, marginLeft: 14, marginRight: 14 } }),
];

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

export const reviewCount = (vendor: Chain): ObjectSource =>
  label(['Reviews (', commas(vendor.related(users.reviewsReceived).count()), ')'], {
    fontSize: 17,
    fontWeight: '700',
    layout: { marginTop: 24, marginLeft: 16, marginRight: 16 },
  });

/** Who wrote a review, and how many stars it gives: "Ana - 4/5". */
export const reviewTitle = (review: Chain): Piece[] => [
  review.related(reviews.user).field(users.fullName),
  '\u00a0-\u00a0',
  commas(review.field(reviews.rating)),
  '/5',
];

export const latestReviews = (vendor: Chain): ObjectSource =>
  recordList({
    list: 'latest reviews',
    records: vendor.related(users.reviewsReceived).newestFirst().first(3),
    firstLine: (review) => ({ text: reviewTitle(review), lines: 2 }),
    secondLine: (review) => ({ text: [review.field(reviews.comment)], lines: 3 }),
    emptyText: 'No reviews yet!',
    layout: { marginTop: 12 },
  });

/** Shown when there are more reviews than the three latest. */
export const allReviewsLink = (vendor: Chain, opens: Step): ObjectSource =>
  label('View all reviews', {
    fontSize: 12,
    fontWeight: '700',
    visibility: shownIf(vendor.related(users.reviewsReceived).count(), is.above('3')),
    onTap: run(opens),
    layout: { marginTop: 12, marginLeft: 16, marginRight: 16 },
  });
