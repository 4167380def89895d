/*
 * Builds the vendors' discover screen: a head with a select of states, and below it cards of that
 * state's vendors without the one who is looking.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { screen } from '../../language/screen';
import { own } from '../shared/records';
import { tabBar } from '../shared/tab-bar';
import { discoverHead, vendorCards } from './vendor-lists';

/**
 * The select and the cards must get the same id, or a choice would not narrow the cards.
 */
const STATE = 'state';

/** Who else is in the market? The other vendors of a state. */
export const vendorDiscover = screen(SCREENS.vendorDiscover, {
  tabs: tabBar('vendor', 2),
  body: [
    ...discoverHead({ heading: 'All Vendors', headingSize: 12, stateId: STATE }),
    vendorCards({
      list: 'vendors',
      stateId: STATE,
      except: own(),
      opens: SCREENS.vendorViewVendorProfile,
      blank: ' ',
      emptyText: 'No results',
    }),
  ],
});
