import { requestPermissionsAsync } from 'expo-notifications';

/** Without the user's permission, messages stay out of sight. The answer is not waited for. */
export function requestPushPermission(): void {
  requestPermissionsAsync().catch(() => {});
}
