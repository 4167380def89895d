import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import {
  askForLocation,
  askForNotifications,
  go,
  named,
  openModal,
  run,
  when,
} from '../shared/actions';
import { forAdministrator } from '../shared/administrator';
import { homeHead } from '../shared/greeting';
import { icon, mapIcon } from '../shared/icons';
import { openVendorList, ownRadius, placeAndRadius } from '../shared/nearby';
import { screen } from '../shared/screen';
import { every, own } from '../shared/sources';
import { TAB_BAR_HEIGHT, tabBar } from '../shared/tab-bar';
import { is } from '../shared/values';

const { users, softwareVersions } = FIELDS;

const search = {
  placeId: '7ydlox9p9nfwem5o5473o2ze0',
  radiusId: '33njtxz0od4b90sidrp13tt3g',
};

/** The two forms share the choices of the radius, so the second finds them already there. */
export const RADIUS_OPTIONS = '9w695qtexxn2dkpeurlxzsfzy';

/** The version of this app, as the database counts. A higher one there asks customers to update. */
const THIS_VERSION = '2';

const newestVersion = () => every(TABLES.softwareVersions).max(softwareVersions.versionNumber);

/** The customer's home: who is open near me? */
export const userHomeListView = screen(SCREENS.userHomeListView, {
  onVisit: named(
    '02ae145279c0493da61295bef61e9c93',
    run(
      askForNotifications(),
      askForLocation(),
      when(newestVersion(), is.above(THIS_VERSION), openModal(SCREENS.updateAvailable)),
    ),
  ),
  layout: { paddingBottom: TAB_BAR_HEIGHT },
  fixed: tabBar('customer', 0),
  body: [
    ...homeHead(own().field(users.fullName)),
    ...placeAndRadius({
      ...search,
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
      ...search,
      list: 'd7b7bde3kph1ftmod6goqh3cf',
      opens: SCREENS.viewVendorProfile,
    }),
  ],
});
