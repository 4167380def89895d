import { getItemById } from '../store/data';
import type { Dependency, RootState } from '../types';

/**
 * Whether the store has the record that a request brings, with those that are to come along. A relation
 * that is set but whose record has not arrived is not empty; one whose record was answered with null is.
 */
export function hasRecord(state: RootState, { tableId, id, includes }: Dependency): boolean {
  const record = id ? getItemById(state, tableId ?? '', id) : undefined;
  if (!record) return false;
  return includes.every((path) => {
    const [, fieldId] = path.split('.')[0].split('~');
    return record[`${fieldId}_value`] !== undefined || record[fieldId] === null;
  });
}
