/*
 * Runs the phones' protected storage over two maps, one for the values and one for the index of
 * keys. The calls are not waited for one by one, which puts their order to the test.
 */
import { expect, it, vi } from 'vitest';

const kept = new Map<string, string>();
const listed = new Map<string, string>();

const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

vi.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => kept.get(key) ?? null,
  // Phones take their time to encrypt; deleting is faster.
  setItemAsync: async (key: string, value: string) => {
    // Started side by side, the removal of "first" would be done before this write, which would
    // then bring the value back.
    await after(20);
    kept.set(key, value);
  },
  deleteItemAsync: async (key: string) => kept.delete(key),
}));
vi.mock('./storage', () => ({
  storage: {
    getItem: async (key: string) => listed.get(key) ?? null,
    setItem: async (key: string, value: string) => listed.set(key, value),
  },
}));

it('lists its keys on phones, and ends as the last call wants it', async () => {
  // By its whole name: the browser has another one.
  const { protectedStorage } =
    await vi.importActual<typeof import('./secure-storage')>('./secure-storage.ts');
  protectedStorage.setItem('first', '1');
  protectedStorage.setItem('second', '2');
  protectedStorage.removeItem('first');
  // This call queues behind the other three, so they are done when it answers.
  expect(await protectedStorage.getAllKeys()).toEqual(['second']);
  expect([...kept]).toEqual([['second', '2']]);
  expect([...listed.values()].join()).not.toContain('2');
});
