import { SCREENS } from '../../app-definition/screen-ids';
import { screen } from '../../language/screen';
import { followToggle } from '../shared/follow';
import { tabBar } from '../shared/tab-bar';
import {
  CHOSEN_STATE,
  cardsIcon,
  discoverHead,
  searchIcon,
  vendorCards,
  vendorList,
} from './vendor-lists';

/** The two forms share the choices of the state, so the second finds them there. */
const STATE_OPTIONS = 'byicraigh48m3wgagveluugk1';

/** Whom could I follow? The vendors of a state, open or not. */
export const userDiscover = screen(SCREENS.userDiscover, {
  tabs: tabBar('customer', 1),
  body: [
    ...discoverHead({
      titleSize: 25,
      heading: 'Featured Vendors',
      switchIcon: searchIcon(SCREENS.userDiscoverSearch),
      stateId: CHOSEN_STATE,
      stateOptionsId: STATE_OPTIONS,
    }),
    vendorCards({ list: 'vendors', stateId: CHOSEN_STATE, opens: SCREENS.viewVendorProfile }),
  ],
});

/** The input of the list, which remembers a state of its own. */
const STATE = 'eqiltybkumz7qoevpbn5gj07e';

/** The vendors of a state as a list, for people who look for somebody and want to follow. */
export const userDiscoverSearch = screen(SCREENS.userDiscoverSearch, {
  tabs: tabBar('customer', 1),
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
