import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that survive a restart. Not for credentials: those go to the protected storage. */
export const storage = {
  getItem: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  setItem: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  removeItem: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
