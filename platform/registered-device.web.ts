const KEY = 'REGISTERED_DEVICE';

/** Each window is a device of its own, and remembers this for itself. */
export const getRegisteredDevice = async (): Promise<string | undefined> =>
  sessionStorage.getItem(KEY) ?? undefined;

export async function setRegisteredDevice(device: string | undefined): Promise<void> {
  if (device) sessionStorage.setItem(KEY, device);
  else sessionStorage.removeItem(KEY);
}
