/**
 * A browser has no protected storage: its ordinary one is private to the page's origin. All windows of
 * one profile share it.
 */
export const protectedStorage = {
  getAllKeys: async (): Promise<readonly string[]> => Object.keys(localStorage),
  getItem: async (key: string): Promise<string | null> => localStorage.getItem(key),
  setItem: async (key: string, value: string): Promise<void> => localStorage.setItem(key, value),
  removeItem: async (key: string, value?: string): Promise<void> => {
    if (value === undefined || localStorage.getItem(key) === value) localStorage.removeItem(key);
  },
};

/**
 * Calls the listener when another window has removed a key; without one when it has removed all.
 * Returns what ends that.
 */
export function onKeyRemoved(listener: (key: string | null) => void): () => void {
  const handle = ({ key, newValue, storageArea }: StorageEvent) => {
    if (storageArea === localStorage && newValue === null) listener(key);
  };
  window.addEventListener('storage', handle);
  return () => window.removeEventListener('storage', handle);
}
