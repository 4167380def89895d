import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { StateContext } from '../bindings/context';
import { evaluateBinding } from '../bindings/evaluation';
import { perOpening } from '../context/per-opening';
import { usePresence } from '../context/presence';
import { useServices } from '../context/services';
import { getSavedState } from '../store/pending-changes';
import { rememberReads } from '../store/reads';
import type { Source } from '../types';
import { isEqual } from '../values/equal';
import { evaluateSafely } from './evaluate-safely';

type Evaluation<Value> = (context: StateContext) => Value;

/**
 * Follows the store with what is computed at the place of an object; the same value for as long as it is
 * equal. Hand over a memoised function.
 */
export function useEvaluated<Value>(
  evaluate: Evaluation<Value>,
  listItemId?: string | number,
): Value | undefined {
  const services = useServices();
  const select = useMemo(() => {
    const place = { ...services, listItemId };
    return rememberReads((state) => evaluateSafely(() => evaluate({ ...place, state })));
  }, [evaluate, services, listItemId]);
  return useSelector(select, isEqual);
}

/** What each object showed when its screen was last on top. */
const lastShown = perOpening(() => new Map<string, unknown>());

/**
 * The same for what a covered screen goes on showing as it was, which spares the evaluation.
 *
 * @param pushId tells the object from all others of its screen
 */
export function useShown<Value>(
  pushId: string,
  evaluate: Evaluation<Value>,
  listItemId?: string | number,
): Value | undefined {
  const services = useServices();
  const { topScreen } = usePresence();
  const evaluateOnTop = useMemo(() => {
    const shown = lastShown(services);
    return (context: StateContext) => {
      if (topScreen)
        shown.set(
          pushId,
          evaluateSafely(() => evaluate(context)),
        );
      return shown.get(pushId) as Value | undefined;
    };
  }, [services, topScreen, pushId, evaluate]);
  return useEvaluated(evaluateOnTop, listItemId);
}

/** The value that a source has at the place of the object. */
export function useBoundValue(source: Source, listItemId?: string | number): unknown {
  const evaluate = useMemo(
    () => (context: StateContext) => evaluateBinding(source, context),
    [source],
  );
  return useEvaluated(evaluate, listItemId);
}

/** The same by what the service has confirmed: a write that it may still refuse changes nothing. */
export function useSavedValue(source: Source, listItemId?: string | number): unknown {
  const evaluate = useMemo(
    () => (context: StateContext) =>
      evaluateBinding(source, { ...context, state: getSavedState(context.state) }),
    [source],
  );
  return useEvaluated(evaluate, listItemId);
}
