import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../app-definition/define';
import type { ScreenIdentity } from '../../app-definition/screen-ids';
import { settings } from '../../app-definition/settings';
import { go, run } from './actions';
import { component, MATERIAL } from './objects';
import { photoOf } from './pictures';
import { emptyState, NO_VENDORS_HERE } from './record-list';
import { type Chain, every, rowOf, selected } from './sources';
import { bound, having, is, text } from './values';

const { users, states, cuisines } = FIELDS;

interface ApprovedVendors {
  /** The id or the name of the binding that lists them. */
  list: string;
  /** The select input that narrows them to one state. */
  stateId?: string;
}

/** The vendors that may be found, whether they are open or not; the newest come first. */
export function approvedVendors({ list, stateId }: ApprovedVendors): Chain {
  const stateOf = (record: Chain) => record.field(states.name);
  return every(TABLES.users)
    .where(
      having(users.vendor, is.true()),
      having(users.email, is.not(settings.testVendorEmail)),
      having(users.approved, is.true()),
      ...(stateId
        ? [
            having(
              stateOf(rowOf(TABLES.users, list).related(users.state)),
              is.equalTo(stateOf(selected(TABLES.states, stateId))),
            ),
          ]
        : []),
    )
    .newestFirst();
}

export const cuisineOf = (vendor: Chain) => vendor.related(users.cuisine).field(cuisines.name);
export const stateOf = (vendor: Chain) => vendor.related(users.state).field(states.name);

interface VendorCards extends ApprovedVendors {
  opens: ScreenIdentity;
  /** Between "Serving" and the state. */
  blank?: '\u00a0' | ' ';
  vendors?: Chain;
}

/** Two columns of cards with the vendor's photo, cuisine and state. */
export function vendorCards({
  opens,
  blank = '\u00a0',
  vendors,
  ...listed
}: VendorCards): ObjectSource {
  const vendor = rowOf(TABLES.users, listed.list);
  const off = { enabled: false };
  return component(MATERIAL, 'CardList', {
    items: bound(vendors ?? approvedVendors(listed), { id: listed.list, paginate: true }),
    columnCount: 2,
    cardLayout: 'grid',
    onPress: run(go(opens)),
    title: {
      enabled: true,
      text: text(vendor.field(users.companyName)),
      styles: { text: { fontSize: 12, fontWeight: '600', fontFamily: '@body' } },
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
      borderColor: '#9e9e9e',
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
    listEmptyState: emptyState(NO_VENDORS_HERE),
    layout: { marginTop: 16, marginLeft: 16, marginRight: 16 },
  });
}
