/*
 * Checks what screens of the whole app show, without rendering them. shownOf fills a store with a
 * signed-in vendor and a spot, walks a screen's layout through getVisible, and returns those of
 * the given words that remain. The tests vary the fields of the two records and compare the
 * result.
 */
import { expect, test } from 'vitest';
import { app } from '../app-definition';
import { DATASOURCE, FIELDS, TABLES } from '../app-definition/data-ids';
import { SCREENS } from '../app-definition/screen-ids';
import { settings } from '../app-definition/settings';
import type { ScreenIdentity } from '../language/define';
import { getVisible } from '../runtime/layout/visibility';
import { initializeStore } from '../runtime/store';
import { fakeJWT, loadSuccess } from '../runtime/store/auth';
import type { LayoutNode } from '../runtime/types';

const { users, scheduledSpots } = FIELDS;
/**
 * The clock of every test; the closing times below lie within a minute or so of it.
 */
const NOON = Date.parse('2024-05-07T12:00:00Z');

/**
 * Which of the words a screen shows when the vendor is signed in and was tapped. The tapped spot is the
 * vendor's too, unless it says something else.
 */
function shownOf(
  { id }: ScreenIdentity,
  words: string[],
  vendor: object,
  spot: object = { [scheduledSpots.user]: 7 },
): string[] {
  const store = initializeStore();
  store.dispatch(loadSuccess(DATASOURCE, fakeJWT({ userId: 7 })));
  const receive = (tableId: string, record: object) =>
    store.dispatch({
      type: 'FETCH_COLLECTION_FULFILLED',
      payload: { data: [record] },
      meta: { datasourceId: DATASOURCE, tableId },
    });
  receive(TABLES.users, { id: 7, ...vendor });
  // A given spot replaces the default as a whole, so {} leaves it without a vendor.
  receive(TABLES.scheduledSpots, { id: 9, ...spot });

  const context = {
    // User 7 is also the one signed in, so own record and tapped vendor are the same.
    getParams: () => ({
      [`${DATASOURCE}.${TABLES.users}`]: 7,
      [`${DATASOURCE}.${TABLES.scheduledSpots}`]: 9,
    }),
    getApp: () => app,
    getDatasources: () => app.datasources,
    now: () => NOON,
  };
  // A hidden node takes its children with it, whatever their own rules say.
  const shown = (node: LayoutNode): LayoutNode[] =>
    getVisible(node, { ...context, state: store.getState() })
      ? [node, ...(node.children ?? []).flatMap(shown)]
      : [];

  const { body, fixed } = app.components[id].layout;
  const texts = JSON.stringify([...body, ...fixed].flatMap(shown).map((node) => node.attributes));
  // The opening quote makes a word match only at the start of a string in the attributes. This
  // finds icon names as well as labels, and the result keeps the order of the words.
  return words.filter((word) => texts.includes(`"${word}`));
}

test.each<[ScreenIdentity, string, string[], string[]]>([
  [SCREENS.loadingScreen, users.approved, ['Countdown'], []],
  [SCREENS.vendorHome, users.currentlyOpen, ['YOU ARE OPEN'], ['YOU ARE CLOSED']],
  [SCREENS.viewVendorProfile, users.currentlyOpen, ['GO NOW'], ['currently closed']],
])('$name tells yes from no, and neither without the field', (screen, field, yes, no) => {
  const shown = (vendor: object) => shownOf(screen, [...yes, ...no], vendor);
  expect(shown({ [field]: true })).toEqual(yes);
  expect(shown({ [field]: false })).toEqual(no);
  // Null counts as a no; only a missing field gives neither.
  expect(shown({ [field]: null })).toEqual(no);
  expect(shown({})).toEqual([]);
});

// Whole minutes are compared: 12:00:30 falls in the minute of noon and shows neither, while
// 11:59:59, one second before noon, is already closed.
test.each([
  ['2024-05-07T12:01:00.000Z', ['GO NOW']],
  ['2024-05-07T12:00:30.000Z', []],
  ['2024-05-07T11:59:59.000Z', ['currently closed']],
])('guests who come from a spot see a vendor who closes at %s as %j', (closingTime, expected) => {
  const vendor = { [users.availableUntil]: closingTime };
  const words = ['GO NOW', 'currently closed'];
  expect(shownOf(SCREENS.noAccountViewSpotVendorProfile, words, vendor)).toEqual(expected);
});

// The last column must hide the line: an empty text, or a time within the current minute.
test.each([
  [SCREENS.viewVendorProfile, '\u00a0- Specializing in', users.specializes, 'Tacos', ''],
  [
    SCREENS.viewVendorOnMapModal,
    'available until',
    users.availableUntil,
    '2024-05-07T12:01:00.000Z',
    '2024-05-07T12:00:30.000Z',
  ],
])('$name has no line that says nothing', (screen, words, field, telling, empty) => {
  const shown = (value: string) => shownOf(screen, [words], { [field]: value });
  expect(shown(telling)).toEqual([words]);
  expect(shown(empty)).toEqual([]);
});

test('"Leave a review" waits for nobody, not even for the vendor', () => {
  const shown = (spot: object) =>
    shownOf(SCREENS.viewSpotVendorReviews, ['Leave a review'], {}, spot);
  // First with the vendor's own spot, then with a spot that names nobody.
  expect(shown({ [scheduledSpots.user]: 7 })).toEqual(['Leave a review']);
  expect(shown({})).toEqual(['Leave a review']);
});

test.each([
  [SCREENS.userHomeListView, 'admin-panel-settings'],
  [SCREENS.adminScreen, 'Holiday Notification'],
  [SCREENS.remindVendorsOfTodaysSpots, 'SimpleList'],
  [SCREENS.notifyAbsentVendors, 'notify'],
  [SCREENS.setCustomersRadius, 'MultiselectDropdown'],
  [SCREENS.closeOverdueVendors, 'MultiselectDropdown'],
  [SCREENS.vendorHomeTrial, 'circle-notifications'],
])('$name keeps its tools for the administrator', (screen, tool) => {
  const shownTo = (email: string) => shownOf(screen, [tool], { [users.email]: email });
  expect(shownTo(settings.administratorEmail)).toEqual([tool]);
  // The address is compared with regard to case, so capitals hide the tool.
  expect(shownTo(settings.administratorEmail.toUpperCase())).toEqual([]);
});
