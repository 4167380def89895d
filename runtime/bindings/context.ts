import type { EvaluationContext, RootState, Source } from '../types';

/** What evaluation runs with; only the state is always there. */
export type StateContext = EvaluationContext & { state: RootState };

/**
 * The value of whatever may stand where a value is expected. Handed to the modules that evaluation
 * itself is built of.
 */
export type Evaluate = (source: Source, context: StateContext) => unknown;
