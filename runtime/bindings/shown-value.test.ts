/*
 * Checks which value a field shows under each of four default rules. Each case runs one set of
 * candidates through `chooseShown` once per rule and lists the four values expected.
 */
import { expect, it } from 'vitest';
import { type Candidates, chooseShown, type DefaultRule } from './shown-value';

/**
 * The expected tuples are read by position, so another order here would shift their columns.
 */
const rules: DefaultRule[] = ['always', 'untouched', 'once', 'ifEmpty'];

/** What is shown under the rules above, in this order. */
it.each<[string, Candidates, [unknown, unknown, unknown, unknown]]>([
  ['nothing at all', {}, [undefined, undefined, undefined, undefined]],
  ['the first default', { newDefault: 'A' }, ['A', 'A', 'A', 'A']],
  ['one that says that there is nothing', { newDefault: '' }, ['', '', '', '']],
  ['a default that has been stored', filled('A', 'A'), ['A', 'A', 'A', 'A']],
  ['what was entered over it', filled('x', 'A'), ['x', 'x', 'x', 'x']],
  ['nothing, over it', filled('', 'A'), ['', '', '', '']],
  ['what is being typed over it', { ...filled('A', 'A'), typed: 'x' }, ['x', 'x', 'x', 'x']],
  ['another default over the last one', filled('A', 'A', 'B'), ['B', 'B', 'A', 'A']],
  ['another default over an entry', filled('x', 'A', 'B'), ['B', 'x', 'x', 'x']],
  [
    'another default over what is being typed',
    { ...filled('A', 'A', 'B'), typed: 'x' },
    ['B', 'x', 'x', 'x'],
  ],
  ['a default that comes after an entry', { stored: 'x', newDefault: 'A' }, ['A', 'x', 'x', 'x']],
  [
    'a default over an entry from before a restart',
    { stored: 'x', isRestored: true, newDefault: 'A' },
    ['A', 'A', 'A', 'x'],
  ],
  ['such an entry without a default', { stored: 'x', isRestored: true }, ['x', 'x', 'x', 'x']],
  ['a default that has gone', filled('A', 'A', null), [null, null, 'A', 'A']],
  ['no default after an entry', { stored: 'x', newDefault: null }, ['x', 'x', 'x', 'x']],
  ['a default that is not known any more', { stored: 'A', lastDefault: 'A' }, ['A', 'A', 'A', 'A']],
])('a field shows %s', (_, candidates, shown) => {
  // The result is a key, looked up here as a value. With "x" stored over the default "A", a new
  // default "B" finds the field touched, so only "always" gives "B".
  expect(rules.map((rule) => candidates[chooseShown(candidates, rule)])).toEqual(shown);
});

/**
 * Left out, the new default equals the last one and replaces nothing. A default that has gone is
 * passed as null, since undefined would also fall back to the last.
 */
function filled(stored: unknown, lastDefault: unknown, newDefault = lastDefault): Candidates {
  return { stored, lastDefault, newDefault };
}
