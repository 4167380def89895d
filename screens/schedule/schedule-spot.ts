import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { attempt, go, run, when } from '../../language/actions';
import type { ScreenIdentity } from '../../language/define';
import { closeIcon } from '../../language/icons';
import { modalCard } from '../../language/modal-card';
import { row, spacer } from '../../language/objects';
import { screen } from '../../language/screen';
import { is } from '../../language/values';
import { tellFollowers } from '../shared/messages';
import { create, created, routeRecord } from '../shared/records';
import { copyOf, spotForm } from './spot-form';

const { scheduledSpots } = FIELDS;

type Form = Omit<Parameters<typeof spotForm>[0], 'submit'>;

const scheduleSpot = (identity: ScreenIdentity, form: Form) =>
  screen(identity, {
    frame: 'card',
    layout: { paddingBottom: 40 },
    body: [
      modalCard(
        [
          row([closeIcon(30), spacer()]),
          spotForm({
            ...form,
            submit: 'SCHEDULE SPOT',
            layout: { marginTop: 12, marginLeft: 0, marginRight: 0 },
          }),
        ],
        40,
      ),
    ],
  });

const announce = () => tellFollowers('\u00a0scheduled a new spot');

const newSpot = created(TABLES.scheduledSpots);
const savedSpot = routeRecord(TABLES.savedSpots);

/** Announces where the vendor will be, and keeps the spot for another time if the vendor likes. */
export const vendorScheduleSpotModal = scheduleSpot(SCREENS.vendorScheduleSpotModal, {
  tableId: TABLES.scheduledSpots,
  more: [{ fieldId: scheduledSpots.saveThisSpot, label: 'Save for Repeat use', required: false }],
  after: run(
    // The spot exists, whatever becomes of the copy. Sent again, it would be there twice.
    announce(),
    when(
      newSpot.field(scheduledSpots.saveThisSpot),
      is.true(),
      attempt(create(TABLES.savedSpots, copyOf(newSpot, TABLES.savedSpots))),
    ),
    go(SCREENS.vendorScheduledSpots),
  ),
});

/** Schedules a saved spot again. What the vendor changes is how it is saved from now on. */
export const repeatSavedSpotModal = scheduleSpot(SCREENS.repeatSavedSpotModal, {
  tableId: TABLES.savedSpots,
  spot: savedSpot,
  after: run(
    create(TABLES.scheduledSpots, {
      ...copyOf(savedSpot, TABLES.scheduledSpots),
      [scheduledSpots.saveThisSpot]: false,
    }),
    announce(),
    go(SCREENS.vendorScheduledSpots),
  ),
});
