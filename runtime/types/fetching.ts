import type { Datasource } from './data-model';
import type { Opening, RouteParams } from './route';
import type { RootState } from './state';

/** Restricts a list to the records related to one record; steps run from the list inward. */
export interface RelationFilter {
  relation: { targetTable: string; type: string; fieldId: string }[];
  fieldId: 'id';
  value: unknown;
}

/** One request that a screen needs, with the bindings it serves. */
export interface Dependency {
  isExternalCollection?: boolean;
  datasourceId: string;
  tableId?: string;
  collectionId?: string;
  endpointId?: string;
  /** null for a list. */
  id: string | number | null;
  filter: RelationFilter | null;
  counts: string[];
  includes: string[];
  sort: string | null;
  sortReference: string;
  limit: number | null;
  routeParams: RouteParams;
  listenForChanges?: boolean;
  paginate: boolean;
  columnFilter: string;
  /** What narrows the list now, apart from the time of day. */
  conditions?: string;
  apiFilter: string;
  apiParams: Record<string, unknown>;
  isCurrentUser: boolean;
  bindingId: string[];
  appId?: string;
  fetchFirst?: boolean;
  /** Tells the request from the others of its screen, as long as nothing but the time has changed. */
  name: string;
}

/** What a table request is built from: a dependency plus what the one who fetches adds. */
export interface FetchOptions extends Partial<Omit<Dependency, 'datasourceId'>> {
  datasourceId: string;
  componentId?: string;
  bindingIds?: string[];
  appVersion?: string;
  validateMode?: boolean;
  /** Tells one create that is tried again from another one. */
  createKey?: string;
  datasource?: Datasource;
  state?: RootState;
  getParams?: () => RouteParams;
  getOpening?: () => Opening;
  /** A relation field of the record, or the path from there to the related record. */
  fieldId?: string | (string | number)[];
  /** Where a page of a list begins. */
  offset?: number;
  /** The known row that the page has to begin with. */
  firstId?: string | number;
}
