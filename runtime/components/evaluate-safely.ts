const reported = new Set<string>();

/**
 * One value that cannot be computed must not take the whole screen with it: it is absent then. Values
 * are computed again at every change of the store, so each fault is reported once.
 */
export function evaluateSafely<Value>(evaluate: () => Value): Value | undefined {
  try {
    return evaluate();
  } catch (error) {
    const fault = String(error);
    if (!reported.has(fault)) console.error('A bound value could not be evaluated:', error);
    reported.add(fault);
    return undefined;
  }
}
