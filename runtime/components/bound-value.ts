import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { evaluateBinding } from '../bindings/evaluation';
import { getEvaluationContext } from '../context/evaluation-context';
import { useServices } from '../context/services';
import type { RootState, Source } from '../types';
import { isEqual } from '../values/equal';
import { evaluateSafely } from './evaluate-safely';

/** The value that a source has at the place of the object; the same one for as long as it is equal. */
export function useBoundValue(source: Source, listItemId?: string | number): unknown {
  const services = useServices();
  const select = useMemo(() => {
    const context = getEvaluationContext(services, listItemId);
    return (state: RootState) => evaluateSafely(() => evaluateBinding(state, source, context));
  }, [source, listItemId, services]);
  return useSelector(select, isEqual);
}
