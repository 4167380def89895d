import type { RootState } from '../types';

/** What a computation has read of the state: what stood at each path. */
type Reads = Map<string, { path: string[]; value: unknown }>;

const haveChanged = (reads: Reads, state: RootState): boolean => {
  for (const { path, value } of reads.values()) {
    if (!Object.is(valueAt(state, path), value)) return true;
  }
  return false;
};

/**
 * Remembers the last result of a computation, and computes again only when something that it has read of
 * the state is another one now, or another minute has begun: "now" is no part of the state.
 */
export function rememberReads<Result>(
  compute: (state: RootState) => Result,
): (state: RootState) => Result {
  let last: { result: Result; reads: Reads } | undefined;
  return (state) => {
    if (last && !haveChanged(last.reads, state)) return last.result;
    const reads = readClock(state);
    last = { result: compute(follow(state, [], reads)), reads };
    return last.result;
  };
}

/**
 * The same for what follows from each element of a list: an element that is the same one keeps its result
 * while nothing else that was read has changed.
 */
export function rememberEach<Element extends object, Result>(): (
  elements: Element[],
  state: RootState,
  compute: (element: Element, state: RootState) => Result,
) => Result[] {
  let results = new Map<Element, Result>();
  let reads: Reads | undefined;
  return (elements, state, compute) => {
    if (!reads || haveChanged(reads, state)) {
      results = new Map();
      reads = readClock(state);
    }
    const followed = follow(state, [], reads);
    const known = results;
    results = new Map(
      elements.map((element) => [element, known.get(element) ?? compute(element, followed)]),
    );
    return [...results.values()];
  };
}

const readClock = (state: RootState): Reads =>
  new Map([['clock', { path: ['clock'], value: state.clock }]]);

// biome-ignore lint/suspicious/noExplicitAny: the path says what stands where.
function valueAt(state: any, path: string[]): unknown {
  let value = state;
  for (const key of path) value = value?.[key];
  return asWhole(value);
}

/** How deep the parts of the state are read entry by entry; everything else counts as a whole. */
const DEPTHS: Record<string, number> = { tables: 4, savedTables: 4, collections: 3 };

function isReadByEntry([slice, part]: string[], depth: number): boolean {
  if (slice === 'formInputs') return depth < 4;
  if (depth < 2) return depth === 0 || slice === 'data';
  return depth < (DEPTHS[part] ?? 0);
}

const WHOLE = Symbol('whole');

/** The same part of the state, which notes what is read of it. */
function follow<Part extends object>(part: Part, path: string[], reads: Reads): Part {
  const note = (here: string[], value: unknown) =>
    reads.set(here.join('\n'), { path: here, value });
  const noteAll = () => note(path, asWhole(part));
  return new Proxy(part, {
    get: (target, key) => {
      if (key === WHOLE) {
        noteAll();
        return asWhole(target);
      }
      const value = Reflect.get(target, key);
      if (typeof key === 'symbol') return value;
      const here = [...path, key];
      if (typeof value === 'object' && value !== null && isReadByEntry(here, here.length)) {
        return follow(value, here, reads);
      }
      note(here, value);
      return value;
    },
    has: (target, key) => {
      noteAll();
      return Reflect.has(target, key);
    },
    ownKeys: (target) => {
      noteAll();
      return Reflect.ownKeys(target);
    },
    getOwnPropertyDescriptor: (target, key) => {
      noteAll();
      return Reflect.getOwnPropertyDescriptor(target, key);
    },
  });
}

/** For those who go through all entries of a part of the state, or compare it with another one. */
export const asWhole = <Part>(part: Part): Part =>
  (typeof part === 'object' && (part as { [WHOLE]?: Part } | null)?.[WHOLE]) || part;
