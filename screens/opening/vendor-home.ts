import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { nowOrNever, openModal, quietly, run, update, when } from '../../language/actions';
import { animated } from '../../language/animated';
import { invisibleCountdown } from '../../language/countdown';
import type { ObjectSource } from '../../language/define';
import { GREY } from '../../language/greys';
import { icon } from '../../language/icons';
import { emptyPlaceInput, placeInput } from '../../language/inputs';
import { placeMap } from '../../language/maps';
import { centred, columnSpacer, label, object } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import { now, placeOf } from '../../language/sources';
import { bound, dateTime, formula, having, is, shownIf } from '../../language/values';
import { backgroundStyles, borderStyles, dataTypes, objectTypes } from '../../runtime/constants';
import { greeting } from '../shared/greeting';
import { every, own } from '../shared/records';
import { tabBar } from '../shared/tab-bar';
import { whileClosed, whileOpen } from '../shared/vendor-state';
import { goButton } from './go-button';
import { stopButton } from './stop-button';

const { users } = FIELDS;

const PLACE = 'place to open at';
const NO_PLACE = 'no place';
const BAND_HEIGHT = 82;
const MINUTES_A_DAY = 24 * 60;

const address = () => own().field(users.currentLocation).field('fullAddress');

const secondsUntilClosing = () =>
  formula([
    'product',
    ['product', ['product', ['subtraction', own().field(users.availableUntil), now()], 24], 60],
    60,
  ]);

/** Customers see vendors until their closing time: one that has passed takes them off the lists. */
const justPassed = () => formula(now(-5 / MINUTES_A_DAY), dataTypes.DATE);

const shareThisPlace = () =>
  run(
    update(own(), { [users.currentLocation]: placeOf(PLACE) }),
    when(placeOf(PLACE).field('fullAddress'), is.filled(), openModal(SCREENS.openUntil)),
  );

const close = () =>
  run(
    update(own(), {
      [users.currentlyOpen]: false,
      [users.availableUntil]: justPassed(),
      [users.currentLocation]: placeOf(NO_PLACE),
      [users.permanentLocationAndTime]: false,
    }),
  );

/**
 * When the time is over. The closing time may have been put off on another device while this one slept:
 * the empty update brings the record as it is by now, and without it nobody is closed. Whoever runs the
 * group tries again until it has come to its end.
 */
const closeWhereItStands = () =>
  run(
    quietly(update(own(), {})),
    when(
      own().field(users.availableUntil),
      is.below(now(1 / MINUTES_A_DAY)),
      quietly(
        nowOrNever(
          update(own(), { [users.currentlyOpen]: false, [users.availableUntil]: justPassed() }),
        ),
      ),
    ),
  );

const statement = { fontWeight: '600', textAlignment: 'center', selectable: true } as const;

const editIcon = (name: string) =>
  icon(
    name,
    { size: 30, color: '@primary', visibility: whileOpen(own()), layout: { marginLeft: 12 } },
    run(openModal(SCREENS.openUntil)),
  );

/** "YOU ARE OPEN" or "YOU ARE CLOSED", above the tabs. */
const band = (): ObjectSource => {
  const state = { fontSize: 25, fontWeight: '700', textAlignment: 'center' } as const;
  return object(
    objectTypes.SECTION,
    {
      backgroundStyle: backgroundStyles.COLOR,
      backgroundColor: '@text',
      borderStyle: borderStyles.NONE,
      layout: { height: BAND_HEIGHT, paddingTop: 24 },
    },
    [
      label('YOU ARE CLOSED', { ...state, color: '@background', visibility: whileClosed(own()) }),
      label('YOU ARE OPEN', {
        ...state,
        color: 'rgba(78, 230, 59, 1)',
        visibility: whileOpen(own()),
      }),
    ],
  );
};

/**
 * Fetched every few seconds while the screen is open. Of these records only the vendor's own is used: it
 * tells the map where the address lies, and brings every change that was made on another device.
 */
const vendorsAround = () =>
  bound(
    every(TABLES.users)
      .where(
        having(users.vendor, is.true()),
        having(users.currentLocation, is.within('100', own().field(users.currentLocation))),
      )
      // Once it was closed on another phone, the vendor has no place to be near to.
      .orWhere(
        having(users.vendor, is.true()),
        having(users.email, is.equalTo(own().field(users.email))),
      ),
    { listenForChanges: true },
  );

export const vendorHome = screen(SCREENS.vendorHome, {
  tabs: tabBar('vendor', 0, { height: BAND_HEIGHT, object: band() }),
  body: [
    ...greeting(own().field(users.companyName), 18),

    label('Pick your location and press the "GO" button to share!', {
      fontSize: 9,
      color: GREY,
      visibility: whileClosed(own()),
      layout: { marginTop: 16, ...pageMargin },
    }),
    placeInput({
      id: PLACE,
      placeholder: 'Pick your location...',
      visibility: whileClosed(own()),
      layout: { marginTop: 8, ...pageMargin, zIndex: 10 },
    }),
    placeMap(own().field(users.currentLocation), {
      markerCollection: vendorsAround(),
      height: 140,
      visibility: whileOpen(own()),
      // On a tall phone the map takes half of the free room.
      layout: { marginTop: 12, flexGrow: 2 },
    }),
    columnSpacer(),
    centred(
      animated(
        goButton(),
        { width: 300, height: 300, visibility: whileClosed(own()) },
        shareThisPlace(),
      ),
    ),

    centred(
      animated(stopButton(), { width: 76, height: 76, visibility: whileOpen(own()) }, close()),
    ),
    label(['LOCATED AT\u00a0\n', address()], {
      ...statement,
      visibility: whileOpen(own()),
      layout: { marginTop: 8, ...pageMargin },
    }),
    label(['\u00a0UNTIL\u00a0\n', dateTime(own().field(users.availableUntil))], {
      ...statement,
      visibility: whileOpen(own()),
      layout: { marginTop: 4 },
    }),
    centred([editIcon('edit-location'), editIcon('av-timer')], { marginTop: 6 }),

    columnSpacer(),
    invisibleCountdown(
      { until: secondsUntilClosing(), format: 3, visibility: whileOpen(own()) },
      closeWhereItStands(),
    ),
    emptyPlaceInput({ id: NO_PLACE, visibility: shownIf(address(), is.filled()) }),
  ],
});
