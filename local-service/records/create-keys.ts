import type { Table } from '../../runtime/types/data-model';
import type { Database } from '../database';
import { findRecord, type StoredRecord } from './records';

/**
 * What names a create however often it is sent: who got no answer sends it again, and some browsers do so
 * by themselves.
 */
interface CreateKey {
  key: string;
  /** Whoever signs up is nobody yet: 0. */
  senderId: number;
}

const ONE_DAY = 24 * 60 * 60 * 1000;

const aDayAgo = () => new Date(Date.now() - ONE_DAY).toISOString();

/** The record that an earlier try has made, unless it is gone. */
export function findCreated(
  db: Database,
  table: Table,
  { key, senderId }: CreateKey,
): StoredRecord | undefined {
  const row = db.get<{ id: number }>(
    `SELECT record_id AS id FROM create_keys
     WHERE key = ? AND sender_id = ? AND created_at > ?`,
    key,
    senderId,
    aDayAgo(),
  );
  return row && findRecord(db, table, row.id);
}

export function keepCreateKey(db: Database, { key, senderId }: CreateKey, record: StoredRecord) {
  db.run('DELETE FROM create_keys WHERE created_at < ?', aDayAgo());
  db.run(
    'INSERT OR REPLACE INTO create_keys VALUES (?, ?, ?, ?)',
    key,
    senderId,
    record.id,
    record.createdAt,
  );
}
