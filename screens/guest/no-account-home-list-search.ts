/*
 * Puts together the guest's home as a list: a visit asks for the device's location, the inputs
 * take a place and a radius, and the open vendors follow, with a sign-up button for vendors below.
 * An icon leads to the map.
 */
import { SCREENS } from '../../app-definition/screen-ids';
import { askForLocation, run } from '../shared/actions';
import { vendorSignUpButton } from '../shared/buttons';
import { homeHead } from '../shared/greeting';
import { mapIcon } from '../shared/icons';
import { openVendorList, placeAndRadius } from '../shared/nearby';
import { centred } from '../shared/objects';
import { screen } from '../shared/screen';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';

/**
 * The inputs and the list get the same two ids, so that the list follows what is chosen.
 */
const search = {
  placeId: 'dyeszvd2504w9prfqdt1wpm95',
  radiusId: '3t0tjzvk6t5iqizstojf1oot2',
};

/** The guest's home: who is open near me? */
export const noAccountHomeListSearch = screen(SCREENS.noAccountHomeListSearch, {
  onVisit: run(askForLocation()),
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('guest', 0),
  body: [
    ...homeHead(),
    ...placeAndRadius({ ...search, switchIcon: mapIcon(SCREENS.noAccountUserHomeMapView) }),
    openVendorList({ ...search, list: 'vendors', opens: SCREENS.noAccountViewVendorProfile }),
    centred(vendorSignUpButton(), { marginTop: 16, marginBottom: 16 }),
  ],
});
