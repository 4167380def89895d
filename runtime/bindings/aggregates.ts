import { type SourceType, sourceTypes } from '../constants';
import type { StoredRecord } from '../types';
import { fetchValueFromCollection } from './sources';

const { COUNT, AVERAGE, MIN, MAX, SUM, MIN_MAX } = sourceTypes;

/**
 * One value for a whole list. The service may have computed it already: then the list is a number, or
 * holds a row for the binding in place of its records. Null when there is nothing to compute with.
 */
export function getAggregateValue(
  list: unknown,
  type: SourceType,
  fieldId = '',
  bindingId?: string,
): unknown {
  if (typeof list === 'number') return list;
  if (!Array.isArray(list)) return null;

  const row = findServerRow(list, type, bindingId);
  const served = row?.[`${row._meta?.tableId}_${type}`];
  if (served !== undefined) return served;
  if (type === COUNT) return row ? null : list.length;

  const path = fieldId.split('.');
  const numbers = list
    .map((record) => fetchValueFromCollection(path, record))
    .filter((value): value is number => typeof value === 'number' && !Number.isNaN(value));
  return numbers.length > 0 ? aggregate(numbers, type) : null;
}

function findServerRow(
  list: StoredRecord[],
  type: SourceType,
  bindingId?: string,
): StoredRecord | undefined {
  const id = `${type}_${bindingId}`;
  const row = list.find((record) => record.id === id);
  return row || type !== COUNT ? row : list.find((record) => record.id === COUNT);
}

function aggregate(numbers: number[], type: SourceType): unknown {
  const smallest = () => numbers.reduce((a, b) => Math.min(a, b));
  const largest = () => numbers.reduce((a, b) => Math.max(a, b));
  const total = () => numbers.reduce((a, b) => a + b);
  switch (type) {
    case MIN:
      return smallest();
    case MAX:
      return largest();
    case SUM:
      return total();
    case AVERAGE:
      return total() / numbers.length;
    case MIN_MAX:
      return smallest() === largest() ? [smallest()] : [smallest(), largest()];
    default:
      return 'Error';
  }
}
