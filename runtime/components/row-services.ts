import { useMemo } from 'react';
import { useServices } from '../context/services';
import type { BindingServices, LayoutNode, StoredRecord, TablePlace } from '../types';

/** What everything in a row finds: the row's record comes before those further out. */
export function useRowServices(
  { id, dataBinding }: LayoutNode,
  record: StoredRecord,
  { datasourceId, tableId }: Partial<TablePlace>,
): BindingServices {
  const { getBinding, getBindings, getBindingsList } = useServices();
  const bindingId = dataBinding?.id;
  return useMemo(() => {
    const row = { ...record, id: readId(record.id) };
    const names = [id, bindingId];
    return {
      getBinding: (name) => (names.includes(name) ? row : getBinding(name)),
      getBindings: () => ({ ...getBindings(), [`${datasourceId}.${tableId}`]: record.id }),
      getBindingsList: () => [...getBindingsList(), record.id],
    };
  }, [id, bindingId, record, datasourceId, tableId, getBinding, getBindings, getBindingsList]);
}

/**
 * Some services write their ids as texts. A number is one only if it spells back to the same text: "007"
 * and "1e5" are names, and long rows of digits would be rounded. Structured ids become records again.
 */
export function readId(id: string | number): string | number {
  if (typeof id !== 'string') return id;
  try {
    const read: unknown = JSON.parse(id);
    const isRecord = typeof read === 'object' && read !== null;
    return isRecord || (typeof read === 'number' && String(read) === id) ? (read as number) : id;
  } catch {
    return id;
  }
}
