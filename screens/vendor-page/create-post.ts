import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { LIGHT_GREY } from '../../language/greys';
import { backArrow } from '../../language/icons';
import { backRow, pageTitle } from '../../language/page';
import { screen } from '../../language/screen';
import { formula } from '../../language/values';
import { form, own } from '../shared/records';

const { users, vendorPosts } = FIELDS;

/** A photo of what the vendor cooks, for everybody who looks at its page. */
export const createPost = screen(SCREENS.createPost, {
  body: [
    backRow(backArrow(), [
      pageTitle('New Post', {
        textAlignment: 'center',
        // As much room at the right as the arrow takes at the left.
        layout: { flex: 1, marginRight: 30 },
      }),
    ]),
    form({
      reference: 'new',
      tableId: TABLES.vendorPosts,
      fields: [{ fieldId: vendorPosts.image, label: 'Image' }],
      hidden: {
        [vendorPosts.user]: own(),
        [vendorPosts.imageNumber]: formula(['sum', own().related(users.vendorPosts).count(), 1]),
      },
      submit: 'SHARE',
      after: run(go(SCREENS.vendorProfile)),
      inputs: { accentColor: LIGHT_GREY },
      submitButton: { borderRadius: 50 },
      width: 331,
      layout: { marginTop: 24 },
    }),
  ],
});
