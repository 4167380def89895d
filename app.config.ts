import type { ConfigContext, ExpoConfig } from 'expo/config';
import release from './app-definition/release.json';

/** What a phone project needs beside app.json: the numbers of the release, and the keys of one build. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  version: release.version,
  ios: { ...config.ios, buildNumber: String(release.number) },
  android: {
    ...config.android,
    versionCode: release.number,
    // Without Firebase's file, Android gets no push messages.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
  },
  plugins: [
    ...(config.plugins ?? []),
    // Android's map closes the app where there is no key at all; with a wrong one it only stays empty.
    [
      'react-native-maps',
      { androidGoogleMapsApiKey: process.env.EXPO_PUBLIC_MAP_KEY || 'missing' },
    ],
  ],
});
