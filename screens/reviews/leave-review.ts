/*
 * Builds three forms for one review that already exists and arrives in the route. The stars write
 * to that record directly, while the comment stays in its input until SUBMIT copies it over.
 * SUBMIT then tells the vendor, if the form is set to, and steps back. CANCEL removes the whole
 * record, not just the typed words, before it steps back.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, remove, run, update } from '../../language/actions';
import { filledButton, textButton } from '../../language/buttons';
import type { ScreenIdentity } from '../../language/define';
import { GREY } from '../../language/greys';
import { textInput } from '../../language/inputs';
import { modalCard } from '../../language/modal-card';
import { centred, label, row } from '../../language/objects';
import { screen } from '../../language/screen';
import { input } from '../../language/sources';
import { formula, text } from '../../language/values';
import { tell } from '../shared/messages';
import { ratingInput } from '../shared/ratings';
import { routeRecord } from '../shared/records';

const { users, reviews } = FIELDS;

/**
 * Ties the text input to the save step: both must use this id, or the typed words would not reach
 * the review.
 */
const COMMENT = 'comment';

/**
 * Save, cancel and the stars all work on this one record, so the form can't be opened without a
 * review in the route.
 */
const review = routeRecord(TABLES.reviews);
/**
 * Reached through the review itself, so the review needs its vendor set before the form opens; the
 * heading and the message both depend on it.
 */
const vendor = review.related(reviews.vendor);

/** The stars have stored their rating already. Written again from there, it is the one they show. */
const saveReview = () =>
  update(review, {
    [reviews.comment]: text(input(COMMENT)),
    [reviews.rating]: formula(review.field(reviews.rating)),
  });

/**
 * Runs between saving and stepping back, so the message follows the written review. CANCEL doesn't
 * come through here.
 */
const tellVendor = () =>
  tell({
    audience: vendor,
    body: ['You Received a New Rating/Review!'],
    opens: SCREENS.loadingScreen,
    isNotice: true,
  });

/**
 * Each setting may be left out, and so may the whole object: the form then fills in a no-break
 * space, a message to the vendor and a focused input.
 */
interface ReviewForm {
  /** What stands between the words and the vendor's name. */
  gap?: string;
  /**
   * When false, the step is left out of SUBMIT altogether; the review is saved just the same.
   */
  tellsVendor?: boolean;
  autoFocus?: boolean;
}

/** Completes a review that exists since "Leave a review" was tapped, or deletes it again. */
const reviewForm = (
  identity: ScreenIdentity,
  { gap = '\u00a0', tellsVendor = true, autoFocus = true }: ReviewForm = {},
) =>
  screen(identity, {
    frame: 'card',
    body: [
      modalCard(
        [
          label([`Leave a review and rating for${gap}`, vendor.field(users.companyName)], {
            isHeading: true,
            fontWeight: '700',
            textAlignment: 'center',
          }),
          centred(ratingInput(review), { marginTop: 16 }),
          label('150 character max', {
            fontSize: 8,
            color: GREY,
            layout: { marginTop: 20 },
          }),
          textInput({
            id: COMMENT,
            placeholder: 'Enter your comment(s)...',
            startsWith: review.field(reviews.comment),
            maxLength: 150,
            autoFocus,
            height: 72,
            layout: { marginTop: 4 },
          }),
          row(
            [
              textButton('CANCEL', { layout: { flex: 1 } }, run(remove(review), back())),
              filledButton(
                'SUBMIT',
                { borderRadius: 18, layout: { flex: 1 } },
                run(saveReview(), ...(tellsVendor ? [tellVendor()] : []), back()),
              ),
            ],
            { marginTop: 20 },
          ),
        ],
        100,
      ),
    ],
  });

/**
 * Takes every default, so the name follows "for" on the same line and the vendor is told.
 */
export const leaveReview = reviewForm(SCREENS.leaveReview);

/** For people who come from a scheduled spot. */
export const leaveSpotVendorReview = reviewForm(SCREENS.leaveSpotVendorReview, {
  gap: '\n\u00a0',
  tellsVendor: false,
});

/** No screen opens this one; links do. */
export const leaveReviewFromLink = reviewForm(SCREENS.leaveReviewFromLink, { autoFocus: false });
