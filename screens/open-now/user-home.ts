/*
 * Defines the customer's home as a list and as a map, which link to each other by their icons.
 * Both greet the customer by name, start with the customer's own radius and hand the chosen place
 * and radius to the vendors shown below. Visiting the list also asks for notifications and
 * location, and opens the update modal if the highest version number on record is above the number
 * of this release; the map does none of this. The list alone carries the icon to the
 * administrator's screen, whose visibility `forAdministrator` decides.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import release from '../../app-definition/release.json';
import { SCREENS } from '../../app-definition/screen-ids';
import {
  askForLocation,
  askForNotifications,
  go,
  named,
  openModal,
  run,
  when,
} from '../../language/actions';
import { icon } from '../../language/icons';
import { screen } from '../../language/screen';
import { is } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { listIcon, mapIcon, ownRadius, placeAndRadius } from '../shared/nearby';
import { every, own } from '../shared/records';
import { tabBar } from '../shared/tab-bar';
import { homeHead } from './home-head';
import { openVendorList, openVendorMap } from './open-vendors';

const { users, softwareVersions } = FIELDS;

/**
 * The inputs and the list of vendors are tied together by these two ids, so both must be given the
 * same pair.
 */
const listSearch = {
  placeId: '7ydlox9p9nfwem5o5473o2ze0',
  radiusId: '33njtxz0od4b90sidrp13tt3g',
};

/** The two forms share the choices of the radius, so the second finds them already there. */
const RADIUS_OPTIONS = '9w695qtexxn2dkpeurlxzsfzy';

/** Customers whose app has a lower number are asked to update, each time they come here. */
const newestVersion = () => every(TABLES.softwareVersions).max(softwareVersions.versionNumber);

/** The customer's home: who is open near me? */
export const userHomeListView = screen(SCREENS.userHomeListView, {
  onVisit: named(
    '02ae145279c0493da61295bef61e9c93',
    run(
      askForNotifications(),
      askForLocation(),
      when(newestVersion(), is.above(String(release.number)), openModal(SCREENS.updateAvailable)),
    ),
  ),
  tabs: tabBar('customer', 0),
  body: [
    ...homeHead(own().field(users.fullName)),
    ...placeAndRadius({
      ...listSearch,
      radiusStartsAt: ownRadius(),
      radiusOptionsId: RADIUS_OPTIONS,
      isLive: false,
      left: icon(
        'admin-panel-settings',
        { color: '@primaryDark', visibility: forAdministrator(), layout: { marginTop: 3 } },
        run(go(SCREENS.adminScreen)),
      ),
      switchIcon: mapIcon(SCREENS.userHomeMapView),
    }),
    openVendorList({
      ...listSearch,
      list: 'd7b7bde3kph1ftmod6goqh3cf',
      opens: SCREENS.viewVendorProfile,
    }),
  ],
});

/**
 * The map has inputs of its own, so only the radius options are shared with the list, not the
 * chosen place. Those options are polled here, while `isLive: false` has the list ask for them
 * without polling.
 */
const mapSearch = {
  placeId: 'afe27vbjxuszjcf9cu6tc52ap',
  radiusId: '4pegrmdjts4r25gx9vjh12250',
};

/** The customer's home as a map. */
export const userHomeMapView = screen(SCREENS.userHomeMapView, {
  tabs: tabBar('customer', 0),
  body: [
    ...homeHead(own().field(users.fullName)),
    ...placeAndRadius({
      ...mapSearch,
      radiusStartsAt: ownRadius(),
      radiusOptionsId: RADIUS_OPTIONS,
      switchIcon: listIcon(SCREENS.userHomeListView),
    }),
    openVendorMap({
      ...mapSearch,
      id: '4vm8wx8ztgcvsg6gt3fj4121n',
      list: '4yj2s59bngeb04p5vl5g182wn',
      opens: SCREENS.viewVendorOnMapModal,
      height: 460,
    }),
  ],
});
