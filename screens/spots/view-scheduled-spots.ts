import { SCREENS } from '../../app-definition/screen-ids';
import { listIcon, mapIcon } from '../shared/icons';
import { ownRadius, placeAndRadius } from '../shared/nearby';
import { label } from '../shared/objects';
import { screen } from '../shared/screen';
import { spotList, spotMap } from '../shared/spots';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';

const heading = () =>
  label('Vendor Scheduled Spots!', {
    fontSize: 18,
    fontWeight: '700',
    layout: { marginTop: 34, marginLeft: 16, marginRight: 16 },
  });

const listSearch = {
  placeId: 'f455ijg528eqxroobf2mrl4g0',
  radiusId: '6qs3czimt72vdtd64baoswumc',
};

/** Who will be near me? */
export const viewScheduledSpotsListView = screen(SCREENS.viewScheduledSpotsListView, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 2),
  body: [
    heading(),
    ...placeAndRadius({
      ...listSearch,
      radiusStartsAt: ownRadius(),
      switchIcon: mapIcon(SCREENS.viewScheduledSpotsMapView),
    }),
    spotList({ ...listSearch, list: 'spots', opens: SCREENS.scheduledSpotModal }),
  ],
});

const mapSearch = {
  placeId: 'ad9yjgdm7ok0tipw7ik4etm5a',
  radiusId: '3grn9hpamvv19ho1etp1wvk9j',
};

/** The same spots as a map. */
export const viewScheduledSpotsMapView = screen(SCREENS.viewScheduledSpotsMapView, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 2),
  body: [
    heading(),
    ...placeAndRadius({
      ...mapSearch,
      radiusStartsAt: ownRadius(),
      switchIcon: listIcon(SCREENS.viewScheduledSpotsListView),
    }),
    spotMap({ ...mapSearch, list: 'spots', opens: SCREENS.scheduledSpotModal, height: 491 }),
  ],
});
