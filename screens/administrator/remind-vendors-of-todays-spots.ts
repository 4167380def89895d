import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, run, when } from '../../language/actions';
import { arrowTo } from '../../language/app-bar';
import { recordList } from '../../language/record-list';
import { screen } from '../../language/screen';
import { now, startOfDay } from '../../language/sources';
import { having, is, time } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { tell } from '../shared/messages';
import { photoOf } from '../shared/pictures';
import { every, rowOf } from '../shared/records';
import { stateOf } from '../shared/vendors';
import { note } from './notifying';

const { users, scheduledSpots } = FIELDS;

const LIST = 'spots';

const tappedSpot = rowOf(TABLES.scheduledSpots, LIST);

/** The spots that begin today. A tap reminds the vendor to share the location. */
export const remindVendorsOfTodaysSpots = screen(SCREENS.remindVendorsOfTodaysSpots, {
  appBar: { title: 'Vendor Select', left: arrowTo(SCREENS.adminScreen) },
  layout: { paddingBottom: 16 },
  body: [
    note('(Click Vendor to Trigger Open for Business? Notification)', {
      layout: { marginTop: 24 },
    }),
    recordList({
      list: LIST,
      records: every(TABLES.scheduledSpots)
        .where(having(scheduledSpots.scheduledTimeFrom, is.between(startOfDay(), startOfDay(1))))
        .sortedBy(scheduledSpots.scheduledTimeFrom),
      firstLine: (spot) => {
        const vendor = spot.related(scheduledSpots.user);
        return { text: [vendor.field(users.companyName), '\u00a0-\u00a0', stateOf(vendor)] };
      },
      secondLine: (spot) => ({
        text: [
          time(spot.field(scheduledSpots.scheduledTimeFrom)),
          '\u00a0-\u00a0',
          time(spot.field(scheduledSpots.scheduledTimeUntil)),
        ],
      }),
      left: (spot) => photoOf(spot.related(scheduledSpots.user).field(users.profileImage), null),
      onPress: run(
        when(
          tappedSpot.field(scheduledSpots.scheduledTimeUntil),
          is.above(now()),
          tell({
            audience: tappedSpot.related(scheduledSpots.user),
            body: ["Scheduled Spot Upcoming? Don't forget to share your location when you open!"],
            opens: SCREENS.loadingScreen,
          }),
        ),
        back(),
      ),
      hasCard: false,
      isLive: true,
      visibility: forAdministrator(),
      layout: { marginTop: 12, marginLeft: 0, marginRight: 0 },
    }),
  ],
});
