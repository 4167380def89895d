import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import type { ScreenIdentity } from '../../language/define';
import type { FormField } from '../../language/forms';
import { stateOptions } from '../shared/choices';
import { fieldEditor } from '../shared/field-editor';

const { users } = FIELDS;

/** Each of them changes one thing that customers read of a vendor. */
const vendorFieldEditor = (identity: ScreenIdentity, title: string, field: FormField) =>
  fieldEditor(identity, { title, fields: [field], settings: SCREENS.vendorSettings });

export const vendorNameEdit = vendorFieldEditor(SCREENS.vendorNameEdit, 'Name', {
  fieldId: users.companyName,
  label: 'Company Name',
  placeholder: 'Enter company name...',
});

/** No screen opens this one; links do. */
export const vendorLinkEdit = vendorFieldEditor(SCREENS.vendorLinkEdit, 'Link/Url', {
  fieldId: users.vendorLink,
  label: 'Vendor Link',
  placeholder: 'Enter vendor link...',
});

export const vendorContactPhoneNumberEdit = vendorFieldEditor(
  SCREENS.vendorContactPhoneNumberEdit,
  'Phone Number',
  {
    fieldId: users.contactPhoneNumber,
    label: 'Contact Phone Number',
    placeholder: '+1 (xxx) xxx-xxxx',
  },
);

export const cityEdit = vendorFieldEditor(SCREENS.cityEdit, 'City', {
  fieldId: users.city,
  label: 'City',
  placeholder: 'Enter city...',
});

export const vendorSpecializes = vendorFieldEditor(SCREENS.vendorSpecializes, 'Specializes', {
  fieldId: users.specializes,
  label: 'Specializes in',
  placeholder: 'Enter specific food or beverage...',
});

export const stateEdit = vendorFieldEditor(SCREENS.stateEdit, 'State', {
  fieldId: users.state,
  label: 'State',
  placeholder: 'Select state...',
  ...stateOptions(),
});

export const vendorProfilePhotoEdit = fieldEditor(SCREENS.vendorProfilePhotoEdit, {
  title: 'Profile Photo',
  fields: [{ fieldId: users.profileImage, label: 'Profile Photo (Image of Truck or Stand)' }],
  settings: SCREENS.vendorSettings,
  width: 277,
});
