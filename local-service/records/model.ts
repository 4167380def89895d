import { DATASOURCE, FIELDS, TABLES } from '../../app-definition/data-ids';
import { datasources } from '../../app-definition/data-model';
import type { Field, Relation, Table } from '../../runtime/types/data-model';
import { samplerTables } from '../../sampler/data-model';
import { refuse } from '../requests';

const tables: Record<string, Table> = { ...datasources[DATASOURCE].tables, ...samplerTables };

/** The sampler's tables are for this machine alone: everybody who is signed in may write them. */
export function hideSampler(): void {
  for (const tableId of Object.keys(samplerTables)) delete tables[tableId];
}

/** A sign-up addresses the users table as "users". */
export function tableOf(tableId: unknown): Table {
  const id = tableId === 'users' ? TABLES.users : tableId;
  if (typeof id === 'string' && Object.hasOwn(tables, id)) return tables[id];
  throw refuse(404, 'There is no such table.');
}

export const fieldOf = (table: Table, fieldId: string): Field | undefined =>
  Object.hasOwn(table.fields, fieldId) ? table.fields[fieldId] : undefined;

export function relationOf(table: Table, fieldId: string): Relation | undefined {
  const type = fieldOf(table, fieldId)?.type;
  return typeof type === 'object' ? type : undefined;
}

/** Fields that no answer holds; their values are not even stored with the record. */
export const SECRET_FIELDS: string[] = [
  FIELDS.users.password,
  FIELDS.users.temporaryPassword,
  FIELDS.users.temporaryPasswordExpiresAt,
];
