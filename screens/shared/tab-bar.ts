/*
 * Builds the tab bar of a home screen by looking up the role's tabs and passing on the active
 * index and the optional band. The roles share icons and names; they differ in the screens that
 * the tabs open and in their order.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import type { Tab, TabBar } from '../../language/tab-bar';

const HOME = { icon: 'location-pin', name: 'Home' };
const DISCOVER = { icon: 'search', name: 'Search' };
const SPOTS = { icon: 'event', name: 'Schedule' };
const PROFILE = { icon: 'person', name: 'Profile' };

/**
 * The active index counts positions in these arrays, so moving a tab changes what it marks: 1 is
 * Search for customers and guests, but Schedule for vendors.
 */
const TABS: Record<'customer' | 'vendor' | 'guest', Tab[]> = {
  customer: [
    { ...HOME, opens: SCREENS.userHomeListView },
    { ...DISCOVER, opens: SCREENS.userDiscover },
    { ...SPOTS, opens: SCREENS.viewScheduledSpotsListView },
    { ...PROFILE, opens: SCREENS.userProfile },
  ],
  vendor: [
    { ...HOME, opens: SCREENS.vendorHome },
    { ...SPOTS, opens: SCREENS.vendorScheduledSpots },
    { ...DISCOVER, opens: SCREENS.vendorDiscover },
    { ...PROFILE, opens: SCREENS.vendorProfile },
  ],
  guest: [
    { ...HOME, opens: SCREENS.noAccountHomeListSearch },
    { ...DISCOVER, opens: SCREENS.noAccountDiscover },
    { ...SPOTS, opens: SCREENS.noAccountScheduledSpotsSearch },
    { ...PROFILE, opens: SCREENS.noAccountProfile },
  ],
};

/** The four tabs of a home screen: `tabs: tabBar('customer', 0)`. */
export const tabBar = (
  role: keyof typeof TABS,
  active: 0 | 1 | 2 | 3,
  band?: TabBar['band'],
): TabBar => ({ tabs: TABS[role], active, band });
