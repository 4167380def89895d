import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { transitions } from '../../runtime/constants';
import { go, run, when } from '../shared/actions';
import { invisibleCountdown } from '../shared/countdown';
import { emptyRow } from '../shared/icons';
import { centred, columnSpacer } from '../shared/objects';
import { logo } from '../shared/pictures';
import { screen } from '../shared/screen';
import { own } from '../shared/sources';
import { is, shownIf } from '../shared/values';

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
