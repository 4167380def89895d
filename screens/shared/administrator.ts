import { FIELDS } from '../../app-definition/data-ids';
import { settings } from '../../app-definition/settings';
import { own } from './sources';
import { is, shownIf } from './values';

/** Shows an object to the administrator alone. */
export const forAdministrator = () =>
  shownIf(own().field(FIELDS.users.email), is.equalTo(settings.administratorEmail));
