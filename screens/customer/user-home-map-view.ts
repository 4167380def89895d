import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { homeHead } from '../shared/greeting';
import { listIcon } from '../shared/icons';
import { openVendorMap, ownRadius, placeAndRadius } from '../shared/nearby';
import { screen } from '../shared/screen';
import { own } from '../shared/sources';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';
import { RADIUS_OPTIONS } from './user-home-list-view';

const search = {
  placeId: 'afe27vbjxuszjcf9cu6tc52ap',
  radiusId: '4pegrmdjts4r25gx9vjh12250',
};

/** The customer's home as a map. */
export const userHomeMapView = screen(SCREENS.userHomeMapView, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 0),
  body: [
    ...homeHead(own().field(FIELDS.users.fullName)),
    ...placeAndRadius({
      ...search,
      radiusStartsAt: ownRadius(),
      radiusOptionsId: RADIUS_OPTIONS,
      switchIcon: listIcon(SCREENS.userHomeListView),
    }),
    openVendorMap({
      ...search,
      id: '4vm8wx8ztgcvsg6gt3fj4121n',
      list: '4yj2s59bngeb04p5vl5g182wn',
      opens: SCREENS.viewVendorOnMapModal,
      height: 460,
    }),
  ],
});
