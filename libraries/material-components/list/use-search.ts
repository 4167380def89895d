import { useState } from 'react';

/**
 * Keeps the items of which one text contains what somebody typed into the list's search field, in any
 * letter case.
 */
export function useSearch<Item>(
  items: readonly Item[] | undefined,
  textsOf: (item: Item) => unknown[],
): { foundItems: readonly Item[]; search(text: string): void } {
  const [currentQuery, setCurrentQuery] = useState('');
  const contains = (text: unknown) =>
    String(text ?? '')
      .toLowerCase()
      .includes(currentQuery);
  return {
    foundItems: (items ?? []).filter((item) => !currentQuery || textsOf(item).some(contains)),
    search: (text) => setCurrentQuery(text.toLowerCase()),
  };
}
