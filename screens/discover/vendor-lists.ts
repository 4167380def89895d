import { FIELDS, TABLES } from '../../app-definition/data-ids';
import { settings } from '../../app-definition/settings';
import { go, run } from '../../language/actions';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { LIGHT_GREY } from '../../language/greys';
import { switchIcon } from '../../language/icons';
import { select } from '../../language/inputs';
import { component, label, MATERIAL, row, spacer } from '../../language/objects';
import { pageHead, pageMargin, pageTitle } from '../../language/page';
import { emptyState, recordList, type SideToggle } from '../../language/record-list';
import type { Chain } from '../../language/sources';
import { bound, having, is, text } from '../../language/values';
import { stateOptions } from '../shared/choices';
import { NO_VENDORS_HERE } from '../shared/nearby';
import { photoOf } from '../shared/pictures';
import { every, own, rowOf, selected } from '../shared/records';
import { cuisineOf, letIn, stateOf } from '../shared/vendors';

const { users, states } = FIELDS;

/** The state that a customer has chosen. Guests would begin with it, too, but a logout forgets it. */
export const CHOSEN_STATE = '8skzngbcm8shr38l82pszk2d8';

/** From the cards of a state's vendors to the list that can be searched, and back. */
export const searchIcon = switchIcon('search');
export const cardsIcon = switchIcon('whatshot');

interface ApprovedVendors {
  /** The id or the name of the binding that lists them. */
  list: string;
  /** The select input that narrows them to one state. */
  stateId?: string;
  /** Who is left out: vendors know themselves. */
  except?: Chain;
}

/** The vendors that may be found, whether they are open or not. */
export const findable = () => [...letIn(), having(users.email, is.not(settings.testVendorEmail))];

/** The vendors that may be found; the newest come first. */
function approvedVendors({ list, stateId, except }: ApprovedVendors): Chain {
  const stateOf = (record: Chain) => record.field(states.name);
  return every(TABLES.users)
    .where(
      ...findable(),
      ...(stateId
        ? [
            having(
              stateOf(rowOf(TABLES.users, list).related(users.state)),
              is.equalTo(stateOf(selected(TABLES.states, stateId))),
            ),
          ]
        : []),
      ...(except ? [having(users.email, is.not(except.field(users.email)))] : []),
    )
    .newestFirst();
}

interface DiscoverHead {
  titleSize?: number;
  heading: string;
  headingSize?: number;
  /** Leads to the other form of the result: `searchIcon(screen)` or `cardsIcon(screen)`. */
  switchIcon?: ObjectSource;
  stateId: string;
  /** The state that is chosen at first. */
  stateStartsAt?: Chain;
  stateOptionsId?: string;
}

/** "Discover", and the choice of the state whose vendors follow. */
export const discoverHead = ({
  titleSize = 20,
  heading,
  headingSize = 14,
  switchIcon,
  stateId,
  stateStartsAt = own().related(users.state),
  stateOptionsId,
}: DiscoverHead): ObjectSource[] => [
  row(
    [
      pageTitle('Discover', { fontSize: titleSize }),
      spacer(),
      // Beside the middle of the title, whose line is half as high again as its letters.
      ...(switchIcon ? [{ ...switchIcon, layout: { marginTop: titleSize * 0.75 - 15 } }] : []),
    ],
    pageHead,
  ),
  label(heading, {
    fontSize: headingSize,
    fontWeight: '500',
    layout: { marginTop: 4, ...pageMargin },
  }),
  select({
    ...stateOptions(),
    id: stateId,
    startsAt: stateStartsAt,
    optionsId: stateOptionsId,
    placeholder: 'Filter by State...',
    height: 41,
    fontSize: 16,
    borderRadius: 13,
    shadow: { enabled: true, color: 'rgba(0, 0, 0, 0.2)', x: 0, y: 2, size: 4 },
    layout: { marginTop: 12, ...pageMargin },
  }),
];

interface VendorCards extends ApprovedVendors {
  opens: ScreenIdentity;
  /** Between "Serving" and the state. */
  blank?: '\u00a0' | ' ';
  emptyText?: string;
}

/** Two columns of cards with the vendor's photo, cuisine and state. */
export function vendorCards({
  opens,
  blank = '\u00a0',
  emptyText = NO_VENDORS_HERE,
  ...listed
}: VendorCards): ObjectSource {
  const vendor = rowOf(TABLES.users, listed.list);
  const off = { enabled: false };
  return component(MATERIAL, 'CardList', {
    items: bound(approvedVendors(listed), { id: listed.list, paginate: true }),
    columnCount: 2,
    cardLayout: 'grid',
    onPress: run(go(opens)),
    title: {
      enabled: true,
      text: text(vendor.field(users.companyName)),
      styles: { text: { fontSize: 12, fontWeight: '500', fontFamily: '@body' } },
    },
    subtitle: {
      enabled: true,
      text: text(cuisineOf(vendor), `\nServing${blank}`, stateOf(vendor)),
      styles: { text: { fontSize: 10, fontWeight: '400', fontFamily: '@body' } },
    },
    media: {
      enabled: true,
      image: photoOf(vendor.field(users.profileImage), null),
      position: 'top',
      shape: 'landscape',
    },
    cardStyles: {
      background: true,
      backgroundColor: '#f5f5f5',
      border: true,
      borderColor: LIGHT_GREY,
      borderSize: 1,
      rounding: 20,
      shadow: true,
    },
    body: off,
    button1: off,
    button2: off,
    icon1: off,
    icon2: off,
    searchBar: off,
    listHeader: off,
    listEmptyState: emptyState(emptyText),
    layout: { marginTop: 16, ...pageMargin },
  });
}

interface VendorList extends ApprovedVendors {
  opens: ScreenIdentity;
  /** What stands at the right end of a vendor's row. */
  right?(vendor: Chain): SideToggle;
  emptyText?: string;
}

/** The same vendors as rows that can be searched. */
export const vendorList = ({
  opens,
  right,
  emptyText = NO_VENDORS_HERE,
  ...listed
}: VendorList): ObjectSource =>
  recordList({
    list: listed.list,
    records: approvedVendors(listed),
    firstLine: (vendor) => ({ text: [vendor.field(users.companyName)], lines: 2 }),
    secondLine: (vendor) => ({
      text: [cuisineOf(vendor), '\u00a0in\u00a0', stateOf(vendor)],
      lines: 2,
    }),
    left: (vendor) => photoOf(vendor.field(users.profileImage)),
    right,
    onPress: run(go(opens)),
    hasSearch: true,
    emptyText,
    layout: { marginTop: 16 },
  });
