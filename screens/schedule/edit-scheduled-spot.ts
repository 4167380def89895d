import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, openModal, run } from '../../language/actions';
import { screen } from '../../language/screen';
import { tellFollowers } from '../shared/messages';
import { routeRecord } from '../shared/records';
import { spotForm } from './spot-form';

/** Changes an upcoming spot, and tells the followers. */
export const editScheduledSpot = screen(SCREENS.editScheduledSpot, {
  appBar: {
    title: 'Edit Scheduled Spot',
    right1: {
      icon: 'delete-forever',
      action: run(openModal(SCREENS.confirmDeleteScheduledSpot)),
    },
  },
  body: [
    spotForm({
      id: '7788vyivd7xb0si4fdktvhjvn',
      tableId: TABLES.scheduledSpots,
      spot: routeRecord(TABLES.scheduledSpots),
      nameLabel: 'Name of Spot*',
      descriptionLabel: 'Description of Spot (Optional)',
      submit: 'UPDATE SCHEDULED SPOT',
      after: run(tellFollowers('\u00a0updated a scheduled spot'), go(SCREENS.vendorScheduledSpots)),
      width: 306,
      layout: { marginTop: 24, marginBottom: 24 },
    }),
  ],
});
