/*
 * Defines two guest screens of scheduled spots, one a list and one a map, with the same heading
 * and the same tab. In each, a place and a radius narrow the spots, and a spot opens the same
 * modal. The icon of the list leads to the map.
 */
import type { ObjectSource } from '../../app-definition/define';
import { SCREENS } from '../../app-definition/screen-ids';
import { listIcon, mapIcon } from '../shared/icons';
import { placeAndRadius } from '../shared/nearby';
import { label } from '../shared/objects';
import { screen } from '../shared/screen';
import { spotList, spotMap } from '../shared/spots';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';

/**
 * A function, so that each of the two screens gets a heading object of its own.
 */
const heading = (): ObjectSource =>
  label('Vendor Scheduled Spots!', {
    fontWeight: '700',
    color: 'rgba(66, 66, 66, 1)',
    layout: { marginTop: 34, marginLeft: 16, marginRight: 16 },
  });

/**
 * These ids go to the inputs and to `spotList` alike; with different ones the list would not
 * follow the inputs.
 */
const listSearch = {
  placeId: '4je1pm63w6v85bkq5mqqtfz0t',
  radiusId: '3yvksn98mhf66fjys13bysxoy',
};

/** Where vendors will be. The tabs lead guests to an invitation instead; links open this. */
export const noAccountScheduledSpotsSearch2 = screen(SCREENS.noAccountScheduledSpotsSearch2, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('guest', 2),
  body: [
    heading(),
    ...placeAndRadius({
      ...listSearch,
      switchIcon: mapIcon(SCREENS.noAccountScheduledSpotsMapView),
    }),
    spotList({ ...listSearch, list: 'spots', opens: SCREENS.noAccountScheduledSpotModal }),
  ],
});

/**
 * The map has its own pair of ids, so its place and radius are inputs apart from those of the
 * list.
 */
const mapSearch = {
  placeId: 'etbat60jt6w5hkrjp75q51cfh',
  radiusId: 'egz5i0tkj4oneh9atospnmryw',
};

/** The same spots as a map. Its list icon leads back to the tab, and so to the invitation. */
export const noAccountScheduledSpotsMapView = screen(SCREENS.noAccountScheduledSpotsMapView, {
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('guest', 2),
  body: [
    heading(),
    ...placeAndRadius({
      ...mapSearch,
      switchIcon: listIcon(SCREENS.noAccountScheduledSpotsSearch),
    }),
    spotMap({
      ...mapSearch,
      list: 'spots',
      opens: SCREENS.noAccountScheduledSpotModal,
      height: 504,
    }),
  ],
});
