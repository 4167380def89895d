/*
 * Builds two screens for finding open vendors, one with a list and one with a map. Each gives its
 * pair of ids to the place and radius controls and again to the results below them, so both halves
 * refer to the same inputs. The switch icon of each names the other screen.
 */
import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import type { ObjectSource } from '../../language/define';
import { pageHead, pageTitle } from '../../language/page';
import { screen } from '../../language/screen';
import { listIcon, mapIcon, placeAndRadius } from '../shared/nearby';
import { own } from '../shared/records';
import { openVendorList, openVendorMap } from './open-vendors';

/** Two forms of one search that lead to each other. No other screen opens them; links do. */

const heading = (words: string): ObjectSource => pageTitle(words, { layout: pageHead });

/**
 * Spread into the controls and the list alike: an id changed for one alone would cut the results
 * off from what is picked.
 */
const listSearch = {
  placeId: '4tjr76z3kbxnae20r8klbs2zx',
  radiusId: 'd9eehsz2107qjncxh5ffng0pe',
};

export const vendorListView = screen(SCREENS.vendorListView, {
  body: [
    heading('Vendors Open Now!'),
    ...placeAndRadius({ ...listSearch, switchIcon: mapIcon(SCREENS.vendorMapView) }),
    openVendorList({ ...listSearch, list: 'vendors' }),
  ],
});

/**
 * Differs from the list's pair, so each screen's results go by its own inputs.
 */
const mapSearch = {
  placeId: 'a342f1atei8v81ev1anctgv7m',
  radiusId: 'et57744blweloy805te7lvugr',
};

/** Begins where the vendor itself is open. */
export const vendorMapView = screen(SCREENS.vendorMapView, {
  body: [
    heading('Other Vendors Open Now!'),
    ...placeAndRadius({
      ...mapSearch,
      startsAt: own().field(FIELDS.users.currentLocation),
      switchIcon: listIcon(SCREENS.vendorListView),
    }),
    openVendorMap({ ...mapSearch, list: 'vendors', height: 460 }),
  ],
});
