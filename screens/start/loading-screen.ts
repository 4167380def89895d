import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, run, when } from '../../language/actions';
import { invisibleCountdown } from '../../language/countdown';
import { emptyRow } from '../../language/icons';
import { centred, columnSpacer } from '../../language/objects';
import { screen } from '../../language/screen';
import { is, shownIf } from '../../language/values';
import { transitions } from '../../runtime/constants';
import { own } from '../shared/records';
import { logo } from './logo';

const { users } = FIELDS;

/** People whose account has been approved go on after a second; everybody else stays here. */
const onceApproved = () => ({
  until: 1,
  visibility: shownIf(own().field(users.approved), is.true()),
});

/** The first screen of everybody who is signed in: it leads customers and vendors to their homes. */
export const loadingScreen = screen(SCREENS.loadingScreen, {
  body: [
    emptyRow(),
    columnSpacer(2),
    logo({ layout: { height: 280 } }),
    columnSpacer(3),
    centred(
      invisibleCountdown(
        onceApproved(),
        run(
          when(
            own().field(users.consumer),
            is.true(),
            go(SCREENS.userHomeListView, transitions.FLOAT_UP),
          ),
        ),
      ),
    ),
    centred(
      invisibleCountdown(
        onceApproved(),
        run(when(own().field(users.vendor), is.true(), go(SCREENS.vendorHome))),
      ),
    ),
  ],
});
