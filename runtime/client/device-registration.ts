import { getRegisteredDevice, setRegisteredDevice } from '../../platform/registered-device';
import { RETRY_INTERVAL } from '../constants';
import { getAuthenticated, unsafeGetToken } from '../store/auth';
import type { Services } from '../types';
import { mayPassLater, messageOf } from '../values/errors';
import { type DeviceServices, registerDevice, unregisterDevice } from './push';

/**
 * Keeps this device registered for whoever is signed in, so that messages reach it, and for nobody else:
 * who has left without a connection is taken off as soon as the service can be reached, at the next start
 * if need be. Returns what stops it.
 */
export function attendRegistration(
  services: DeviceServices & Pick<Services, 'getStore'>,
): () => void {
  const { getStore, getApp } = services;
  const store = getStore();
  /** The session that the device is registered for; null for none, absent while nobody knows. */
  let registered: string | null | undefined;
  /** The one that was asked for last: until another is wanted, a failure waits for its time. */
  let requested: string | null | undefined;
  let isSending = false;
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout>;

  const getWanted = (): string | null => {
    const app = getApp();
    const isSignedIn = getAuthenticated(store.getState(), app.datasources);
    return (isSignedIn && unsafeGetToken(null, app)) || null;
  };

  const update = async () => {
    if (isSending || isStopped) return;
    const wanted = getWanted();
    requested = wanted;
    if (wanted === registered) return;
    isSending = true;
    clearTimeout(timer);
    try {
      // Remembered first: a device that may be registered has to be taken off again.
      if (wanted) await setRegisteredDevice(services.getDeviceId());
      await (wanted
        ? registerDevice(services, wanted)
        : unregisterDevice(services, registered ?? undefined));
      if (!wanted) await setRegisteredDevice(undefined);
      registered = wanted;
    } catch (error) {
      console.error('NOTIFICATIONS REGISTRATION ERROR:', messageOf(error));
      // What the service refuses for good is not asked for again until somebody else signs in.
      if (mayPassLater(error)) timer = setTimeout(update, RETRY_INTERVAL);
      else registered = wanted;
    }
    isSending = false;
    follow();
  };
  const follow = () => {
    if (getWanted() !== requested) update();
  };

  let stopFollowing: (() => void) | undefined;
  getRegisteredDevice()
    .catch(() => undefined)
    .then((device) => {
      if (isStopped) return;
      if (!device) registered = null;
      stopFollowing = store.subscribe(follow);
      follow();
    });
  return () => {
    isStopped = true;
    clearTimeout(timer);
    stopFollowing?.();
  };
}
