import { PermissionsAndroid, Platform } from 'react-native';

const FIRST_RELEASE_THAT_ASKS = 13;

/** From Android 13 on, messages need the user's permission. The answer is not waited for. */
export function requestPushPermission(): void {
  const { Release } = Platform.constants as { Release?: string };
  if (!(Number(Release) >= FIRST_RELEASE_THAT_ASKS)) return;
  PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS).catch(() => {});
}
