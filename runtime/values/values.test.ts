/*
 * Checks the helpers for plain values with tables of cases and short scenarios: merging, paths
 * into nested objects, equality, emptiness, removal of duplicates and delayed calls. Each case
 * hands literal input to a helper and compares what comes back. The last test is the one that
 * changes something shared, the clock, and it puts the real one back when it is done.
 */
import { describe, expect, it, vi } from 'vitest';
import { isEqual } from './equal';
import { uniqueElements } from './lists';
import { deepGet, deepMerge, deepSet, isEmpty, toDeep, toFlat } from './maps';
import { debounce } from './timing';

const byId = (record: { id: number }) => record.id;

describe('deepMerge', () => {
  it.each([
    ['null wins', { a: 1, b: 2 }, { a: null }, { a: null, b: 2 }],
    [
      'false, 0 and "" win',
      { a: 1, b: 1, c: 1 },
      { a: false, b: 0, c: '' },
      { a: false, b: 0, c: '' },
    ],
    ['a missing key keeps the old value', { a: { x: 1 } }, { a: { y: 2 } }, { a: { x: 1, y: 2 } }],
    ['an absent entry leaves the result', { a: 1, b: 2 }, { a: undefined }, { b: 2 }],
    ['a list without a key function is replaced', { a: [1, 2] }, { a: [3] }, { a: [3] }],
  ])('%s', (_, oldValue, newValue, merged) => {
    // Strict, because a key that holds undefined has to differ from a missing one: { a: undefined,
    // b: 2 } would fail the row that expects { b: 2 }.
    expect(deepMerge(oldValue, newValue)).toStrictEqual(merged);
  });

  it('takes order and length of the new list and merges elements of the same key', () => {
    const stored = [
      { id: 1, name: 'Ann' },
      { id: 2, name: 'Bob' },
      { id: 3, name: 'Cid' },
    ];
    // Id 2 is absent here, so Bob has to go. Id 1 brings nothing but its key, so the name Ann can
    // come from the stored element alone.
    const fetched = [{ id: 3, stars: 5 }, { id: 1 }];
    expect(deepMerge(stored, fetched, byId)).toStrictEqual([
      { id: 3, name: 'Cid', stars: 5 },
      { id: 1, name: 'Ann' },
    ]);
  });

  it('keeps a "__proto__" key from the network an ordinary entry', () => {
    // JSON.parse makes "__proto__" an own key, while an object literal would set the prototype.
    // Copied by plain assignment, it would become the prototype of the result, and admin could be
    // read through it.
    const merged = deepMerge({}, JSON.parse('{"__proto__": {"admin": true}}'));
    expect(merged.admin).toBeUndefined();
    // A fresh object shows whether the merge has written to the prototype that all plain objects
    // share.
    expect(({} as Record<string, unknown>).admin).toBeUndefined();
  });
});

describe('paths', () => {
  it('reads a falsy entry at the end of a path, and nothing beyond it', () => {
    expect(deepGet({ a: 0 }, ['a'])).toBe(0);
    expect(deepGet({ a: 0 }, ['a', 'b'])).toBeUndefined();
    expect(deepGet({ a: null }, ['a', 'b'])).toBeUndefined();
  });

  it('builds missing levels and leaves the input alone', () => {
    const before = { a: { x: 1 } };
    expect(deepSet(before, ['a', 'y'], 2)).toStrictEqual({ a: { x: 1, y: 2 } });
    expect(before).toStrictEqual({ a: { x: 1 } });
    expect(deepSet(undefined, ['a', 'b'], 1)).toStrictEqual({ a: { b: 1 } });
  });

  it('flattens to leaves and back, with lists as leaves', () => {
    const deep = { place: { name: 'Wichita', tags: ['a', 'b'] }, open: false };
    const flat = { 'place.name': 'Wichita', 'place.tags': ['a', 'b'], open: false };
    expect(toFlat(deep)).toStrictEqual(flat);
    expect(toDeep({ ...flat, '': 1 })).toStrictEqual(deep);
  });
});

describe('isEqual', () => {
  // Functions are equal by identity: both objects of the first table hold this one, while the
  // second table sets a new function with the same body against it.
  const run = () => {};
  it.each([
    [Number.NaN, Number.NaN],
    [
      { a: [1, { b: null }], run },
      { run, a: [1, { b: null }] },
    ],
    [new Date(5), new Date(5)],
  ])('takes %j and %j as the same', (a, b) => {
    expect(isEqual(a, b)).toBe(true);
  });

  // The pair with a and b has equally many keys, and reading the missing one gives undefined on
  // both sides, so comparing counts and values would not tell them apart.
  it.each([
    [0, '0'],
    [null, {}],
    [{}, null],
    [{}, []],
    [[], {}],
    [{}, new Map()],
    [[1, 2], [1]],
    [{ a: undefined }, { b: undefined }],
    [{ a: { b: 1 } }, { a: { b: 2 } }],
    [{ run }, { run: () => {} }],
    [new Date(5), new Date(6)],
  ])('tells %j from %j', (a, b) => {
    expect(isEqual(a, b)).toBe(false);
  });
});

it('calls plain empty things empty, and nothing else', () => {
  const empty = [undefined, null, false, 0, '', {}, []];
  const full = ['0', 1, true, { a: 1 }, [0], new Map(), new Date(0)];
  // Filtering for the values that break the rule makes a failure list them. In the full list, the
  // Map and the Date have no keys of their own and still must not count as empty.
  expect(empty.filter((value) => !isEmpty(value))).toStrictEqual([]);
  expect(full.filter(isEmpty)).toStrictEqual([]);
});

it('takes elements of the same text as one', () => {
  expect(uniqueElements([1, 2, '1'])).toStrictEqual([1, 2]);
});

it('runs the last of many calls, once, when they have paused or cannot wait', () => {
  vi.useFakeTimers();
  const search = vi.fn();
  const searchSoon = debounce(search, 300);
  searchSoon('t');
  vi.advanceTimersByTime(299);
  searchSoon('ta');
  // The second call came at 299 and started the wait again, so at 598 nothing has run. One more
  // millisecond makes 300 since that call, and 'ta' runs.
  vi.advanceTimersByTime(299);
  expect(search).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  searchSoon('taco');
  searchSoon.flush();
  searchSoon('tacos');
  searchSoon.cancel();
  // Lets any timer that flush or cancel has left behind go off, so that it would show as an extra
  // call below.
  vi.runAllTimers();
  expect(search.mock.calls).toStrictEqual([['ta'], ['taco']]);
  vi.useRealTimers();
});
