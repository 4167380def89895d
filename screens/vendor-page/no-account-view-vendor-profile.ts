/*
 * Builds the two vendor pages for guests: one for a vendor named by the route, one for the vendor
 * of a scheduled spot. Both hand a vendor chain to the shared blocks for open state, photos and
 * rating, and end with an invitation to sign up. The first also takes its head from the blocks,
 * while the second lays out its own and replaces the rules for open and closed.
 */
import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { call, openModal, run } from '../../language/actions';
import { arrowBack, phoneIcon } from '../../language/app-bar';
import type { ObjectSource } from '../../language/define';
import { DARK_GREY } from '../../language/greys';
import { backArrow, emptyRow, icon } from '../../language/icons';
import { column, type LabelSettings, label, row, spacer } from '../../language/objects';
import { screen } from '../../language/screen';
import { type Chain, now } from '../../language/sources';
import { is, type Piece, shownIf } from '../../language/values';
import { invitingCard } from '../shared/login-invitation';
import { roundPhoto } from '../shared/pictures';
import { routeRecord } from '../shared/records';
import { vendorOfSpot } from '../shared/spots';
import { cuisineOf, stateOf } from '../shared/vendors';
import { openState, postsGrid, rating, vendorHead } from './blocks';

const { users } = FIELDS;

/**
 * Photos open as a modal on the guests' own photo screen. postsGrid accepts no delete step, so
 * guests get no icon on the photos.
 */
const posts = (vendor: Chain): ObjectSource[] =>
  postsGrid(vendor, { opens: openModal(SCREENS.noAccountViewPhotoLarge) });

/**
 * Needs a user record in the route.
 */
const vendor = routeRecord(TABLES.users);

/**
 * Passes no open rules, so openState falls back to whileOpen and whileClosed; the spot page below
 * goes by the closing time instead.
 */
export const noAccountViewVendorProfile = screen(SCREENS.noAccountViewVendorProfile, {
  appBar: {
    left: arrowBack(),
    right1: phoneIcon(vendor.field(users.contactPhoneNumber), 'phone'),
  },
  body: [
    ...vendorHead(vendor),
    emptyRow(),
    ...openState(vendor, { directions: SCREENS.noAccountChooseNavigation }),
    ...posts(vendor),
    // The reviews themselves are for people with an account.
    ...rating(vendor),
    invitingCard(
      'Sign up or log in as a consumer to\nfollow your\u00a0favorite food vendors\nand write/view reviews!\u00a0',
    ),
  ],
});

/**
 * Starts from the spot in the route and follows it to its vendor.
 */
const spotVendor = vendorOfSpot();
const closingTime = spotVendor.field(users.availableUntil);

/**
 * Also given to rating, where it replaces the default 30 on both sides. openState takes no margins
 * and keeps its own.
 */
const margins = { marginLeft: 26, marginRight: 16 };

/**
 * The layout comes after the spread, so one passed in the settings would be overwritten.
 */
const line = (words: Piece[], settings: LabelSettings): ObjectSource =>
  label(words, { ...settings, layout: margins });

const small = { fontSize: 9, color: DARK_GREY };

/**
 * The same for guests who come from a scheduled spot. Here a vendor is open until the closing time,
 * and neither open nor closed in the minute of it.
 */
export const noAccountViewSpotVendorProfile = screen(SCREENS.noAccountViewSpotVendorProfile, {
  body: [
    row(
      [
        column([
          backArrow(),
          roundPhoto(spotVendor.field(users.profileImage), {
            layout: { marginLeft: 13, marginBottom: 8 },
          }),
        ]),
        spacer(),
        icon(
          'call',
          { size: 30, color: '@primary' },
          run(call(spotVendor.field(users.contactPhoneNumber))),
        ),
      ],
      { marginTop: 35, marginLeft: 16, marginRight: 22 },
    ),
    line([spotVendor.field(users.companyName)], {
      fontSize: 15,
      fontWeight: '700',
      selectable: true,
    }),
    line(['Serving up\u00a0', cuisineOf(spotVendor), '\u00a0in\u00a0', stateOf(spotVendor)], {
      ...small,
      fontWeight: '600',
    }),
    line(['Specializing in\u00a0', spotVendor.field(users.specializes)], {
      ...small,
      fontWeight: '500',
      selectable: true,
      visibility: shownIf(spotVendor.field(users.specializes), is.filled()),
    }),
    emptyRow(),
    ...openState(spotVendor, {
      directions: SCREENS.noAccountChooseNavigationToSpotVendor,
      // Governs the address, the "available until" line and the "GO NOW" button together. At
      // 12:00, a closing time of 12:01 shows them.
      whenOpen: () => shownIf(closingTime, is.above(now())),
      // Not the opposite of the rule above: at 12:00, a closing time of 12:00:30 meets neither,
      // and both the open and the closed block stay hidden.
      whenClosed: () => shownIf(closingTime, is.below(now())),
      fontSize: 16,
    }),
    ...posts(spotVendor),
    ...rating(spotVendor, margins),
    invitingCard('\u00a0Sign up or log in to view\u00a0\nand write reviews!'),
  ],
});
