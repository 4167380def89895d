import { useCallback, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { attendRegistration } from '../../client/device-registration';
import { register } from '../../client/push';
import { useServices } from '../../context/services';
import { showNotification } from '../../store/notifications';
import type { Route } from '../../types';

interface PushSettings {
  /** A push token that the host knows already. */
  deviceId?: string;
  skipNotifications?: boolean;
}

/**
 * Makes the device known to the notifications service and leads to the screens that messages name.
 * Returns how to get the device's push token, which may take its time to come.
 */
export function usePushMessages(
  { deviceId: knownDevice, skipNotifications }: PushSettings,
  open: (route: Route) => void,
): () => string | undefined {
  const services = useServices();
  const { dispatch } = useStore();
  const deviceId = useRef(knownDevice);
  const getDeviceId = useCallback(() => deviceId.current, []);

  useEffect(() => {
    let stopAttending: (() => void) | undefined;
    const attend = (device: string) => {
      deviceId.current = device;
      stopAttending = attendRegistration({ ...services, getDeviceId });
    };
    const stopMessages = skipNotifications
      ? undefined
      : register({
          onRegister: attend,
          onNotification: (route, notification) => {
            if (notification) dispatch(showNotification(notification, () => open(route)));
            else open(route);
          },
        });
    if (skipNotifications && knownDevice) attend(knownDevice);
    return () => {
      stopMessages?.();
      stopAttending?.();
    };
  }, [dispatch, open, services, getDeviceId, knownDevice, skipNotifications]);

  return getDeviceId;
}
