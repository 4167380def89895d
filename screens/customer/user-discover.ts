import { SCREENS } from '../../app-definition/screen-ids';
import { searchIcon } from '../shared/icons';
import { screen } from '../shared/screen';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';
import { discoverHead, vendorCards } from '../shared/vendors';

/** Guests who come back from an account find the state that was chosen here. */
export const CHOSEN_STATE = '8skzngbcm8shr38l82pszk2d8';

/** The two forms of Discover share the choices of the state, so the second finds them there. */
export const STATE_OPTIONS = 'byicraigh48m3wgagveluugk1';

/** Whom could I follow? The vendors of a state, open or not. */
export const userDiscover = screen(SCREENS.userDiscover, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 1),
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
