import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { backRow, pageTitle } from '../../language/page';
import { recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import { commas } from '../../language/values';
import { unfollow } from '../shared/follow';
import { photoOf } from '../shared/pictures';
import { own } from '../shared/records';
import { cuisineOf } from '../shared/vendors';

const { users } = FIELDS;

const following = own().related(users.following);

/** The vendors whose openings the customer hears of. */
export const userViewFollowing = screen(SCREENS.userViewFollowing, {
  body: [
    backRow(),
    pageTitle('Following', { textAlignment: 'center' }),
    recordList({
      list: 'vendors',
      records: following.sortedBy(users.companyName),
      header: ['Following (', commas(following.count()), ')'],
      hasSearch: 'plain',
      firstLine: (vendor) => ({ text: [vendor.field(users.companyName)], lines: 2 }),
      secondLine: (vendor) => ({ text: [cuisineOf(vendor)], lines: 2 }),
      left: (vendor) => photoOf(vendor.field(users.profileImage), null),
      right: (vendor) => ({
        input: following.holds(vendor),
        activeIcon: 'person-remove-alt-1',
        inactiveIcon: 'check-box-outline-blank',
        inactiveActions: unfollow(vendor),
      }),
      onPress: run(go(SCREENS.viewVendorProfile)),
      emptyText: 'you are not following any vendors',
      layout: { marginTop: 20 },
    }),
  ],
});
