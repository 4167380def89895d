import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { fieldEditor } from '../shared/field-editor';

const { users } = FIELDS;

/** For vendors who stand in one place, at the same hours every day. */
export const setPermanentLocationAndHours = fieldEditor(SCREENS.setPermanentLocationAndHours, {
  title: 'Permanent Hours',
  fields: [
    {
      fieldId: users.permanentLocationAndTime,
      label: 'Permanent Location & Time',
      required: false,
    },
    {
      fieldId: users.permanentTimeFrom,
      label: 'From',
      placeholder: '9:00 AM',
      required: false,
    },
    {
      fieldId: users.permanentTimeUntil,
      label: 'Until',
      placeholder: '5:00 PM',
      required: false,
    },
  ],
});
