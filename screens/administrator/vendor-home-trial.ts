import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { run, switchTo } from '../../language/actions';
import { icon } from '../../language/icons';
import { label, row, spacer } from '../../language/objects';
import { pageHead, pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import { is, shownIf } from '../../language/values';
import { forAdministrator } from '../shared/administrator';
import { tell } from '../shared/messages';
import { own, routeRecord } from '../shared/records';

const { users } = FIELDS;

const linkToHours = (words: string) =>
  label(words, {
    fontSize: 12,
    fontWeight: '700',
    color: '@primary',
    textAlignment: 'center',
    onTap: run(switchTo(SCREENS.setPermanentLocationAndHours)),
    layout: { marginTop: 24, ...pageMargin },
  });

/** A trial of another home for vendors, with hours that stay the same. No screen opens it; links do. */
export const vendorHomeTrial = screen(SCREENS.vendorHomeTrial, {
  body: [
    row(
      [
        spacer(),
        icon(
          'circle-notifications',
          { size: 30, color: '#f00202', visibility: forAdministrator() },
          run(
            tell({
              audience: routeRecord(TABLES.users),
              body: ['Open for Business? Share your location now!'],
              opens: SCREENS.loadingScreen,
            }),
          ),
        ),
      ],
      pageHead,
    ),
    label(
      'Your account is under review. You will receive an email once approved.\nThanks for rolling with us!',
      {
        fontWeight: '700',
        textAlignment: 'center',
        visibility: shownIf(own().field(users.approved), is.false()),
        layout: { marginTop: 24, ...pageMargin },
      },
    ),
    linkToHours('NEW!'),
    label(
      [
        'Hours -\u00a0',
        own().field(users.permanentTimeFrom),
        '\u00a0-\u00a0',
        own().field(users.permanentTimeUntil),
      ],
      {
        textAlignment: 'center',
        selectable: true,
        visibility: shownIf(own().field(users.permanentLocationAndTime), is.true()),
        layout: { marginTop: 24, ...pageMargin },
      },
    ),
    linkToHours('NEW! click to set permanent location & hours'),
  ],
});
