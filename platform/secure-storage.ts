import * as SecureStore from 'expo-secure-store';
import { storage } from './storage';

/** The protected storage cannot list its keys: the ordinary one keeps them, without the values. */
const INDEX = 'PROTECTED_KEYS';

/** Texts that only this app can read, for credentials. Writes take effect in the order of the calls. */
export const protectedStorage = {
  getAllKeys: (): Promise<readonly string[]> => inOrder(readIndex),
  getItem: (key: string): Promise<string | null> => inOrder(() => SecureStore.getItemAsync(key)),
  setItem: (key: string, value: string): Promise<void> =>
    inOrder(async () => {
      // Listed first: a listed key without a value is harmless, an unlisted value never goes away.
      await writeIndex([...(await readIndex()).filter((listed) => listed !== key), key]);
      await SecureStore.setItemAsync(key, value);
    }),
  /** @param value given, the key is removed only if it holds this value */
  removeItem: (key: string, value?: string): Promise<void> =>
    inOrder(async () => {
      if (value !== undefined && (await SecureStore.getItemAsync(key)) !== value) return;
      await SecureStore.deleteItemAsync(key);
      await writeIndex((await readIndex()).filter((listed) => listed !== key));
    }),
};

/** Nobody else has access to a phone's storage. */
export const onKeyRemoved = (_listener: (key: string | null) => void) => () => {};

let last: Promise<unknown> = Promise.resolve();

function inOrder<Result>(run: () => Promise<Result>): Promise<Result> {
  const result = last.then(run);
  last = result.catch(() => {});
  return result;
}

async function readIndex(): Promise<string[]> {
  const keys: unknown = JSON.parse((await storage.getItem(INDEX)) ?? '[]');
  return Array.isArray(keys) ? keys : [];
}

const writeIndex = (keys: string[]) => storage.setItem(INDEX, JSON.stringify(keys));
