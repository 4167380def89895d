/** Maps as the store, the bindings and the actions handle them. Nothing here changes its inputs. */

// biome-ignore lint/suspicious/noExplicitAny: these functions work on values of every shape.
type Value = any;
export type ValueMap = Record<string, Value>;

/** A plain map: neither null, nor a list, nor a scalar. */
export function isMap(value: unknown): value is ValueMap {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Whether one of the maps in a value passes the test, at whatever depth of maps and lists. */
export function someMap(value: unknown, test: (map: ValueMap) => boolean): boolean {
  if (Array.isArray(value)) return value.some((element) => someMap(element, test));
  if (!isMap(value)) return false;
  return test(value) || Object.values(value).some((child) => someMap(child, test));
}

export function mapObject<In, Out>(
  map: Record<string, In>,
  change: (value: In) => Out,
): Record<string, Out> {
  return Object.fromEntries(Object.entries(map).map(([key, value]) => [key, change(value)]));
}

/** The entries under the given keys, in their order, without those that are absent. */
export function filterObject(map: ValueMap, keys: string[]): ValueMap {
  return Object.fromEntries(
    keys.filter((key) => map[key] !== undefined).map((key) => [key, map[key]]),
  );
}

export function deepGet(value: Value, path: (string | number)[] = []): Value {
  let found = value;
  for (const key of path) {
    if (!found) return undefined;
    found = found[key];
  }
  return found;
}

/** A copy with one value replaced; every level on the path becomes a new map. */
export function deepSet(value: Value, path: string[] = [], newValue: Value): Value {
  const [key, ...rest] = path;
  if (key === undefined) return newValue;
  const level = isMap(value) || Array.isArray(value) ? value : {};
  return define({ ...level }, key, deepSet(own(level, key), rest, newValue));
}

/** Nests pairs of a dotted key and a value; a later pair wins. */
export function buildObject(pairs: [string, Value][]): ValueMap {
  return pairs.reduce<ValueMap>((map, [key, value]) => deepSet(map, key.split('.'), value), {});
}

export function toDeep(map: ValueMap): ValueMap {
  return buildObject(Object.entries(map).filter(([key]) => key !== ''));
}

/** One entry per leaf, under its dotted key; lists are leaves, empty maps contribute nothing. */
export function toFlat(map: ValueMap, prefix?: string): ValueMap {
  const flat: ValueMap = {};
  for (const [key, value] of Object.entries(map)) {
    const path = prefix ? `${prefix}.${key}` : key;
    if (isMap(value)) Object.assign(flat, toFlat(value, path));
    else flat[path] = value;
  }
  return flat;
}

/**
 * Lays a newer value over an older one. Null, false, 0 and "" in the newer one count, a key that it
 * lacks keeps the older value. With a key function, lists take the newer order and length, and their
 * elements are merged with the older elements of the same key.
 */
export function deepMerge(
  oldValue: Value,
  newValue: Value,
  getKey?: (element: Value) => unknown,
): Value {
  if (oldValue !== undefined && newValue === undefined) return oldValue;
  if (getKey && Array.isArray(oldValue) && Array.isArray(newValue)) {
    const oldByKey = new Map(oldValue.map((element) => [getKey(element), element]));
    return newValue.map((element) => deepMerge(oldByKey.get(getKey(element)), element, getKey));
  }
  if (!isMap(oldValue) || !isMap(newValue)) return newValue;

  const merged: ValueMap = {};
  for (const key of new Set([...Object.keys(oldValue), ...Object.keys(newValue)])) {
    if (Object.hasOwn(newValue, key) && newValue[key] === undefined) continue;
    define(merged, key, deepMerge(own(oldValue, key), own(newValue, key), getKey));
  }
  return merged;
}

export function isEmpty(value: unknown): boolean {
  if (!value) return true;
  if (Array.isArray(value)) return value.length === 0;
  if (typeof value !== 'object') return false;
  const prototype = Object.getPrototypeOf(value);
  const isPlain = prototype === null || prototype === Object.prototype;
  return isPlain && Object.keys(value as object).length === 0;
}

/** Through JSON: functions and absent values drop out, dates become texts. */
export function cloneDeep<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

function own(map: ValueMap, key: string): Value {
  return Object.hasOwn(map, key) ? map[key] : undefined;
}

/** Keys come from the network too: "__proto__" must become an entry like any other. */
function define(map: ValueMap, key: string, value: Value): ValueMap {
  if (key === '__proto__') {
    const entry = { value, configurable: true, enumerable: true, writable: true };
    return Object.defineProperty(map, key, entry);
  }
  map[key] = value;
  return map;
}
