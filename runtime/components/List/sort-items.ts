import { useMemo } from 'react';
import type { StateContext } from '../../bindings/context';
import { getBindingValue } from '../../bindings/evaluation';
import { applySort, getSortReference } from '../../bindings/lists';
import { bindingTypes, sortDirections } from '../../constants';
import type { Binding, BindingSource, LayoutNode, LocationRecord, StoredRecord } from '../../types';
import { useEvaluated } from '../bound-value';

const getSort = ({ dataBinding }: LayoutNode) => {
  const binding = dataBinding as Binding | undefined;
  if (binding?.bindingType !== bindingTypes.LIST) return undefined;
  const { sort } = binding.source as BindingSource;
  return sort?.fieldId ? sort : undefined;
};

/** The records in the order of the list's own sort. Without a direction it ascends, as the service's does. */
function sortItems(
  records: StoredRecord[],
  object: LayoutNode,
  reference?: LocationRecord,
): StoredRecord[] {
  const sort = getSort(object);
  return applySort(
    records,
    sort && { ...sort, direction: sort.direction ?? sortDirections.ASC },
    reference,
  );
}

const NONE: StoredRecord[] = [];

/** The same list for as long as it holds the same records in the same order. */
export function useSortedRecords(
  object: LayoutNode,
  records: StoredRecord[] = NONE,
): StoredRecord[] {
  const getReference = useMemo(
    () => (context: StateContext) => getSortReference(getSort(object), context, getBindingValue),
    [object],
  );
  const reference = useEvaluated(getReference);
  return useMemo(() => sortItems(records, object, reference), [records, object, reference]);
}
