/*
 * Puts together the map form of the guest's home: greeting, place and radius, then the open
 * vendors as markers that open a modal. The icon leads back to the list.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { homeHead } from '../shared/greeting';
import { listIcon } from '../shared/icons';
import { openVendorMap, placeAndRadius } from '../shared/nearby';
import { screen } from '../shared/screen';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';

/**
 * Shared by the inputs and the map, which is searched by what they hold.
 */
const search = {
  placeId: '6ah4imhhb8ce3w0wbav9x4ydz',
  radiusId: '7ns6w5j57081bb9ep9zn52w1g',
};

/** The guest's home as a map. */
export const noAccountUserHomeMapView = screen(SCREENS.noAccountUserHomeMapView, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('guest', 0),
  body: [
    ...homeHead(),
    ...placeAndRadius({ ...search, switchIcon: listIcon(SCREENS.noAccountHomeListSearch) }),
    openVendorMap({
      ...search,
      list: 'vendors',
      opens: SCREENS.noAccountViewVendorOnMapModal,
      height: 491,
    }),
  ],
});
