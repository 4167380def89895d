/*
 * Builds a card with three buttons, each of which opens a link to one map service with the given
 * location as destination. The links join fixed text with fields of that location, and `inApp`
 * applies to all three alike.
 */
import type { ScreenIdentity } from '../../app-definition/screen-ids';
import { settings } from '../../app-definition/settings';
import type { TextWithBindings } from '../../runtime/types';
import { openLink, run } from './actions';
import { filledButton } from './buttons';
import { cardTitle, modalCard } from './modal-card';
import { screen } from './screen';
import type { Chain } from './sources';
import { text } from './values';

/**
 * Hosts only: each link below adds its own scheme, path and query.
 */
const { googleMapsHost, appleMapsHost, wazeHost } = settings;

/** A screen that hands a location to the navigation app of the user's choice. */
export function mapChooser(identity: ScreenIdentity, location: Chain, { inApp = false } = {}) {
  // Shared by the Google and Apple links. Waze gets coordinates instead, so a location needs both.
  const address = location.field('fullAddress');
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

  // The first button passes 24 to stand further from the title; the others keep 12. Latitude
  // precedes longitude in the Waze link: 40.7 and -74 give `ll=40.7,-74`.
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
