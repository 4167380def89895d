/** The data model as an app definition declares it: datasources, their tables, their fields. */

import type { EndpointType } from '../constants';

export type ScalarType =
  'text' | 'number' | 'boolean' | 'date' | 'dateOnly' | 'location' | 'image' | 'file' | 'password';

/**
 * A relation has two sides that share one field id; this names the side that a table sees.
 * A many-to-many relation of a table with itself has no reverse side.
 */
type RelationType = 'belongsTo' | 'hasMany' | 'manyToMany' | 'manyToManyReverse';

export interface Relation {
  type: RelationType;
  tableId: string;
  datasourceId: string;
}

export interface Field {
  name: string;
  type: ScalarType | Relation;
  /** The field whose value names a record; one for each table. */
  isPrimaryField?: boolean;
  /** Set on the fields that every users table has. */
  locked?: boolean;
  required?: boolean;
  /** Set on location fields. */
  enabled?: boolean;
  disabled?: boolean;
  /** On the reverse side of a relation: where its forward field stands. */
  reciprocal?: { name: string; fieldId: string; tableId: string };
}

export interface Table {
  name: string;
  tableId: string;
  fields: Record<string, Field>;
  orderedFields: string[];
  /** "api" marks an external collection: an outside API holds its records. */
  type?: 'api';
  auth?: unknown[];
  endpoints?: Record<string, unknown>;
}

/** A datasource of the hosted database. `auth.table` holds the users of the app. */
export interface HostedDatasource {
  type: 'vemi-backend';
  auth: { table: string };
  tables: Record<string, Table>;
}

export interface ApiEndpoint {
  id: string;
  type: EndpointType;
  /** A path whose segments that begin with ":" are parameters. */
  url?: string;
  method?: string;
  enabled?: boolean;
  /** Answers with a list, whatever its type. */
  isList?: boolean;
  /** The key under which the answer holds its list. */
  collectionPath?: string;
}

export interface ApiCollection {
  /** The path word of the collection. */
  baseURL?: string;
  endpoints?: ApiEndpoint[];
  /** The field that holds a record's key; "id" when absent. */
  primaryKeyField?: string;
  /** "url": the key is the last segment of an address. */
  primaryKeyType?: string;
}

/** An endpoint that gives a session token, and where in its answer the token stands. */
interface ApiLogin {
  endpoint: { collectionId: string; endpointId: string };
  tokenSource: { fieldId: string };
}

/** An outside API that the app calls directly. */
export interface ApiDatasource {
  type: 'api';
  baseURL: string;
  collections: Record<string, ApiCollection>;
  auth?: Partial<Record<'login' | 'signup', ApiLogin>>;
  tables?: Record<string, Table>;
}

export type Datasource = HostedDatasource | ApiDatasource;

/** Datasource id to datasource. The first one is the app's main datasource. */
export type DataModel = Record<string, Datasource>;
