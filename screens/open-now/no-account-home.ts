/*
 * Defines the guest's home twice, as a list and as a map, both under the first tab and each with
 * an icon that leads to the other. Both call `homeHead` without a name, since guests have none.
 * Only the list asks for the device's location on a visit, and it sorts the vendors by their
 * distance from the device.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { askForLocation, run } from '../../language/actions';
import { centred } from '../../language/objects';
import { screen } from '../../language/screen';
import { vendorSignUpButton } from '../shared/account-buttons';
import { listIcon, mapIcon, placeAndRadius } from '../shared/nearby';
import { tabBar } from '../shared/tab-bar';
import { homeHead } from './home-head';
import { openVendorList, openVendorMap } from './open-vendors';

/**
 * `placeAndRadius` and `openVendorList` must get the same pair, or the list would ignore the
 * choice.
 */
const listSearch = {
  placeId: 'dyeszvd2504w9prfqdt1wpm95',
  radiusId: '3t0tjzvk6t5iqizstojf1oot2',
};

/** The guest's home: who is open near me? */
export const noAccountHomeListSearch = screen(SCREENS.noAccountHomeListSearch, {
  onVisit: run(askForLocation()),
  tabs: tabBar('guest', 0),
  body: [
    ...homeHead(),
    ...placeAndRadius({ ...listSearch, switchIcon: mapIcon(SCREENS.noAccountUserHomeMapView) }),
    openVendorList({ ...listSearch, list: 'vendors', opens: SCREENS.noAccountViewVendorProfile }),
    centred(vendorSignUpButton(), { marginTop: 16, marginBottom: 16 }),
  ],
});

/**
 * Other ids than the list's, so the map has its own place and radius.
 */
const mapSearch = {
  placeId: '6ah4imhhb8ce3w0wbav9x4ydz',
  radiusId: '7ns6w5j57081bb9ep9zn52w1g',
};

/** The guest's home as a map. */
export const noAccountUserHomeMapView = screen(SCREENS.noAccountUserHomeMapView, {
  tabs: tabBar('guest', 0),
  body: [
    ...homeHead(),
    ...placeAndRadius({ ...mapSearch, switchIcon: listIcon(SCREENS.noAccountHomeListSearch) }),
    openVendorMap({
      ...mapSearch,
      list: 'vendors',
      opens: SCREENS.noAccountViewVendorOnMapModal,
      height: 491,
    }),
  ],
});
