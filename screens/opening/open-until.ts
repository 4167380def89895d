import { FIELDS } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, go, nowOrNever, run, type Step, update, when } from '../../language/actions';
import { filledButton } from '../../language/buttons';
import type { ObjectSource, ScreenIdentity, Steps } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { dateTimeInput, emptyPlaceInput, placeInput } from '../../language/inputs';
import { modalCard } from '../../language/modal-card';
import { centred, label, row, spacer } from '../../language/objects';
import { type ScreenContent, screen } from '../../language/screen';
import { input, now, placeOf } from '../../language/sources';
import { is } from '../../language/values';
import { transitions } from '../../runtime/constants';
import type { Binding } from '../../runtime/types';
import { tellFollowers } from '../shared/messages';
import { own } from '../shared/records';
import { whileClosed, whileOpen } from '../shared/vendor-state';

const { users } = FIELDS;

const PLACE = 'place';
const CLOSING_TIME = 'closing time';
const NO_PLACE = 'no place';

interface OpenUntil {
  frame: ScreenContent['frame'];
  /** The closing time that is offered, in days from now. */
  offers: number;
  /** What follows when the vendor is open. */
  after(): Step;
}

const isOpen = () => own().field(users.currentlyOpen);

const opening = () => ({
  [users.availableUntil]: input(CLOSING_TIME, 'date'),
  [users.currentLocation]: placeOf(PLACE),
});

const cancelOpening = () =>
  run(
    update(own(), { [users.currentLocation]: placeOf(NO_PLACE), [users.currentlyOpen]: false }),
    // An opening may have been done before: its closing time would list the vendor again at the next place.
    when(
      own().field(users.availableUntil),
      is.above(now()),
      update(own(), { [users.availableUntil]: null }),
    ),
    back(),
  );

const heading = (words: string, marginTop: number) =>
  label(words, {
    isHeading: true,
    fontWeight: '700',
    textAlignment: 'center',
    layout: { marginTop },
  });

const setButton = (visibility: Binding, action: Steps): ObjectSource =>
  filledButton('SET', { borderRadius: 18, visibility, layout: { flex: 2 } }, action);

/** Where the vendor stands and until when. Whoever follows the vendor hears of a new opening. */
const openUntilScreen = (identity: ScreenIdentity, { frame, offers, after }: OpenUntil) =>
  screen(identity, {
    frame,
    body: [
      modalCard(
        [
          row([
            icon('close', { size: 30, visibility: whileClosed(own()) }, cancelOpening()),
            icon('arrow-back', { size: 30, visibility: whileOpen(own()) }, run(back())),
            spacer(),
          ]),
          heading('CONFIRM LOCATION', 8),
          placeInput({
            id: PLACE,
            placeholder: 'Pick your location...',
            startsAt: own().field(users.currentLocation),
            borderColor: '#000',
            layout: { marginTop: 12, zIndex: 10 },
          }),
          heading('SET AVAILABILITY', 28),
          label('Available until', {
            fontSize: 14,
            textAlignment: 'center',
            layout: { marginTop: 4 },
          }),
          dateTimeInput({
            id: CLOSING_TIME,
            label: 'Available until',
            startsAt: now(offers),
            fontSize: 14,
            layout: { marginTop: 12 },
          }),
          centred(
            setButton(
              whileClosed(own()),
              run(
                // Followers hear of it right after: an opening that waited would take place unheard.
                nowOrNever(update(own(), { [users.currentlyOpen]: true, ...opening() })),
                // The vendor may have cancelled while the answer was on its way.
                when(isOpen(), is.true(), tellFollowers('\u00a0is open now!')),
                after(),
              ),
            ),
            { marginTop: 28 },
          ),
          centred(
            setButton(
              whileOpen(own()),
              run(
                update(own(), opening()),
                // Closed on another phone since, the vendor would be on the customers' lists all the same.
                when(isOpen(), is.false(), update(own(), { [users.currentlyOpen]: true })),
                after(),
              ),
            ),
          ),
          emptyPlaceInput({ id: NO_PLACE, height: 1 }),
          label(
            'Note: Once this time passes, you will not be visible to local customers unless extended...',
            {
              fontSize: 10,
              color: DARK_GREY,
              textAlignment: 'center',
              layout: { marginTop: 16 },
            },
          ),
        ],
        100,
      ),
    ],
  });

export const openUntil = openUntilScreen(SCREENS.openUntil, {
  frame: 'grey',
  offers: 0.125,
  after: () => go(SCREENS.vendorHome, transitions.SLIDE_LEFT),
});

/** No screen opens this one any more; old links do. */
export const olderOpenUntil = openUntilScreen(SCREENS.olderOpenUntil, {
  frame: 'card',
  offers: 0.083333333333333,
  after: back,
});
