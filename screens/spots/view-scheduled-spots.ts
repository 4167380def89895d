/*
 * Builds the screens on which customers and guests look for spots near a place, as a list or on a
 * map. spotSearch puts each screen together from an Audience, which holds what differs between
 * customers and guests, and a SpotSearch, which holds the ids of the inputs and the form of the
 * result. Those ids go both to the pickers and to the query, so what is picked narrows the result.
 * The query compares a spot's end with the present, not its start: at 13:00 a spot from 11:00 to
 * 14:00 still counts.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { openModal, run } from '../../language/actions';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { recordMap } from '../../language/maps';
import { type LabelSettings, label } from '../../language/objects';
import { pageHead } from '../../language/page';
import { recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import { type Chain, now } from '../../language/sources';
import { having, is } from '../../language/values';
import { invitingTab } from '../shared/login-invitation';
import {
  listIcon,
  mapIcon,
  NO_VENDORS_HERE,
  near,
  oncePlaceIsPicked,
  ownRadius,
  placeAndRadius,
  type Search,
} from '../shared/nearby';
import { photoOf } from '../shared/pictures';
import { every } from '../shared/records';
import { spotAddress, spotTimes } from '../shared/spots';
import { tabBar } from '../shared/tab-bar';

const { users, scheduledSpots } = FIELDS;

/** Scheduled spots that have not ended. */
const upcomingNear = (search: Search): Chain =>
  every(TABLES.scheduledSpots).where(
    having(scheduledSpots.scheduledTimeUntil, is.above(now())),
    having(scheduledSpots.scheduledLocation, near(search)),
  );

/**
 * Carries the ids of the search together with what the result needs. spotList and spotMap take out
 * their own members, and the rest, `search`, goes on to upcomingNear.
 */
interface NearbySpots extends Search {
  /** The name of the binding that lists them. */
  list: string;
  /** The card that a tap on a spot opens. */
  opens: ScreenIdentity;
}

/** Every vendor's spots around a place, the earliest first. */
const spotList = ({ list, opens, ...search }: NearbySpots): ObjectSource =>
  recordList({
    list,
    records: upcomingNear(search).sortedBy(scheduledSpots.scheduledTimeFrom),
    // The vendor's name is read through the spot's relation to its user, as is the photo on the
    // left. The markers of spotMap carry the spot's own name instead.
    firstLine: (spot) => ({
      text: [spot.related(scheduledSpots.user).field(users.companyName)],
    }),
    // The times come first; the line break then puts "at" and the address on a row of their own.
    secondLine: (spot) => ({ text: [...spotTimes(spot), '\u00a0\nat\u00a0', spotAddress(spot)] }),
    left: (spot) => photoOf(spot.related(scheduledSpots.user).field(users.profileImage)),
    onPress: run(openModal(opens)),
    emptyText: NO_VENDORS_HERE,
    visibility: oncePlaceIsPicked(search),
    layout: { marginTop: 16 },
  });

/** The same spots as markers. Without a place, all that have not ended. */
const spotMap = ({
  list,
  opens,
  height,
  ...search
}: NearbySpots & { height: number }): ObjectSource =>
  recordMap({
    list,
    records: upcomingNear(search),
    nameField: scheduledSpots.spotName,
    locationField: scheduledSpots.scheduledLocation,
    searchedWith: [search.placeId, search.radiusId],
    onPress: run(openModal(opens)),
    height,
    layout: { marginTop: 18 },
  });

interface Audience {
  role: 'customer' | 'guest';
  /**
   * Spread after the shared weight and before the layout in spotSearch: an audience can override
   * the weight, but the layout stays pageHead.
   */
  heading: LabelSettings;
  /**
   * Left out for guests, so placeAndRadius gets undefined there and no radius is preset from an
   * account.
   */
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
  heading: { color: DARK_GREY },
  opens: SCREENS.noAccountScheduledSpotModal,
};

interface SpotSearch extends Search {
  /** Leads to the other form of the result. */
  switchIcon: ObjectSource;
  /**
   * Gets the list name 'spots' and the audience's card from spotSearch. spotList fits as it is;
   * spotMap also needs a height, so the map screens wrap it.
   */
  result(spots: NearbySpots): ObjectSource;
}

/** Who will be near me? */
const spotSearch = (
  identity: ScreenIdentity,
  { role, heading, radiusStartsAt, opens }: Audience,
  { switchIcon, result, ...search }: SpotSearch,
) =>
  screen(identity, {
    tabs: tabBar(role, 2),
    body: [
      label('Vendor Scheduled Spots!', {
        isHeading: true,
        fontWeight: '700',
        ...heading,
        layout: pageHead,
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

/**
 * Has its own pair of ids, different from the list's. Pickers and query must share one pair, which
 * spotSearch ensures by spreading the same object into both.
 */
export const viewScheduledSpotsMapView = spotSearch(SCREENS.viewScheduledSpotsMapView, CUSTOMERS, {
  placeId: 'ad9yjgdm7ok0tipw7ik4etm5a',
  radiusId: '3grn9hpamvv19ho1etp1wvk9j',
  switchIcon: listIcon(SCREENS.viewScheduledSpotsListView),
  result: (spots) => spotMap({ ...spots, height: 491 }),
});

/**
 * Runs no search. It has the same number, 2, that spotSearch gives to tabBar.
 */
export const noAccountScheduledSpotsSearch = invitingTab(
  SCREENS.noAccountScheduledSpotsSearch,
  2,
  'Sign up or log in as a consumer to access vendor scheduled spots!',
);

/** No tab opens this list: links do, and it opens the map. */
export const noAccountScheduledSpotsListView = spotSearch(
  SCREENS.noAccountScheduledSpotsListView,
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
