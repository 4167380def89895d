import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../language/define';
import { switchIcon } from '../../language/icons';
import { placeInput } from '../../language/inputs';
import { row, spacer } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { type Chain, placeOf } from '../../language/sources';
import { is, shownIf } from '../../language/values';
import { radiusSelect } from './choices';
import { own, selected } from './records';

/**
 * The search for what is near a place: a place, how far around it, and the result as a list or on a
 * map. Each of its screens has inputs of its own, named by a `Search`.
 */
export interface Search {
  placeId: string;
  radiusId: string;
}

const { users, milesRadius } = FIELDS;

/** From a list to the same records on a map, and back. */
export const mapIcon = switchIcon('map');
export const listIcon = switchIcon('format-list-bulleted');

interface PlaceAndRadius extends Search {
  /** The device's place, or a stored one. */
  startsAt?: 'device' | Chain;
  radiusStartsAt?: Chain;
  radiusOptionsId?: string;
  /** The choices of the radius are fetched again while the screen is open. */
  isLive?: boolean;
  /** An icon at the left end of the second row. */
  left?: ObjectSource;
  /** Leads to the other form of the result: `mapIcon(screen)` or `listIcon(screen)`. */
  switchIcon: ObjectSource;
}

/** The inputs of a search, in two rows. */
export const placeAndRadius = ({
  placeId,
  radiusId,
  startsAt = 'device',
  radiusStartsAt,
  radiusOptionsId,
  isLive = true,
  left,
  switchIcon,
}: PlaceAndRadius): ObjectSource[] => [
  placeInput({
    id: placeId,
    startsAt,
    layout: { marginTop: 12, ...pageMargin, zIndex: 10 },
  }),
  row(
    [
      ...(left ? [left] : []),
      spacer(),
      radiusSelect({
        id: radiusId,
        startsAt: radiusStartsAt,
        optionsId: radiusOptionsId,
        isLive,
        layout: { minWidth: 136, marginTop: 1, marginRight: 12 },
      }),
      switchIcon,
    ],
    { marginTop: 12, ...pageMargin },
  ),
];

/** The radius that the signed-in customer prefers. */
export const ownRadius = () => own().related(users.milesRadius);

export const near = ({ placeId, radiusId }: Search) =>
  is.within(selected(TABLES.milesRadius, radiusId).field(milesRadius.miles), placeOf(placeId));

/** For lists, which wait for a place that was picked and not only typed. */
export const oncePlaceIsPicked = ({ placeId }: Search) =>
  shownIf(placeOf(placeId).field('fullAddress'), is.filled());

/** What a search without a vendor says. */
export const NO_VENDORS_HERE =
  "No results! We're working hard to connect with vendors in this area...\n\nIn the meantime, follow us on Instagram @rovingplatesapp for updates!";
