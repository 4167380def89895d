import { SCREENS } from '../../app-definition/screen-ids';
import type { ObjectSource } from '../../language/define';
import { type Tab, tabBarOf } from '../../language/tab-bar';

const HOME = 'location-pin';
const DISCOVER = 'search';
const SPOTS = 'event';
const PROFILE = 'person';

const TABS: Record<'customer' | 'vendor' | 'guest', Tab[]> = {
  customer: [
    [HOME, SCREENS.userHomeListView],
    [DISCOVER, SCREENS.userDiscover],
    [SPOTS, SCREENS.viewScheduledSpotsListView],
    [PROFILE, SCREENS.userProfile],
  ],
  vendor: [
    [HOME, SCREENS.vendorHome],
    [SPOTS, SCREENS.vendorScheduledSpots],
    [DISCOVER, SCREENS.vendorDiscover],
    [PROFILE, SCREENS.vendorProfile],
  ],
  guest: [
    [HOME, SCREENS.noAccountHomeListSearch],
    [DISCOVER, SCREENS.noAccountDiscover],
    [SPOTS, SCREENS.noAccountScheduledSpotsSearch],
    [PROFILE, SCREENS.noAccountProfile],
  ],
};

/** The four tabs of a home screen: `fixed: tabBar('customer', 0)`. */
export const tabBar = (
  role: keyof typeof TABS,
  active: 0 | 1 | 2 | 3,
  above?: ObjectSource[],
): ObjectSource[] => tabBarOf(TABS[role], active, above);
