/*
 * Lays out the signed-in vendor's own page. Its data comes from own() rather than from a record in
 * the route: photo, name, cuisine, counts and stars, followed by the button for a new post and the
 * photo grid. Unlike the pages for others, it calls photoGrid directly, because only that accepts
 * a delete step; the icon on a photo then opens the confirmation modal. The line on specialities
 * disappears when the field is empty, while the counts carry no such condition.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, openModal, run } from '../../language/actions';
import { outlinedButton } from '../../language/buttons';
import { GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { centred, type LabelSettings, label, row, spacer } from '../../language/objects';
import { pageHead, pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import { commas, is, type Piece, shownIf } from '../../language/values';
import { roundPhoto } from '../shared/pictures';
import { ratingStars } from '../shared/ratings';
import { own } from '../shared/records';
import { tabBar } from '../shared/tab-bar';
import { cuisineOf } from '../shared/vendors';
import { photoGrid } from './blocks';

const { users } = FIELDS;

/**
 * Used for both the icon's size and the photo's left margin. The two must stay equal, or the
 * spacers would no longer centre the photo.
 */
const SETTINGS_ICON = 25;
/**
 * Takes the layout out of the settings so that it is merged with the page margins instead of
 * replacing them: { marginTop: 12 } keeps the side margins and adds 12 above. Without a layout,
 * the spread adds nothing. The centring comes before the settings, so a caller can override it.
 */
const line = (words: Piece[], { layout, ...settings }: LabelSettings) =>
  label(words, { textAlignment: 'center', ...settings, layout: { ...pageMargin, ...layout } });

/** The signed-in vendor, as customers see it, and the photos that it shows them. */
export const vendorProfile = screen(SCREENS.vendorProfile, {
  tabs: tabBar('vendor', 3),
  body: [
    row(
      [
        spacer(),
        // As much room at the left as the icon takes at the right: the photo stands in the middle.
        roundPhoto(own().field(users.profileImage), { layout: { marginLeft: SETTINGS_ICON } }),
        spacer(),
        icon('settings', { size: SETTINGS_ICON }, run(go(SCREENS.vendorSettings))),
      ],
      pageHead,
    ),
    line([own().field(users.companyName)], {
      isHeading: true,
      fontSize: 20,
      fontWeight: '700',
      layout: { marginTop: 12 },
    }),
    line([cuisineOf(own())], { fontSize: 14, fontWeight: '500' }),
    line(['Specializes in\u00a0', own().field(users.specializes)], {
      fontSize: 12,
      visibility: shownIf(own().field(users.specializes), is.filled()),
    }),
    line(
      [
        commas(own().related(users.followers).count(), {
          suffix: 'followers',
          suffixSingular: 'follower',
        }),
      ],
      { fontSize: 12, color: GREY, layout: { marginTop: 6 } },
    ),
    line(['Reviews (', commas(own().related(users.reviewsReceived).count()), ')\u00a0'], {
      fontWeight: '700',
      layout: { marginTop: 20 },
    }),
    centred(ratingStars(own(), 17), { marginTop: 4 }),
    line(['View Reviews\u00a0'], {
      fontSize: 12,
      fontWeight: '700',
      color: '@primary',
      onTap: run(go(SCREENS.vendorViewReviews)),
      layout: { marginTop: 8 },
    }),
    outlinedButton(
      'SHOWCASE YOUR PLATES',
      { icon: 'add-photo-alternate', borderRadius: 18, layout: { marginTop: 20, ...pageMargin } },
      run(go(SCREENS.createPost)),
    ),
    photoGrid(own(), {
      opens: go(SCREENS.vendorViewPhotoLarge),
      onDelete: openModal(SCREENS.confirmDeletePost),
      emptyText: 'No Posts',
      layout: { marginTop: 16 },
    }),
  ],
});
