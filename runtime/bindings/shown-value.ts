import { isEqual } from '../values/equal';

/** All that a field could show. What is undefined does not exist, or is not known yet. */
export interface Candidates {
  /** Entered a moment ago, and not stored yet. */
  typed?: unknown;
  /** Stored for as long as the screen is open. */
  stored?: unknown;
  /** The default that was stored last. */
  lastDefault?: unknown;
  /** The default as it is now. */
  newDefault?: unknown;
}

/**
 * When another default takes the place of what a field shows: "always"; "untouched", while people have left
 * the last one as it was; or "once", if there was none and nobody has entered anything.
 */
export type DefaultRule = 'always' | 'untouched' | 'once';

/** What a field shows, which is also what will be sent. */
export function chooseShown(
  { typed, stored, lastDefault, newDefault }: Candidates,
  rule: DefaultRule,
): 'typed' | 'stored' | 'newDefault' {
  const isOther = newDefault !== undefined && !isEqual(newDefault, lastDefault ?? null);
  const isUntouched = typed === undefined && isEqual(stored, lastDefault);
  const isAllowed = {
    always: true,
    untouched: isUntouched,
    once: isUntouched && lastDefault === undefined,
  };
  if (isOther && isAllowed[rule]) return 'newDefault';
  return typed === undefined ? 'stored' : 'typed';
}
