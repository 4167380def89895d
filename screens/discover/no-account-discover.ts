import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { screen } from '../../language/screen';
import { selected } from '../shared/records';
import { tabBar } from '../shared/tab-bar';
import {
  CHOSEN_STATE,
  cardsIcon,
  discoverHead,
  searchIcon,
  vendorCards,
  vendorList,
} from './vendor-lists';

const search = {
  stateId: 'state',
  stateStartsAt: selected(TABLES.states, CHOSEN_STATE, SCREENS.userDiscover),
};
const vendors = {
  list: 'vendors',
  stateId: search.stateId,
  opens: SCREENS.noAccountViewVendorProfile,
};

/** Who is there at all? The vendors of a state, open or not. */
export const noAccountDiscover = screen(SCREENS.noAccountDiscover, {
  tabs: tabBar('guest', 1),
  body: [
    ...discoverHead({
      ...search,
      heading: 'Featured Vendors',
      switchIcon: searchIcon(SCREENS.noAccountDiscoverSearch),
    }),
    vendorCards({ ...vendors, emptyText: 'No results' }),
  ],
});

/** The same vendors as a list, for guests who look for somebody. */
export const noAccountDiscoverSearch = screen(SCREENS.noAccountDiscoverSearch, {
  tabs: tabBar('guest', 1),
  body: [
    ...discoverHead({
      ...search,
      heading: 'All Vendors',
      switchIcon: cardsIcon(SCREENS.noAccountDiscover),
    }),
    vendorList({ ...vendors, emptyText: 'no results!' }),
  ],
});
