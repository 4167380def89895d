import { storage } from './storage';

const KEY = 'REGISTERED_DEVICE';

/** The push token under which this device was last made known as somebody's. */
export const getRegisteredDevice = async (): Promise<string | undefined> =>
  (await storage.getItem(KEY)) ?? undefined;

export const setRegisteredDevice = (device: string | undefined): Promise<void> =>
  device ? storage.setItem(KEY, device) : storage.removeItem(KEY);
