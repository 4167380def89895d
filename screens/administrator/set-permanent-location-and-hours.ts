import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { fieldEditor } from '../shared/field-editor';

const { users } = FIELDS;

/** For vendors who stand in one place, at the same hours every day. */
export const setPermanentLocationAndHours = fieldEditor(SCREENS.setPermanentLocationAndHours, {
  title: 'Permanent Hours',
  fields: [
    { fieldId: users.permanentTimeFrom, label: 'From', placeholder: '9:00 AM' },
    { fieldId: users.permanentTimeUntil, label: 'Until', placeholder: '5:00 PM' },
  ],
  hidden: { [users.permanentLocationAndTime]: true },
});
