import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { type Push, push } from '../../language/actions';
import { own } from './records';

const { users } = FIELDS;

/** A push message in the name of the app. */
export const tell = (message: Omit<Push, 'title'>) => push({ title: 'Roving Plates', ...message });

/** Tells everybody who follows the signed-in vendor, in words that begin with the vendor's name. */
export const tellFollowers = (words: string) =>
  tell({
    audience: own().related(users.followers),
    body: [own().field(users.companyName), words],
    opens: SCREENS.userHomeListView,
    errorMessage: 'Followers Could Not Be Notified',
  });
