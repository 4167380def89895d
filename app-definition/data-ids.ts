import { dataModel } from './data-model';

/**
 * The ids of the hosted database, by name. Screens and the local service use these, so that a misspelt
 * field fails the type check and not a vendor's evening.
 */
export const { datasourceId: DATASOURCE, tableIds: TABLES, fieldIds: FIELDS } = dataModel;
