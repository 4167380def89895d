import { dataTypes } from '../constants';
import { asWhole } from '../store/reads';
import type { BindingSource, LocationRecord, RootState, StoredRecord } from '../types';
import { isEqual } from '../values/equal';
import type { Evaluate, StateContext } from './context';
import {
  applyFilter,
  applyLimit,
  applySort,
  type EvaluatedCondition,
  evaluateFilters,
  getSortReference,
} from './lists';

/** What a shown list follows from, besides the records themselves. */
interface Settings {
  groups: EvaluatedCondition[][];
  reference?: LocationRecord;
  /** Set when a condition looks further than the records of the list. */
  data?: RootState['data'];
}

/**
 * The last outcome for each list and link, kept as long as the list itself. Nearly every change of
 * the store concerns something else, and whoever shows the list must see that it is the same.
 */
const outcomes = new WeakMap<object, Map<BindingSource, Settings & { records: StoredRecord[] }>>();

/** A list after the filter, sort and limit of its link. Other values come back as they are. */
export function getFilteredCollection(
  list: unknown,
  link: BindingSource,
  context: StateContext,
  evaluate: Evaluate,
): unknown {
  const { options = {}, sort } = link;
  if (link.dataType !== dataTypes.LIST || !Array.isArray(list)) return list;
  if (!options.filter && !sort && !options.limit) return list;

  const groups = evaluateFilters(options.filter, context, evaluate);
  const reference = getSortReference(sort, context, evaluate);
  const looksFurther = groups.flat().some(({ fieldId }) => typeof fieldId !== 'string');
  const data = looksFurther ? asWhole(context.state.data) : undefined;

  const known = outcomes.get(list)?.get(link);
  if (
    known &&
    known.data === data &&
    isEqual(known.groups, groups) &&
    isEqual(known.reference, reference)
  )
    return known.records;

  const filtered = applyFilter(list, groups, context, evaluate);
  const records = applyLimit(applySort(filtered, sort, reference), options.limit);
  if (!outcomes.has(list)) outcomes.set(list, new Map());
  outcomes.get(list)?.set(link, { groups, reference, data, records });
  return records;
}
