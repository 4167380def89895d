import type { RootState } from '../types';

/** What a computation has read of the state: a path, and what stood there. */
interface Read {
  path: string[];
  value: unknown;
}

/**
 * Remembers the last result of a computation, and computes again only when something that it has read of
 * the state is another one now, or another minute has begun: "now" is no part of the state.
 */
export function rememberReads<Result>(
  compute: (state: RootState) => Result,
): (state: RootState) => Result {
  let last: { result: Result; reads: Read[] } | undefined;
  return (state) => {
    if (last?.reads.every(({ path, value }) => Object.is(valueAt(state, path), value))) {
      return last.result;
    }
    const reads: Read[] = [{ path: ['clock'], value: state.clock }];
    const note = (path: string[], value: unknown) => reads.push({ path, value });
    last = { result: compute(follow(state, [], note)), reads };
    return last.result;
  };
}

// biome-ignore lint/suspicious/noExplicitAny: the path says what stands where.
const valueAt = (state: any, path: string[]): unknown => {
  let value = state;
  for (const key of path) value = value?.[key];
  return value;
};

/** How deep the parts of the state are read entry by entry; everything else counts as a whole. */
const DEPTHS: Record<string, number> = { tables: 4, collections: 3, values: 3, defaultValues: 3 };

function isReadByEntry([slice, part]: string[], depth: number): boolean {
  if (depth < 2) return depth === 0 || slice === 'data' || slice === 'formInputs';
  return depth < (DEPTHS[part] ?? 0);
}

const WHOLE = Symbol('whole');

function follow<Part extends object>(
  part: Part,
  path: string[],
  note: (path: string[], value: unknown) => void,
): Part {
  return new Proxy(part, {
    get: (target, key) => {
      if (key === WHOLE) {
        note(path, target);
        return target;
      }
      const value = Reflect.get(target, key);
      if (typeof key === 'symbol') return value;
      const here = [...path, key];
      if (typeof value === 'object' && value !== null && isReadByEntry(here, here.length)) {
        return follow(value, here, note);
      }
      note(here, value);
      return value;
    },
    has: (target, key) => {
      note(path, target);
      return Reflect.has(target, key);
    },
    ownKeys: (target) => {
      note(path, target);
      return Reflect.ownKeys(target);
    },
    getOwnPropertyDescriptor: (target, key) => {
      note(path, target);
      return Reflect.getOwnPropertyDescriptor(target, key);
    },
  });
}

/** For those who go through all entries of a part of the state, or compare it with another one. */
export const asWhole = <Part extends object | undefined>(part: Part): Part =>
  (part as { [WHOLE]?: Part } | undefined)?.[WHOLE] ?? part;
