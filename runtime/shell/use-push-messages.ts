import { useCallback, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { register, registerDevice } from '../client/push';
import { useServices } from '../context/services';
import { unsafeGetToken } from '../store/auth';
import { showNotification } from '../store/notifications';
import type { AppObject, Route } from '../types';

interface PushSettings {
  app: AppObject;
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
  settings: PushSettings,
  open: (route: Route) => void,
): () => string | undefined {
  const { getNotificationsURL, isPreviewer } = useServices();
  const { dispatch } = useStore();
  const deviceId = useRef(settings.deviceId);
  const latest = useRef(settings);
  latest.current = settings;

  useEffect(() => {
    const handleRegister = (token: string) => {
      deviceId.current = token;
      const { app, authenticated } = latest.current;
      if (!authenticated) return;
      registerDevice(
        app,
        token,
        getNotificationsURL(),
        unsafeGetToken(null, app),
        isPreviewer,
      ).catch(() => {
        // The next login registers the device again.
      });
    };

    const { skipNotifications, deviceId: knownDevice } = latest.current;
    if (skipNotifications) {
      if (knownDevice) handleRegister(knownDevice);
      return;
    }
    return register({
      onRegister: handleRegister,
      onNotification: (route, notification) => {
        if (notification) dispatch(showNotification(notification, () => open(route)));
        else open(route);
      },
    });
  }, [dispatch, getNotificationsURL, isPreviewer, open]);

  return useCallback(() => deviceId.current, []);
}
