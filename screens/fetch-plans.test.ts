/*
 * Checks, screen by screen, which requests the planner derives from a screen's definition. Each
 * row of the table goes through `planOf`, which logs user 7 into a fresh store, asks
 * `getDependencies` for the plan and has `describe` turn each dependency into one line of words.
 * `readable` then swaps field ids for the names in the data model, so that the expected lines can
 * be read and written by hand. What is compared is the text of the plans, not any fetched records.
 */
import { expect, test } from 'vitest';
import { app } from '../app-definition';
import { DATASOURCE, FIELDS, TABLES } from '../app-definition/data-ids';
import { datasources } from '../app-definition/data-model';
import { SCREENS } from '../app-definition/screen-ids';
import type { ScreenIdentity } from '../language/define';
import { getDependencies } from '../runtime/requests/planning';
import { initializeStore } from '../runtime/store';
import { fakeJWT, loadSuccess } from '../runtime/store/auth';
import type { Dependency } from '../runtime/types';

const { tables } = datasources[DATASOURCE];

/** Both sides of a relation share one id, of which users have the telling name. */
const namingTables = [tables[TABLES.users], ...Object.values(tables)];

/** Users call two of their fields "Reviews". */
const TWINS: Record<string, string> = {
  [FIELDS.users.reviewsReceived]: 'Received Reviews',
  [FIELDS.users.reviewsWritten]: 'Written Reviews',
};

/**
 * Only ids that begin with `c_` and the two plain ones, `email` and `full_name`, are looked up.
 * Other words pass unchanged, which is why `-created_at` still reads like that in the expected
 * lines.
 */
const readable = (text: string) =>
  text.replace(/\b(c_\w+|email|full_name)\b/g, (id) => {
    // This has to come before the lookup in the tables, which would call both fields "Reviews",
    // and a plan that took the wrong one of the two relations would look right.
    if (TWINS[id]) return TWINS[id];
    const table = namingTables.find(({ fields }) => id in fields);
    // An id that no table has stays as it is, so it turns up in the comparison instead of ending
    // the test with an error here.
    return table?.fields[id].name ?? id;
  });

/** "Users 7 with belongsTo~State", "Users where Vendor true by -created_at in pages". */
function describe(dependency: Dependency): string {
  const { tableId = '', id, filter, columnFilter, sort, paginate, includes } = dependency;
  // The filter travels as JSON in base64. `flat` lifts the conditions out of their groups, so a
  // line does not tell how they were grouped. Without a filter there are no conditions, and the
  // "where" is left out below.
  const conditions = columnFilter
    ? JSON.parse(Buffer.from(columnFilter, 'base64').toString()).flat()
    : [];
  // A condition names its field either by the bare id or by an object that holds it. The value it
  // compares with is dropped: "Users where Email ==" does not say which address was meant, and a
  // change of that value alone goes unnoticed.
  const tests = conditions.map(
    ({ field, type }: { field: string | { id: string }; type: string }) =>
      `${typeof field === 'string' ? field : field.id} ${type}`,
  );
  // Parts that do not apply become false or undefined here and are filtered out before the words
  // are joined. A relation of two steps is joined by a comma, as in "of 9 through Received
  // Reviews,Scheduled Spots". Repeated includes count once, and their order in the plan does not
  // matter.
  const words = [
    tables[tableId].name,
    id && String(id),
    filter && `of ${filter.value} through ${filter.relation.map((step) => step.fieldId)}`,
    tests.length > 0 && `where ${tests.join(', ')}`,
    sort && `by ${sort}`,
    paginate && 'in pages',
    dependency.listenForChanges && 'polled',
    includes.length > 0 && `with ${[...new Set(includes)].sort().join(', ')}`,
  ];
  // The names are put in last, after the includes were sorted by their ids. That is why
  // "belongsTo~State" can stand before "belongsTo~Cuisine" in an expected line.
  return readable(words.filter(Boolean).join(' '));
}

/** What was tapped on the way. */
const ROUTE = {
  [`${DATASOURCE}.${TABLES.users}`]: 42,
  [`${DATASOURCE}.${TABLES.scheduledSpots}`]: 9,
};

function planOf({ id }: ScreenIdentity): string[] {
  // A new store for each screen keeps one row of the table from affecting the next.
  const store = initializeStore();
  // The own record is therefore 7, while 42 and 9 come from the route: "Users 7" is the person
  // logged in, "Users 42" the vendor who was tapped. The guests' screens are planned with this
  // login, too.
  store.dispatch(loadSuccess(DATASOURCE, fakeJWT({ userId: 7 })));
  const dependencies = getDependencies(app.components[id], {
    state: store.getState(),
    // Each screen gets both records of the route, whether it uses them or not.
    getParams: () => ROUTE,
    getApp: () => app,
    getDatasources: () => app.datasources,
  });
  // Sorting makes the order of the plan irrelevant, but expected lines must stand in the same
  // plain string order, with digits before letters: "Users 7" comes before "Users of 7".
  // Duplicates are kept, so a request that is planned twice fails the test.
  return dependencies.map(describe).sort();
}

// Each row holds a screen and its complete, sorted list of requests; an empty list says that the
// screen asks for nothing.
test.each<[ScreenIdentity, string[]]>([
  [SCREENS.welcome, []],
  [SCREENS.loadingScreen, ['Users 7']],
  [SCREENS.vendorSignUp, ['Cuisines by Name', 'States by State Name', 'Users where Email ==']],
  [SCREENS.openUntil, ['Users 7', 'Users of 7 through Followers']],
  [SCREENS.vendorHome, ['Users 7', 'Users where Vendor true polled']],
  [
    SCREENS.userHomeListView,
    [
      'Miles Radius by Miles',
      'Software Versions',
      'Users 7 with belongsTo~Miles Radiu',
      'Users where Vendor true, Available Until > by Current Location in pages',
    ],
  ],
  [
    SCREENS.userHomeMapView,
    [
      'Miles Radius by Miles polled',
      'Users 7 with belongsTo~Miles Radiu',
      'Users where Vendor true, Available Until >',
    ],
  ],
  [
    SCREENS.viewVendorProfile,
    [
      'Reviews of 42 through Received Reviews',
      'Reviews of 42 through Received Reviews by -created_at in pages with belongsTo~Written Reviews',
      'Users 42 with belongsTo~State, belongsTo~Cuisine',
      'Users 7 with manyToMany~Following',
      'Vendor Posts of 42 through Vendor Posts',
      'Vendor Posts of 42 through Vendor Posts by -created_at in pages',
    ],
  ],
  [
    SCREENS.userDiscoverSearch,
    [
      'States by State Name',
      'Users 7 with belongsTo~State, manyToMany~Following',
      'Users where Vendor true, Approved? true, Email != by -created_at in pages with belongsTo~State, belongsTo~Cuisine',
    ],
  ],
  [SCREENS.chooseNavigation, ['Users 42']],
  [
    SCREENS.vendorProfile,
    [
      'Reviews of 7 through Received Reviews',
      'Users 7 with belongsTo~Cuisine',
      'Users of 7 through Followers',
      'Vendor Posts of 7 through Vendor Posts by -created_at in pages',
    ],
  ],
  [SCREENS.createPost, ['Users 7', 'Vendor Posts of 7 through Vendor Posts']],
  [
    SCREENS.viewSpotVendorReviews,
    [
      'Reviews of 9 through Received Reviews,Scheduled Spots',
      'Reviews of 9 through Received Reviews,Scheduled Spots by -created_at in pages with belongsTo~Written Reviews',
      'Scheduled Spots 9 with belongsTo~Scheduled Spots, belongsTo~Scheduled Spots.belongsTo~Cuisine',
      'Users 7',
    ],
  ],
  [
    SCREENS.noAccountViewSpotVendorProfile,
    [
      'Reviews of 9 through Received Reviews,Scheduled Spots',
      'Scheduled Spots 9 with belongsTo~Scheduled Spots, belongsTo~Scheduled Spots.belongsTo~State, belongsTo~Scheduled Spots.belongsTo~Cuisine',
      'Vendor Posts of 9 through Vendor Posts,Scheduled Spots',
      'Vendor Posts of 9 through Vendor Posts,Scheduled Spots by -created_at in pages',
    ],
  ],
  // Two lists, one request.
  [
    SCREENS.discoverTrial,
    ['Users where Vendor true, Approved? true, Email != in pages polled with belongsTo~Cuisine'],
  ],
  [SCREENS.userSettings, ['Users 7 with belongsTo~Miles Radiu, belongsTo~State']],
  [
    SCREENS.userViewFollowing,
    [
      'Users 7 with manyToMany~Following',
      'Users of 7 through Following',
      'Users of 7 through Following by Company Name in pages with belongsTo~Cuisine',
    ],
  ],
  [
    SCREENS.vendorScheduledSpots,
    [
      'Saved Spots of 7 through Saved Spots',
      'Scheduled Spots of 7 through Scheduled Spots where Scheduled Time Until > by Scheduled Time From in pages polled',
      'Users 7',
    ],
  ],
  [
    SCREENS.pastScheduledSpots,
    [
      'Scheduled Spots of 7 through Scheduled Spots where Scheduled Time From <, Scheduled Time Until < by -Scheduled Time From in pages polled',
    ],
  ],
  [
    SCREENS.noAccountViewAllScheduledSpots,
    [
      'Scheduled Spots 9 with belongsTo~Scheduled Spots',
      'Scheduled Spots where Scheduled Time Until > by Scheduled Time From in pages',
      'Users 42',
    ],
  ],
  [
    SCREENS.editScheduledSpot,
    ['Scheduled Spots 9', 'Users 7 with belongsTo~Cuisine', 'Users of 7 through Followers'],
  ],
  [
    SCREENS.viewScheduledSpotsListView,
    [
      'Miles Radius by Miles polled',
      'Scheduled Spots where Scheduled Time Until > by Scheduled Time From in pages with belongsTo~Scheduled Spots',
      'Users 7 with belongsTo~Miles Radiu',
    ],
  ],
  // Twelve buttons write to four groups of people, and each group is asked for once.
  [
    SCREENS.adminScreen,
    [
      'Users',
      'Users 7',
      'Users where Consumer true',
      'Users where Vendor true, Approved? true',
      'Users where Vendor true, Approved? true, Currently Open? false',
    ],
  ],
  [SCREENS.vendorHomeTrial, ['Users 42', 'Users 7']],
])('$name asks for what it shows and does', (screen, requests) => {
  // Whole lists are compared, so a request too many fails just like one that is missing.
  expect(planOf(screen)).toEqual(requests);
});
