import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Table } from '../../runtime/types/data-model';
import { samplerTables } from '../../sampler/data-model';
import { type Caller, signedIn } from '../accounts/caller';
import { refuse } from '../requests';
import type { StoredRecord, Values } from './records';

const { users } = FIELDS;

/** The field that names the user whom a record belongs to. Nobody writes the tables not listed. */
const OWNER: Record<string, string> = {
  [TABLES.reviews]: FIELDS.reviews.user,
  [TABLES.vendorPosts]: FIELDS.vendorPosts.user,
  [TABLES.scheduledSpots]: FIELDS.scheduledSpots.user,
  [TABLES.savedSpots]: FIELDS.savedSpots.user,
};

/** Everybody who is signed in may try out what the sampler shows. */
const isSampler = (table: Table) => Object.hasOwn(samplerTables, table.tableId);

const isUser = (table: Table) => table.tableId === TABLES.users;
const allow = (isAllowed: boolean) => {
  if (!isAllowed) throw refuse(403, 'This account may not do that.');
};

const isOwner = (caller: Caller, { table, id, values }: StoredRecord) =>
  caller.id === (isUser(table) ? id : values[OWNER[table.tableId]]);

/** As long as the administrator has not let them in, vendors stand on nobody's list. */
const CLOSED: Values = { [users.currentlyOpen]: null, [users.availableUntil]: null };
const LISTED: string[] = [TABLES.vendorPosts, TABLES.scheduledSpots, TABLES.savedSpots];

/** Anybody may sign up. Customers are approved at once, vendors wait for the administrator. */
export function checkCreate(caller: Caller | undefined, table: Table, values: Values) {
  if (isSampler(table)) {
    signedIn(caller);
  } else if (isUser(table)) {
    if (values[users.vendor]) Object.assign(values, { [users.approved]: null, ...CLOSED });
  } else {
    const sender = signedIn(caller);
    allow(sender.id === values[OWNER[table.tableId]]);
    allow(mayShow(sender, table));
  }
}

const mayShow = ({ isApprovedVendor }: Caller, { tableId }: Table) =>
  isApprovedVendor || !LISTED.includes(tableId);

/**
 * Whose records somebody may write to. To be asked before a value is read: an answer that depends on the
 * values would confirm whose phone number somebody has guessed.
 */
export function checkAccess(caller: Caller, record: StoredRecord, body: Values) {
  const { table } = record;
  // A follower touches the vendor's record, so that the vendor's app fetches it again.
  const isTouch = Object.keys(body).length === 0;
  const isOpenAccount = isUser(table) && (isTouch || caller.isAdministrator);
  allow(isSampler(table) || isOwner(caller, record) || isOpenAccount);
}

/** What somebody may change in the records that are open to them. */
export function checkChange(caller: Caller, record: StoredRecord, changes: Values) {
  if (isSampler(record.table)) return;
  if (isUser(record.table)) return checkAccountChange(caller, record, changes);
  const changed = { ...record, values: { ...record.values, ...changes } };
  allow(mayShow(caller, record.table) && isOwner(caller, changed));
}

function checkAccountChange(
  { isAdministrator }: Caller,
  { values }: StoredRecord,
  changes: Values,
) {
  const changed = Object.keys(changes).filter((it) => changes[it] !== (values[it] ?? null));
  const changesTo = (fieldId: string) => (changed.includes(fieldId) ? changes[fieldId] : undefined);
  allow(isAdministrator || !changed.includes(users.approved));

  const becomesVendor = changesTo(users.vendor);
  // Who turns into a vendor waits for approval like any other.
  if (becomesVendor && !isAdministrator) changes[users.approved] = null;
  const isWithdrawn = users.approved in changes && !changes[users.approved];
  if (becomesVendor || isWithdrawn) Object.assign(changes, CLOSED);

  const { [users.vendor]: isVendor, [users.approved]: isApproved } = { ...values, ...changes };
  const opens =
    changesTo(users.currentlyOpen) ||
    String(changesTo(users.availableUntil) ?? '') > new Date().toISOString();
  allow(isAdministrator || !isVendor || Boolean(isApproved) || !opens);
}

export function checkDelete(caller: Caller, record: StoredRecord) {
  allow(isSampler(record.table) || isOwner(caller, record));
}

const isOwnAccount = (caller: Caller, record: StoredRecord) =>
  isUser(record.table) && isOwner(caller, record);

/**
 * Users link what they like to themselves, but only followers themselves follow: who could make others
 * follow would reach everybody with messages.
 */
export function checkLink(caller: Caller, record: StoredRecord, fieldId: string, otherId: number) {
  allow(fieldId === users.followers ? otherId === caller.id : isOwnAccount(caller, record));
}

export function checkUnlink(
  caller: Caller,
  record: StoredRecord,
  fieldId: string,
  otherId: number,
) {
  const unfollows = fieldId === users.followers && otherId === caller.id;
  allow(unfollows || isOwnAccount(caller, record));
}
