import { SCREENS } from '../../app-definition/screen-ids';
import { followToggle } from '../shared/follow';
import { cardsIcon } from '../shared/icons';
import { screen } from '../shared/screen';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';
import { discoverHead, vendorList } from '../shared/vendors';
import { STATE_OPTIONS } from './user-discover';

const STATE = 'eqiltybkumz7qoevpbn5gj07e';

/** The vendors of a state as a list, for people who look for somebody and want to follow. */
export const userDiscoverSearch = screen(SCREENS.userDiscoverSearch, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 1),
  body: [
    ...discoverHead({
      titleSize: 25,
      heading: 'All Vendors',
      switchIcon: cardsIcon(SCREENS.userDiscover),
      stateId: STATE,
      stateOptionsId: STATE_OPTIONS,
    }),
    vendorList({
      list: 'vendors',
      stateId: STATE,
      opens: SCREENS.viewVendorProfile,
      right: (vendor) => followToggle(vendor),
    }),
  ],
});
