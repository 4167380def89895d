import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Libsql from 'libsql';

/** The driver stops the whole process when it is handed anything else, a boolean above all. */
type SqlValue = string | number | null;

/**
 * A record is a JSON document. What connects two records is a row of `links`, whatever the kind of
 * relation: the holder is the record with the forward field, the target the one it points to.
 * Record ids are unique across tables and never used twice.
 */
const SCHEMA = `
  CREATE TABLE IF NOT EXISTS records (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    table_id TEXT NOT NULL,
    created_at TEXT NOT NULL,
    updated_at TEXT NOT NULL,
    fields TEXT NOT NULL,
    sample TEXT -- name of the sample record, until somebody changes it
  );
  CREATE INDEX IF NOT EXISTS records_by_table ON records (table_id);

  CREATE TABLE IF NOT EXISTS links (
    holder_id INTEGER NOT NULL REFERENCES records ON DELETE CASCADE,
    field_id TEXT NOT NULL,
    target_id INTEGER NOT NULL REFERENCES records ON DELETE CASCADE,
    PRIMARY KEY (holder_id, field_id, target_id)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS links_by_target ON links (target_id, field_id);

  CREATE TABLE IF NOT EXISTS credentials (
    user_id INTEGER PRIMARY KEY REFERENCES records ON DELETE CASCADE,
    password TEXT NOT NULL,
    temporary_password TEXT,
    temporary_until TEXT -- null: for ever
  );

  -- Not for the password that somebody has signed up with.
  CREATE TABLE IF NOT EXISTS latest_passwords (
    user_id INTEGER PRIMARY KEY REFERENCES records ON DELETE CASCADE,
    name TEXT NOT NULL, -- a random one, which tokens carry: their times count whole seconds only
    set_with TEXT NOT NULL -- digest of the one earlier token that stays valid
  );

  CREATE TABLE IF NOT EXISTS create_keys (
    key TEXT NOT NULL,
    sender_id INTEGER NOT NULL, -- 0 for sign-ups
    record_id INTEGER NOT NULL REFERENCES records ON DELETE CASCADE,
    created_at TEXT NOT NULL,
    PRIMARY KEY (key, sender_id)
  ) WITHOUT ROWID;

  CREATE TABLE IF NOT EXISTS devices (
    device_id TEXT PRIMARY KEY,
    user_id INTEGER NOT NULL REFERENCES records ON DELETE CASCADE
  );

  CREATE TABLE IF NOT EXISTS user_values (
    user_id INTEGER NOT NULL REFERENCES records ON DELETE CASCADE,
    library TEXT NOT NULL,
    key TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (user_id, library, key)
  );

  CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value TEXT NOT NULL);
`;

export class Database {
  readonly #sql: Libsql.Database;
  readonly #statements = new Map<string, Libsql.Statement<SqlValue[]>>();

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    this.#sql = new Libsql(join(folder, 'service.db'));
    // An answered write must outlive a killed process, so each commit waits for the disk.
    this.#sql.pragma('journal_mode = WAL');
    this.#sql.pragma('synchronous = FULL');
    this.#sql.pragma('foreign_keys = ON');
    this.#sql.pragma('busy_timeout = 5000');
    this.#sql.exec(SCHEMA);
  }

  all<Row>(sql: string, ...values: SqlValue[]): Row[] {
    return this.#prepare(sql).all(...values) as Row[];
  }

  get<Row>(sql: string, ...values: SqlValue[]): Row | undefined {
    return this.#prepare(sql).get(...values) as Row | undefined;
  }

  /** The id of the row that the statement inserted last. */
  run(sql: string, ...values: SqlValue[]): number {
    return Number(this.#prepare(sql).run(...values).lastInsertRowid);
  }

  /** Everything that `work` writes is there afterwards, or nothing of it. */
  transaction<Result>(work: () => Result): Result {
    this.#sql.exec('BEGIN IMMEDIATE');
    try {
      const result = work();
      this.#sql.exec('COMMIT');
      return result;
    } catch (error) {
      // A full disk has ended it already; a second error would hide the one that says so.
      if (this.#sql.inTransaction) this.#sql.exec('ROLLBACK');
      throw error;
    }
  }

  close() {
    this.#sql.close();
  }

  #prepare(sql: string) {
    let statement = this.#statements.get(sql);
    if (!statement) {
      statement = this.#sql.prepare<SqlValue[]>(sql);
      this.#statements.set(sql, statement);
    }
    return statement;
  }
}
