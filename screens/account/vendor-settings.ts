import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run } from '../../language/actions';
import { centred, label } from '../../language/objects';
import { roundPhoto } from '../shared/pictures';
import { own } from '../shared/records';
import { cuisineOf, stateOf } from '../shared/vendors';
import { settingsScreen } from './settings-screen';

const { users } = FIELDS;

export const vendorSettings = settingsScreen(SCREENS.vendorSettings, {
  profile: SCREENS.vendorProfile,
  head: [
    centred(roundPhoto(own().field(users.profileImage), { width: 124, height: 123 }), {
      marginTop: 24,
    }),
    centred(
      label('EDIT PROFILE PHOTO', {
        fontSize: 12,
        fontWeight: '600',
        onTap: run(go(SCREENS.vendorProfilePhotoEdit)),
      }),
      { marginTop: 12 },
    ),
  ],
  rows: [
    {
      caption: 'Name',
      value: [own().field(users.companyName)],
      editor: SCREENS.vendorNameEdit,
    },
    { caption: 'Email', value: [own().field(users.email)] },
    {
      caption: 'Phone',
      value: [own().field(users.contactPhoneNumber)],
      editor: SCREENS.vendorContactPhoneNumberEdit,
    },
    { caption: 'Cuisine', value: [cuisineOf(own())], editor: SCREENS.vendorCuisineEdit },
    {
      caption: 'Specializes',
      value: [own().field(users.specializes)],
      editor: SCREENS.vendorSpecializes,
    },
    { caption: 'City', value: [own().field(users.city)], editor: SCREENS.cityEdit },
    { caption: 'State', value: [stateOf(own())], editor: SCREENS.stateEdit },
  ],
  deletion: SCREENS.confirmDeleteVendorAccount,
});
