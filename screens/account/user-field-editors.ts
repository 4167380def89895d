import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { radiusOptions, stateOptions } from '../shared/choices';
import { fieldEditor } from '../shared/field-editor';

const { users } = FIELDS;

const settings = SCREENS.userSettings;

export const userNameEdit = fieldEditor(SCREENS.userNameEdit, {
  title: 'Name',
  fields: [
    { fieldId: users.fullName, label: 'First Name', placeholder: 'Enter first name...' },
    { fieldId: users.lastName, label: 'Last Name', placeholder: 'Enter last name...' },
  ],
  settings,
});

export const userStateEdit = fieldEditor(SCREENS.userStateEdit, {
  title: 'State',
  fields: [
    {
      fieldId: users.state,
      label: 'State',
      placeholder: 'Select state...',
      ...stateOptions(),
    },
  ],
  settings,
});

export const milesRadiusEdit = fieldEditor(SCREENS.milesRadiusEdit, {
  title: 'Miles Radius',
  fields: [
    {
      fieldId: users.milesRadius,
      label: 'Miles Radius',
      placeholder: 'Select miles radius...',
      ...radiusOptions(),
    },
  ],
  settings,
});
