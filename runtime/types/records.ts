/** What tells where a stored record lives. Records nested inside others carry no `id` here. */
export interface RecordMeta {
  datasourceId: string;
  tableId: string;
  id?: string | number;
}

/** A record as the service sent it, with the place it is stored at. */
export interface StoredRecord {
  id: string | number;
  created_at?: string;
  updated_at?: string;
  _meta?: RecordMeta;
  /** On embedded related records: their table id. */
  _type?: string;
  // biome-ignore lint/suspicious/noExplicitAny: field values have the types that the data model names.
  [fieldId: string]: any;
}

export interface StoredCollection {
  tableId: string;
  /** Record keys in the order the service sent them, earlier pages first. */
  ids: (string | number)[];
  /** The service answered with aggregate rows instead of records. */
  isAggregate: boolean;
  /** What the list was asked for by, apart from the time of day. */
  conditions?: string;
  /** The service does not let this list be seen: nobody knows what is in it. */
  isRefused?: true;
  /** Others may follow: as many rows have come as were asked for, or fewer than were known. */
  mayGoOn?: boolean;
}

export interface TablePlace {
  datasourceId: string;
  tableId: string;
}

export interface RecordPlace extends TablePlace {
  id: string | number;
}

/** A change or deletion of a record, as it was sent to the service. */
export interface RecordWrite {
  /** The record's address at the service. */
  url: string;
  datasourceId: string;
  tableId: string;
  objectId: string | number;
  /** The changed values; a write without them deletes the record. */
  object?: Record<string, unknown>;
  /** When it was sent, by the clock of the device. */
  updatedAt: string;
  /** Who was signed in then: it is sent in nobody else's name. */
  userId?: string | number;
  /** It deletes the account of the person who sent it. */
  isCurrentUser?: boolean;
  /** It means nothing later: it shows when it is done, and does not wait to be sent again. */
  isNowOrNever?: boolean;
  /** Nobody has tapped for it: a failure is not told. */
  isQuiet?: boolean;
}

/** A write that the service has not answered. */
export interface PendingChange {
  write: RecordWrite;
  /**
   * What has been changed: the written values without those that the record had already, or that a later
   * write has replaced. Absent for a deletion.
   */
  values?: Record<string, unknown>;
  /** An answer may still come. Without one it waits to be sent again, unless it was now or never. */
  isUnderWay: boolean;
  /** What the service had last said of the written fields when the change was made. */
  before: Record<string, unknown>;
}

export interface Coordinates {
  latitude: number;
  longitude: number;
}

export interface LocationRecord {
  fullAddress?: string;
  name?: string;
  coordinates?: Coordinates;
  [key: string]: unknown;
}

/** What the uploads endpoint answers, kept whole. */
export interface UploadRecord {
  url: string;
  filename?: string;
  size?: number;
  [key: string]: unknown;
}
