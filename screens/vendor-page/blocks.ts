import { FIELDS } from '../../app-definition/data-ids';
import { openModal, run, type Step } from '../../language/actions';
import { animated } from '../../language/animated';
import { filledButton } from '../../language/buttons';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { block, centred, component, label, MATERIAL, row } from '../../language/objects';
import { pageSpan } from '../../language/page';
import { emptyState, recordList } from '../../language/record-list';
import type { Chain } from '../../language/sources';
import { bound, commas, dateTime, is, shownIf } from '../../language/values';
import type { Binding, NodeLayout } from '../../runtime/types';
import { photoOf, roundPhoto } from '../shared/pictures';
import { ratingStars, reviewTitle } from '../shared/ratings';
import { rowOf } from '../shared/records';
import { whileClosed, whileOpen } from '../shared/vendor-state';
import { cuisineOf, stateOf } from '../shared/vendors';
import { pin } from './pin';

/**
 * The blocks of a vendor's page, in the order in which the pages show them. Each takes the vendor's
 * record: `routeRecord(TABLES.users)`, or the vendor of a spot.
 */
const { users, reviews, vendorPosts } = FIELDS;

const side = { marginLeft: 30, marginRight: 30 };

/** Photo, name, place, and what the vendor cooks. */
export const vendorHead = (vendor: Chain): ObjectSource[] => [
  row([roundPhoto(vendor.field(users.profileImage))], { marginTop: 14, marginLeft: 28 }),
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
    color: DARK_GREY,
    layout: side,
  }),
  label([cuisineOf(vendor), '\u00a0- Specializing in\u00a0', vendor.field(users.specializes)], {
    fontSize: 11,
    fontWeight: '500',
    color: DARK_GREY,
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
  /** As the service hands them out, and not the newest first. */
  unsorted?: boolean;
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
  { opens, unsorted = false, onDelete, emptyText, layout }: PhotoGrid,
): ObjectSource {
  const posts = vendor.related(users.vendorPosts);
  const post = rowOf(posts.tableId as string, 'posts');
  return component(MATERIAL, 'ImageList', {
    items: bound(unsorted ? posts : posts.newestFirst(), { id: 'posts', paginate: true }),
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
    height: 322,
    layout: { ...pageSpan(322), ...layout },
  });
}

/** "Showcase", where there are photos. */
export const postsGrid = (
  vendor: Chain,
  settings: Pick<PhotoGrid, 'opens' | 'unsorted'>,
): ObjectSource[] => [
  label('Showcase', {
    isHeading: true,
    fontWeight: '500',
    fontFamily: '@heading',
    visibility: shownIf(vendor.related(users.vendorPosts).count(), is.atLeast('1')),
    layout: { marginTop: 24, ...side },
  }),
  photoGrid(vendor, { ...settings, layout: { marginTop: 6 } }),
];

/** How many reviews there are, and how many stars they give. */
export const rating = (vendor: Chain, margins: NodeLayout = side): ObjectSource[] => [
  label(['Reviews (', commas(vendor.related(users.reviewsReceived).count()), ')'], {
    fontSize: 17,
    fontWeight: '700',
    layout: { marginTop: 24, ...margins },
  }),
  ratingStars(vendor, 20, { marginTop: 4, ...margins }),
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

const link = { fontSize: 12, fontWeight: '700' } as const;

/** Shown also without any review: it leads to where the first one is left. */
export const leaveReviewLink = (opens: Step): ObjectSource =>
  label('Leave a review', {
    ...link,
    color: '@primary',
    onTap: run(opens),
    layout: { marginTop: 16, ...side },
  });

/** Shown when there are more reviews than the three latest. */
export const allReviewsLink = (vendor: Chain, opens: Step): ObjectSource =>
  label('View all reviews', {
    ...link,
    visibility: shownIf(vendor.related(users.reviewsReceived).count(), is.above('3')),
    onTap: run(opens),
    layout: { marginTop: 12, ...side },
  });
