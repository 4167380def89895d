import { Platform } from 'react-native';

type PlatformName = 'android' | 'ios' | 'web';

let current: PlatformName | undefined;

/** The one place that tells which platform the app runs on. */
export function platformName(): PlatformName {
  current ??= Platform.OS === 'android' || Platform.OS === 'ios' ? Platform.OS : 'web';
  return current;
}

/** For tests, which run through the branches of every platform. */
export function setPlatformName(name: PlatformName | undefined): void {
  current = name;
}
