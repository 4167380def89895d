/*
 * Builds the screens on which a user picks a map provider, one for each way of finding the
 * destination. An export chooses a location chain, from a vendor's current location or from a
 * spot's planned one, and mapChooser turns it into three link buttons. The exports run while the
 * module loads, so the constants they read must stand above them, whereas mapChooser may stand
 * below because function declarations are hoisted.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { settings } from '../../app-definition/settings';
import { openLink, run } from '../../language/actions';
import { filledButton } from '../../language/buttons';
import type { ScreenIdentity } from '../../language/define';
import { cardTitle, modalCard } from '../../language/modal-card';
import { screen } from '../../language/screen';
import type { Chain } from '../../language/sources';
import { text } from '../../language/values';
import type { TextWithBindings } from '../../runtime/types';
import { routeRecord } from '../shared/records';
import { vendorOfSpot } from '../shared/spots';

const { users, scheduledSpots } = FIELDS;
/**
 * mapChooser reads these hosts during the calls below, so moving this line under the first export
 * would fail at load.
 */
const { googleMapsHost, appleMapsHost, wazeHost } = settings;

/** The way to where a vendor stands now. */
const toVendor = (identity: ScreenIdentity) =>
  mapChooser(identity, routeRecord(TABLES.users).field(users.currentLocation));

/** The same for the vendor of a scheduled spot, wherever the spot is. */
const toVendorOfSpot = (identity: ScreenIdentity) =>
  mapChooser(identity, vendorOfSpot().field(users.currentLocation));

/**
 * The route has to carry the vendor's user record.
 */
export const chooseNavigation = toVendor(SCREENS.chooseNavigation);
/**
 * Here the vendor is reached through the spot, so the route carries the spot instead.
 */
export const chooseNavigationToSpotVendor = toVendorOfSpot(SCREENS.chooseNavigationToSpotVendor);

/**
 * Same destinations as the two above, under the ids that the pages for guests open.
 */
export const noAccountChooseNavigation = toVendor(SCREENS.noAccountChooseNavigation);
export const noAccountChooseNavigationToSpotVendor = toVendorOfSpot(
  SCREENS.noAccountChooseNavigationToSpotVendor,
);

/**
 * Reads the place from the spot itself; the vendor's current location plays no part.
 */
const spotLocation = () =>
  routeRecord(TABLES.scheduledSpots).field(scheduledSpots.scheduledLocation);

/** The way to where a vendor will stand. */
export const chooseNavigationToSpot = mapChooser(SCREENS.chooseNavigationToSpot, spotLocation());

/** No screen opens this one; links do. */
export const chooseNavigationToSpotInApp = mapChooser(
  SCREENS.chooseNavigationToSpotInApp,
  spotLocation(),
  { inApp: true },
);

/** A screen that hands a location to the navigation app of the user's choice. */
function mapChooser(identity: ScreenIdentity, location: Chain, { inApp = false } = {}) {
  // Google and Apple get this address, Waze gets coordinates, so a location needs both for all
  // three buttons to work.
  const address = location.field('fullAddress');
  // The first button passes 24 to stand clear of the title; the others keep 12. inApp comes from
  // the enclosing call and so applies to all three.
  const provider = (name: string, link: TextWithBindings, marginTop = 12) =>
    filledButton(
      name,
      {
        borderRadius: 4,
        height: 36,
        shadow: true,
        contrastColor: '@contrast:primaryColor',
        layout: { marginTop },
      },
      run(openLink(link, { inApp })),
    );

  // Waze expects latitude before longitude: 40.5 and -73.9 give
  // "ll=40.5,-73.9&navigate=yes&zoom=17".
  return screen(identity, {
    frame: 'black',
    body: [
      modalCard(
        [
          cardTitle('Choose your Map Provider', { fontWeight: '600' }),
          provider(
            'GOOGLE MAPS',
            text(
              `https://${googleMapsHost}/maps/dir/?api=1&destination=`,
              address,
              '&dir_action=navigate',
            ),
            24,
          ),
          provider('APPLE MAPS', text(`http://${appleMapsHost}/?daddr=`, address)),
          provider(
            'WAZE',
            text(
              `https://${wazeHost}/ul?ll=`,
              location.field('coordinates.latitude'),
              ',',
              location.field('coordinates.longitude'),
              '&navigate=yes&zoom=17',
            ),
          ),
        ],
        100,
      ),
    ],
  });
}
