/*
 * Turns a link of a binding into a request description, without sending anything. Links with
 * nothing to fetch drop out first; then the record id is settled, and filters, sorting and
 * parameters are evaluated against the current state. The finished description yields two texts
 * from the same parts: the key by which bindings are merged and the name, which takes readable
 * conditions instead of the encoded filter and adds the sort reference.
 */
import { empty } from '../bindings/conditions';
import type { StateContext } from '../bindings/context';
import { getBindingValue } from '../bindings/evaluation';
import { describeConditions, getSortReference } from '../bindings/lists';
import { selectors } from '../bindings/selectors';
import { isAggregateType, isLink, shouldSkipFetch } from '../bindings/sources';
import { dataTypes, selectors as selectorTypes, sortDirections, sourceTypes } from '../constants';
import { getAuthToken } from '../store/auth';
import type {
  Binding,
  BindingSource,
  Datasource,
  Dependency,
  EvaluationContext,
  Sort,
  Source,
} from '../types';
import { buildColumnFilter, getAPIFilter } from './column-filters';
import { encodeFilter, generateFilter } from './relation-filters';

/**
 * The request for the records of a link; absent when there is nothing to fetch. Fails when the record
 * is not known, as that of the current user while nobody is signed in.
 */
export function planRequest(
  link: BindingSource,
  { source, options: bindingOptions = {} }: Pick<Binding, 'source' | 'options'>,
  context: StateContext,
): Dependency | undefined {
  const { datasourceId, tableId, collectionId, endpointId, selector, sort, options = {} } = link;
  if (!datasourceId || !(tableId || collectionId)) return undefined;
  if (selector && shouldSkipFetch(selector.type)) return undefined;

  const { state, getParams, getDatasources, getApp } = context;
  const datasource = getDatasources?.()[datasourceId];
  if (!datasource) throw new Error(`Unknown datasource: ${datasourceId}`);

  const identity = { authToken: getAuthToken(state, datasourceId), getParams };
  const id = getRecordId(link, identity);
  // The check is for undefined alone: null means a list and has to go on.
  if (id === undefined) return undefined;

  // Counts, includes and binding ids start empty for the planner to fill. The limit is parsed from
  // text, so "20" gives 20, while a missing or unreadable one becomes null, no limit.
  const request = {
    isExternalCollection: isExternal(datasource, tableId),
    datasourceId,
    tableId,
    collectionId,
    endpointId,
    id,
    filter: listsRelatedRecords(link) ? generateFilter(link, identity) : null,
    counts: [],
    includes: [],
    sort: getSortText(sort),
    sortReference: getReferenceText(sort, context),
    limit: Number.parseInt(`${options.limit}`, 10) || null,
    routeParams: getParams?.() ?? {},
    listenForChanges: bindingOptions.listenForChanges,
    paginate: Boolean(bindingOptions.paginate),
    columnFilter: buildColumnFilter(options.filter, context),
    conditions: describeConditions(options.filter, context, getBindingValue),
    apiFilter: getAPIFilter(options.queryParams, context),
    apiParams: link.type === sourceTypes.API_ENDPOINT ? getAPIParams(options.params, context) : {},
    isCurrentUser: selector?.type === selectorTypes.CURRENT_USER,
    bindingId: [],
    appId: getApp?.().id,
  };
  return { ...request, name: nameRequest(request, source) };
}

/** null for a list, absent for a link that names no record after all. */
function getRecordId(
  link: BindingSource,
  identity: EvaluationContext,
): string | number | null | undefined {
  const { type, dataType, paramId = '', selector } = link;
  if (type === sourceTypes.PARAM) {
    // Only a parameter of the object type names a record. A missing one is no error, it just
    // leaves nothing to fetch.
    const id = dataType === dataTypes.OBJECT ? identity.getParams?.()[paramId] : undefined;
    return empty(id) ? undefined : (id as string);
  }
  if (!selector) return null;
  const id = selectors[selector.type](link, identity);
  // Throwing, unlike returning undefined, lets the planner warn and leave out this binding while
  // it plans the others.
  if (empty(id)) throw new Error(`Selector failed: ${JSON.stringify(selector)}`);
  return id as string;
}

/** Tables that the data model lacks are neither inside nor outside. */
function isExternal(datasource: Datasource, tableId = ''): boolean | undefined {
  const table = datasource.tables?.[tableId];
  return table && table.type === 'api';
}

/**
 * A belongsTo relation of one record leads to one record and needs no filter. Over a list it
 * yields many, as the cuisines of all followed users do.
 */
function listsRelatedRecords({ type, source }: BindingSource): boolean {
  if (type === sourceTypes.HAS_MANY || type === sourceTypes.MANY_TO_MANY) return true;
  return type === sourceTypes.BELONGS_TO && isLink(source) && source.dataType === dataTypes.LIST;
}

function getSortText(sort?: Sort): string | null {
  if (!sort?.fieldId) return null;
  // A leading minus stands for descending: "-created_at" puts the newest first.
  return sort.direction === sortDirections.DESC ? `-${sort.fieldId}` : sort.fieldId;
}

function getReferenceText(sort: Sort | undefined, context: StateContext): string {
  const { coordinates } = getSortReference(sort, context, getBindingValue) ?? {};
  return coordinates ? `${coordinates.latitude},${coordinates.longitude}` : '';
}

function getAPIParams(params: Record<string, Source> = {}, context: StateContext) {
  const apiParams: Dependency['apiParams'] = {};
  for (const [name, source] of Object.entries(params)) {
    // Each parameter is evaluated on its own, so one that fails is missing from the result and the
    // rest are still sent.
    try {
      apiParams[name] = getBindingValue(source, context);
    } catch (error) {
      console.warn(`Error get param value: ${name} -`, error);
    }
  }
  return apiParams;
}

/**
 * Bindings whose requests have the same key share one request. What the service computes over a list
 * is asked for apart from the list itself.
 */
export const getRequestKey = (request: Dependency, source: Source): string =>
  joinKey(request, request.columnFilter, source);

/** The same without what the time of day alone changes. */
const nameRequest = (request: Omit<Dependency, 'name'>, source: Source): string =>
  [joinKey(request, request.conditions, source), request.sortReference].join(' ');

/**
 * Limit, paging and sort reference stay out of these parts, so bindings that differ only in limit
 * or paging share a key and the planner merges their wishes.
 */
function joinKey(
  request: Omit<Dependency, 'name'>,
  conditions: string | undefined,
  source: Source,
): string {
  const { datasourceId, tableId, collectionId, endpointId, id, filter } = request;
  // The comparison with false is strict: for an outside table, or one that the data model lacks, a
  // computed value shares the request of the list.
  const isAggregate =
    isLink(source) && isAggregateType(source.type) && request.isExternalCollection === false;
  const path = [datasourceId, tableId || collectionId, endpointId, id];
  const query = [
    encodeFilter(filter),
    conditions,
    request.apiFilter,
    request.sort,
    isAggregate && 'aggregate',
  ];
  // Empty parts are dropped with their separators. Datasource "market", table "users" and id 7
  // give "market.users.7"; the list sorted by newest gives "market.users?-created_at".
  return [path.filter(Boolean).join('.'), ...query.filter(Boolean)].join('?');
}
