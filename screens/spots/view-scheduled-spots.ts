import type { ObjectSource } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { listIcon, mapIcon } from '../shared/icons';
import { ownRadius, placeAndRadius, type Search } from '../shared/nearby';
import { type LabelSettings, label } from '../shared/objects';
import { screen } from '../shared/screen';
import type { Chain } from '../shared/sources';
import { type NearbySpots, spotList, spotMap } from '../shared/spots';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';

interface Audience {
  role: 'customer' | 'guest';
  heading: LabelSettings;
  radiusStartsAt?: Chain;
  /** The card of a spot. */
  opens: ScreenIdentity;
}

const CUSTOMERS: Audience = {
  role: 'customer',
  heading: { fontSize: 18 },
  radiusStartsAt: ownRadius(),
  opens: SCREENS.scheduledSpotModal,
};

const GUESTS: Audience = {
  role: 'guest',
  heading: { color: 'rgba(66, 66, 66, 1)' },
  opens: SCREENS.noAccountScheduledSpotModal,
};

interface SpotSearch extends Search {
  /** Leads to the other form of the result. */
  switchIcon: ObjectSource;
  result(spots: NearbySpots): ObjectSource;
}

/** Who will be near me? */
const spotSearch = (
  identity: ScreenIdentity,
  { role, heading, radiusStartsAt, opens }: Audience,
  { switchIcon, result, ...search }: SpotSearch,
) =>
  screen(identity, {
    layout: { paddingBottom: TAB_BAR_HEIGHT },
    fixed: tabBar(role, 2),
    body: [
      label('Vendor Scheduled Spots!', {
        isHeading: true,
        fontWeight: '700',
        ...heading,
        layout: { marginTop: 34, marginLeft: 16, marginRight: 16 },
      }),
      ...placeAndRadius({ ...search, radiusStartsAt, switchIcon }),
      result({ ...search, list: 'spots', opens }),
    ],
  });

export const viewScheduledSpotsListView = spotSearch(
  SCREENS.viewScheduledSpotsListView,
  CUSTOMERS,
  {
    placeId: 'f455ijg528eqxroobf2mrl4g0',
    radiusId: '6qs3czimt72vdtd64baoswumc',
    switchIcon: mapIcon(SCREENS.viewScheduledSpotsMapView),
    result: spotList,
  },
);

export const viewScheduledSpotsMapView = spotSearch(SCREENS.viewScheduledSpotsMapView, CUSTOMERS, {
  placeId: 'ad9yjgdm7ok0tipw7ik4etm5a',
  radiusId: '3grn9hpamvv19ho1etp1wvk9j',
  switchIcon: listIcon(SCREENS.viewScheduledSpotsListView),
  result: (spots) => spotMap({ ...spots, height: 491 }),
});

/** The guests' tab shows an invitation instead. Links open this list, and it the map. */
export const noAccountScheduledSpotsSearch2 = spotSearch(
  SCREENS.noAccountScheduledSpotsSearch2,
  GUESTS,
  {
    placeId: '4je1pm63w6v85bkq5mqqtfz0t',
    radiusId: '3yvksn98mhf66fjys13bysxoy',
    switchIcon: mapIcon(SCREENS.noAccountScheduledSpotsMapView),
    result: spotList,
  },
);

/** Its list icon leads to the tab, and so to the invitation. */
export const noAccountScheduledSpotsMapView = spotSearch(
  SCREENS.noAccountScheduledSpotsMapView,
  GUESTS,
  {
    placeId: 'etbat60jt6w5hkrjp75q51cfh',
    radiusId: 'egz5i0tkj4oneh9atospnmryw',
    switchIcon: listIcon(SCREENS.noAccountScheduledSpotsSearch),
    result: (spots) => spotMap({ ...spots, height: 504 }),
  },
);
