import { comparators, dataTypes, sortDirections } from '../constants';
import type {
  Binding,
  Filter,
  FilterCondition,
  LocationRecord,
  Sort,
  Source,
  SourceOptions,
  StoredRecord,
} from '../types';
import { isMap, mapObject } from '../values/maps';
import { empty, evaluateCondition } from './conditions';
import type { Evaluate, StateContext } from './context';
import { kilometersBetweenLocations } from './distance';
import { getComparedType, isLink } from './sources';

/** A condition whose comparisons are values. */
export interface EvaluatedCondition extends Pick<FilterCondition, 'comparator'> {
  fieldId: string | Binding;
  comparison?: unknown;
  comparison2?: unknown;
  options: Record<string, unknown>;
}

/** Filters are stored as OR-groups of AND-conditions, as one such group, or as one condition. */
export function getFilterGroups(filter?: Filter | FilterCondition[] | FilterCondition): Filter {
  if (!filter) return [];
  const groups = Array.isArray(filter) ? filter : [filter];
  return (Array.isArray(groups[0]) ? groups : [groups]) as Filter;
}

/**
 * The conditions that can be decided now. One whose comparison has no value yet (an input not filled
 * in, a place not known) restricts nothing. The request and the device leave out the same ones.
 */
export const evaluateFilters = (
  filter: SourceOptions['filter'],
  context: StateContext,
  evaluate: Evaluate,
): EvaluatedCondition[][] =>
  getFilterGroups(filter).map((group) =>
    group.flatMap((condition) => evaluateFilterCondition(condition, context, evaluate) ?? []),
  );

/**
 * What a list is narrowed by now, as a text that changes with it. The time of day does not count: it goes
 * on all the while, and an answer holds for longer than a minute.
 */
export function describeConditions(
  filter: SourceOptions['filter'],
  context: StateContext,
  evaluate: Evaluate,
): string {
  const groups = evaluateFilters(filter, { ...context, now: () => 0 }, evaluate);
  return groups.length === 0
    ? ''
    : JSON.stringify(
        groups.map((group) =>
          group.map(({ comparison, comparison2, options }) => [comparison, comparison2, options]),
        ),
      );
}

function evaluateFilterCondition(
  condition: FilterCondition,
  context: StateContext,
  evaluate: Evaluate,
): EvaluatedCondition | undefined {
  const { fieldId, comparator } = condition;
  const evaluateHere = (source: Source) => evaluate(source, context);
  const comparison = toComparable(evaluateHere(condition.comparison), condition.comparison);
  const isFixedTest = comparator === comparators.TRUE || comparator === comparators.FALSE;
  const isWaiting = comparison === undefined && isBound(condition.comparison) && !isFixedTest;
  if (!fieldId || isWaiting) return undefined;
  return {
    fieldId,
    comparator,
    comparison,
    comparison2: evaluateHere(condition.comparison2),
    options: mapObject(condition.comparatorOptions ?? {}, evaluateHere),
  };
}

/** Relation fields hold ids: a record stands for its own. */
const toComparable = (value: unknown, source: Source) =>
  isMap(value) && getComparedType(source) === dataTypes.OBJECT ? value.id : value;

const isBound = (comparison: unknown) => typeof comparison === 'object' && comparison !== null;

/** Every record that meets all conditions of a group, once: those of the first group first. */
export function applyFilter(
  list: StoredRecord[],
  groups: EvaluatedCondition[][],
  context: StateContext,
  evaluate: Evaluate,
): StoredRecord[] {
  if (groups.length === 0) return list;
  const kept = new Set<StoredRecord>();
  for (const group of groups) {
    const tests = group.map((condition) => makeTest(condition, list, context, evaluate));
    for (const record of list) {
      if (tests.every((test) => test(record))) kept.add(record);
    }
  }
  return [...kept];
}

function makeTest(
  condition: EvaluatedCondition,
  list: StoredRecord[],
  context: StateContext,
  evaluate: Evaluate,
): (record: StoredRecord) => boolean {
  const { fieldId, comparator, comparison, comparison2 } = condition;
  const dataType = getDataType(fieldId, list, context);
  const options = { ...condition.options, now: context.now };
  return (record) => {
    try {
      const value =
        typeof fieldId === 'string'
          ? record[fieldId]
          : evaluate(fieldId, { ...context, getBinding: () => record });
      // The service has looked at it: a record that did not come along says nothing against the row.
      if (
        value === undefined &&
        typeof fieldId !== 'string' &&
        hasUnknownRelation(record, fieldId)
      ) {
        return true;
      }
      return evaluateCondition(value, comparator, dataType, comparison, comparison2, options);
    } catch (error) {
      console.error('filter error:', error);
      return false;
    }
  };
}

/** Whether the record names a related one of which only the id is known here. */
function hasUnknownRelation(record: StoredRecord, { source }: Binding): boolean {
  const relation = isLink(source) && isLink(source.source) ? source.source.fieldId : undefined;
  return Boolean(relation && record[relation]) && record[`${relation}_value`] === undefined;
}

/** The type of a field as the data model has it; a relation is compared as it stands. */
function getDataType(
  fieldId: string | Binding,
  [first]: StoredRecord[],
  { getApp }: StateContext,
): unknown {
  if (typeof fieldId !== 'string') return getComparedType(fieldId);
  if (!first?._meta) return dataTypes.TEXT;
  const { datasourceId, tableId } = first._meta;
  const table = getApp?.().datasources[datasourceId]?.tables?.[tableId];
  return table?.fields[fieldId]?.type || dataTypes.TEXT;
}

/** Where distances are measured from, for a sort by distance. */
export function getSortReference(
  sort: Sort | undefined,
  context: StateContext,
  evaluate: Evaluate,
): LocationRecord | undefined {
  if (sort?.type !== dataTypes.LOCATION || !sort.reference) return undefined;
  const { source, fallback } = sort.reference;
  return (evaluate(source, context) || fallback) as LocationRecord | undefined;
}

/** A sorted copy. Records of equal keys stay in the order in which the service sent them. */
export function applySort(
  list: StoredRecord[],
  sort: Sort | undefined,
  reference?: LocationRecord,
): StoredRecord[] {
  if (!sort) return list;
  const direction = sort.direction === sortDirections.ASC ? 1 : -1;
  return list
    .map((record) => ({ record, key: getSortKey(record[sort.fieldId], reference) }))
    .sort((a, b) => direction * compareKeys(a.key, b.key))
    .map(({ record }) => record);
}

/** A record without a place comes before the nearest one. */
function getSortKey(value: unknown, reference?: LocationRecord): unknown {
  if (!reference?.coordinates) return typeof value === 'string' ? value.toLowerCase() : value;
  const { coordinates } = (value ?? {}) as LocationRecord;
  return coordinates ? kilometersBetweenLocations(coordinates, reference.coordinates) : -1;
}

/** As the service orders them: what is empty before everything else. */
function compareKeys(a: unknown, b: unknown): number {
  if (empty(a) || empty(b)) return Number(empty(b)) - Number(empty(a));
  if (isMap(a) && isMap(b)) return 0;
  return Number((a as number) > (b as number)) - Number((a as number) < (b as number));
}

/** The first records; no limit, "" and 0 stand for all of them. */
export function applyLimit(list: StoredRecord[], limit: SourceOptions['limit']): StoredRecord[] {
  return !limit || list.length <= Number(limit) ? list : list.slice(0, Number(limit));
}
