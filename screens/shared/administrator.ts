import { FIELDS } from '../../app-definition/data-ids';
import { settings } from '../../app-definition/settings';
import { is, shownIf } from '../../language/values';
import { own } from './records';

/** Shows an object to the administrator alone. */
export const forAdministrator = () =>
  shownIf(own().field(FIELDS.users.email), is.equalTo(settings.administratorEmail));
