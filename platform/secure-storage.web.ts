import AsyncStorage from '@react-native-async-storage/async-storage';

/** A browser has no protected storage: its ordinary one is private to the page's origin. */
export const protectedStorage = {
  getAllKeys: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
  getItem: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  setItem: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  removeItem: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
