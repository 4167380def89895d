import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, openModal, run } from '../../language/actions';
import { icon } from '../../language/icons';
import { centred, label, row, spacer } from '../../language/objects';
import { pageHead, pageMargin } from '../../language/page';
import { recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import { commas, type Piece } from '../../language/values';
import { invitingTab } from '../shared/login-invitation';
import { own } from '../shared/records';
import { tabBar } from '../shared/tab-bar';

const { users, reviews } = FIELDS;

const name = (words: Piece) =>
  label([words], { fontSize: 25, fontWeight: '700', textAlignment: 'center', layout: pageMargin });

/** The signed-in customer: whom they follow, and what they think of whom. */
export const userProfile = screen(SCREENS.userProfile, {
  tabs: tabBar('customer', 3),
  body: [
    row([spacer(), icon('settings', { size: 23 }, run(go(SCREENS.userSettings)))], pageHead),
    name(own().field(users.fullName)),
    name(own().field(users.lastName)),
    centred(
      label(
        [
          commas(own().related(users.following).count(), {
            suffix: 'following',
            suffixSingular: 'following',
          }),
        ],
        { fontSize: 12, textAlignment: 'center', onTap: run(go(SCREENS.userViewFollowing)) },
      ),
      { marginTop: 6 },
    ),
    row(
      [
        icon('star-half', { size: 22 }),
        label(['My Reviews (', commas(own().related(users.reviewsWritten).count()), ')'], {
          fontSize: 15,
          fontWeight: '600',
          layout: { marginLeft: 6 },
        }),
      ],
      { marginTop: 28, ...pageMargin },
    ),
    recordList({
      list: 'reviews',
      records: own().related(users.reviewsWritten).newestFirst(),
      header: ['Sorted by most recent'],
      headerLook: { fontSize: 12 },
      firstLine: (review) => ({
        text: [
          review.related(reviews.vendor).field(users.companyName),
          '\u00a0-\u00a0',
          commas(review.field(reviews.rating)),
          '/5',
        ],
      }),
      secondLine: (review) => ({ text: [review.field(reviews.comment)] }),
      right: () => ({
        icon: 'delete-forever',
        onPress: run(openModal(SCREENS.confirmDeleteReview)),
      }),
      emptyText: 'you have not left a review yet',
      layout: { marginTop: 12 },
    }),
  ],
});

export const noAccountProfile = invitingTab(
  SCREENS.noAccountProfile,
  3,
  'Sign up or log in to access your profile page!',
);
