/*
 * Defines the modals for a scheduled spot: one card for people with an account, one for guests,
 * and one with the spot's description. Both cards go through `spotCard`, which fills in the
 * vendor's photo, name, phone and directions and adds the cuisine line and the closing notice
 * around the caller's lines. The description is reached by switching from the first card's info
 * icon; the guest card has no such icon.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, switchTo } from '../../language/actions';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { DARK_GREY, GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { cardTitle, modalCard } from '../../language/modal-card';
import { label } from '../../language/objects';
import { screen } from '../../language/screen';
import { fromNow, is, shownIf } from '../../language/values';
import { cardLine, type RecordCard, recordCard } from '../shared/record-card';
import { routeRecord } from '../shared/records';
import { spotAddress, spotTimes, vendorOfSpot } from '../shared/spots';

const { users, scheduledSpots } = FIELDS;

/**
 * Built once when the module loads and shared by the three screens, so each of them has to be
 * opened with a scheduled spot as its route record.
 */
const spot = routeRecord(TABLES.scheduledSpots);
/**
 * Serves as text and as condition: the first card hides its name line while this is empty.
 */
const spotName = spot.field(scheduledSpots.spotName);
/**
 * Decides whether the info icon shows and is also the text that the icon leads to, so the icon
 * does not open an empty description.
 */
const description = spot.field(scheduledSpots.description);

/**
 * Give either `corner` or `title`: a title replaces the whole row that would hold the close icon
 * and the corner, so a corner passed beside it is not shown. Without `marginTop` the card begins
 * at 80, the same height that the description modal uses; the guest card moves down to 123.5.
 */
interface SpotCard extends Pick<RecordCard, 'corner' | 'title' | 'marginTop'> {
  /** What a tap on the vendor's photo or name opens. */
  profile: ScreenIdentity;
  /**
   * Required here, although `recordCard` would fall back to 25.
   */
  nameSize: number;
  /** Where and when, made with `cardLine`. */
  lines: ObjectSource[];
}

/** The card of the scheduled spot that was tapped on the screen before. */
const spotCard = ({ lines, ...settings }: SpotCard): ObjectSource =>
  recordCard({
    photo: vendorOfSpot().field(users.profileImage),
    name: vendorOfSpot().field(users.companyName),
    phone: vendorOfSpot().field(users.contactPhoneNumber),
    directions: SCREENS.chooseNavigationToSpot,
    lines: [
      cardLine([spot.field(scheduledSpots.cuisine)], {
        fontSize: 12,
        fontWeight: '500',
        color: GREY,
      }),
      ...lines,
    ],
    footer: [
      cardLine(['please be aware that vendors can cancel or change their scheduled spots...'], {
        fontSize: 8,
        fontWeight: '500',
        color: GREY,
        layout: { marginTop: 16 },
      }),
    ],
    ...settings,
  });

/** Who will be where, and when. */
export const scheduledSpotModal = screen(SCREENS.scheduledSpotModal, {
  frame: 'card',
  body: [
    spotCard({
      profile: SCREENS.viewSpotVendorProfile,
      nameSize: 20,
      corner: icon(
        'info',
        { color: '@primary', visibility: shownIf(description, is.filled()) },
        run(switchTo(SCREENS.scheduledSpotDescriptionModal)),
      ),
      lines: [
        cardLine([spotName], {
          fontWeight: '700',
          selectable: true,
          visibility: shownIf(spotName, is.filled()),
        }),
        cardLine([spotAddress(spot)], { fontWeight: '500' }),
        cardLine(spotTimes(spot), { fontSize: 13 }),
      ],
    }),
  ],
});

/** What the vendor says about the spot. */
export const scheduledSpotDescriptionModal = screen(SCREENS.scheduledSpotDescriptionModal, {
  frame: 'card',
  body: [
    modalCard(
      [
        cardTitle([spotName], { fontSize: 15, fontWeight: '700' }),
        label([description], {
          fontSize: 12,
          fontWeight: '500',
          color: DARK_GREY,
          textAlignment: 'center',
          // So tall that the spot's own card does not stick out below.
          layout: { marginTop: 12, marginBottom: 340 },
        }),
      ],
      80,
    ),
  ],
});

/** The same for guests. */
export const noAccountScheduledSpotModal = screen(SCREENS.noAccountScheduledSpotModal, {
  frame: 'card',
  body: [
    spotCard({
      marginTop: 123.5,
      profile: SCREENS.noAccountViewSpotVendorProfile,
      nameSize: 25,
      title: cardTitle(fromNow(spot.field(scheduledSpots.scheduledTimeFrom)), {
        fontSize: 15,
        fontWeight: '700',
        layout: { marginBottom: 8 },
      }),
      lines: [
        cardLine([spotAddress(spot)], { fontWeight: '700' }),
        cardLine(spotTimes(spot), { fontSize: 13, fontWeight: '600' }),
      ],
    }),
  ],
});
