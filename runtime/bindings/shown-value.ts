import { isEqual } from '../values/equal';

/** All that a field could show. What is undefined does not exist, or is not known yet. */
export interface Candidates {
  /** Entered a moment ago, and not stored yet. */
  typed?: unknown;
  /** Stored for as long as the screen is open. */
  stored?: unknown;
  /** What is stored was entered before the app was started again. */
  isRestored?: boolean;
  /** The default that was stored last. */
  lastDefault?: unknown;
  /** The default as it is now. */
  newDefault?: unknown;
}

/**
 * When another default takes the place of what a field shows: "always"; "untouched", while people have left
 * the last one as it was; "once", if there was none and nobody has entered anything; or "ifEmpty", if the
 * field has held nothing yet. To all but the last, what was entered before the app was started again counts
 * as nothing.
 */
export type DefaultRule = 'always' | 'untouched' | 'once' | 'ifEmpty';

/** What a field shows, which is also what will be sent. */
export function chooseShown(
  { typed, stored, isRestored, lastDefault, newDefault }: Candidates,
  rule: DefaultRule,
): 'typed' | 'stored' | 'newDefault' {
  const isOther = newDefault !== undefined && !isEqual(newDefault, lastDefault ?? null);
  const isUntouched = typed === undefined && (isRestored || isEqual(stored, lastDefault));
  const isAllowed = {
    always: true,
    untouched: isUntouched,
    once: isUntouched && lastDefault === undefined,
    ifEmpty: typed === undefined && stored === undefined && lastDefault === undefined,
  };
  if (isOther && isAllowed[rule]) return 'newDefault';
  return typed === undefined ? 'stored' : 'typed';
}
