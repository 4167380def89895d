import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { register, registerDevice } from '../../client/push';
import { useServices } from '../../context/services';
import { unsafeGetToken } from '../../store/auth';
import { showNotification } from '../../store/notifications';
import type { Route } from '../../types';

interface PushSettings {
  authenticated: boolean;
  /** A push token that the host knows already. */
  deviceId?: string;
  skipNotifications?: boolean;
}

/**
 * Makes the device known to the notifications service and leads to the screens that messages name.
 * Returns how to get the device's push token, which may take its time to come.
 */
export function usePushMessages(
  { authenticated, deviceId: knownDevice, skipNotifications }: PushSettings,
  open: (route: Route) => void,
): () => string | undefined {
  const services = useServices();
  const { dispatch } = useStore();
  const deviceId = useRef(knownDevice);
  const getDeviceId = useCallback(() => deviceId.current, []);

  const handleRegister = useEffectEvent((token: string) => {
    deviceId.current = token;
    if (!authenticated) return;
    const session = unsafeGetToken(null, services.getApp());
    registerDevice({ ...services, getDeviceId }, session).catch(() => {
      // The next login registers the device again.
    });
  });

  useEffect(() => {
    if (skipNotifications) {
      if (knownDevice) handleRegister(knownDevice);
      return;
    }
    return register({
      onRegister: (token) => handleRegister(token),
      onNotification: (route, notification) => {
        if (notification) dispatch(showNotification(notification, () => open(route)));
        else open(route);
      },
    });
  }, [dispatch, open, knownDevice, skipNotifications]);

  return getDeviceId;
}
