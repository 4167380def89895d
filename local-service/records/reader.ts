import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { Table } from '../../runtime/types/data-model';
import type { Caller } from '../accounts/caller';
import type { Database } from '../database';
import type { Service } from '../service';
import { relationOf, tableOf } from './model';
import { findRecord, findRecords, relatedIds, type StoredRecord } from './records';

const { vendor, email, contactPhoneNumber } = FIELDS.users;

/**
 * Whoever sends a request, and what the request reads. What a reader may not see takes part in nothing:
 * a list that was sorted by hidden addresses would tell them.
 */
export class Reader {
  readonly db: Database;
  /** Conditions and embedded copies lead to the same few records again and again. */
  readonly #related = new Map<number, StoredRecord | undefined>();

  constructor(
    private readonly service: Pick<Service, 'db' | 'administratorEmail'>,
    private readonly person: Pick<Caller, 'id' | 'isAdministrator'> | undefined,
  ) {
    this.db = service.db;
  }

  /** The records of a table, or those of the given ids. */
  list(table: Table, ids?: number[]): StoredRecord[] {
    return findRecords(this.db, table, ids).map((record) => this.see(record));
  }

  related(record: StoredRecord, fieldId: string): StoredRecord[] {
    const relation = relationOf(record.table, fieldId);
    if (!relation) return [];
    const ids =
      relation.type === 'belongsTo'
        ? [record.values[fieldId]]
        : relatedIds(this.db, record.table, [record.id], fieldId);
    return ids.flatMap((id) => this.#find(tableOf(relation.tableId), id) ?? []);
  }

  #find(table: Table, id: unknown): StoredRecord | undefined {
    if (typeof id !== 'number') return undefined;
    if (!this.#related.has(id)) {
      const record = findRecord(this.db, table, id);
      this.#related.set(id, record && this.see(record));
    }
    return this.#related.get(id);
  }

  /** How to reach vendors is everybody's business, how to reach customers is their own. */
  see(record: StoredRecord): StoredRecord {
    const { table, id, values } = record;
    const isPublic = table.tableId !== TABLES.users || values[vendor];
    if (isPublic || this.person?.isAdministrator || this.person?.id === id) return record;
    // Sign-up forms look for the administrator by the address, to tell of a new account.
    const isAdministrator = values[email] === this.service.administratorEmail;
    const address = isAdministrator ? values[email] : null;
    return { ...record, values: { ...values, [email]: address, [contactPhoneNumber]: null } };
  }
}
