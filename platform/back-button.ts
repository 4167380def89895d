import { BackHandler } from 'react-native';

/**
 * Asks the listener at each press of the phone's back button. It tells whether it went back; if not, the
 * system does what it does for every app.
 */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
