export function values<T>(map: Record<string, T> | null | undefined): T[] {
  return map ? Object.values(map) : [];
}

/** Each element once, at its first place; elements count as equal when their texts are. */
export function uniqueElements<T>(list: T[]): T[] {
  const seen = new Map<string, T>();
  for (const element of list) {
    const text = String(element);
    if (!seen.has(text)) seen.set(text, element);
  }
  return [...seen.values()];
}

export function indexOf<T>(list: T[], test: (element: T) => boolean): number {
  return list.findIndex(test);
}

/**
 * Compares records so that the largest id comes first.
 * Vocabulary that nothing here uses: keep it, but build nothing for it.
 */
export function sortById(a: { id: number }, b: { id: number }): number {
  return b.id - a.id;
}
