import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import { cardLine, type RecordCard, recordCard } from './record-card';
import { routeRecord } from './sources';
import { vendorOfSpot } from './spots';

const { users, scheduledSpots } = FIELDS;

const GREY = 'rgba(117, 117, 117, 1)';

interface SpotCard extends Pick<RecordCard, 'corner' | 'title'> {
  /** What a tap on the vendor's photo or name opens. */
  profile: ScreenIdentity;
  nameSize: number;
  /** Where and when, made with `cardLine`. */
  lines: ObjectSource[];
}

/** The card of the scheduled spot that was tapped on the screen before. */
export const spotCard = ({ lines, ...settings }: SpotCard): ObjectSource =>
  recordCard({
    photo: vendorOfSpot().field(users.profileImage),
    name: vendorOfSpot().field(users.companyName),
    phone: vendorOfSpot().field(users.contactPhoneNumber),
    directions: SCREENS.chooseNavigationToSpot,
    lines: [
      cardLine([routeRecord(TABLES.scheduledSpots).field(scheduledSpots.cuisine)], {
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
