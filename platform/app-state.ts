import { AppState } from 'react-native';

/** Whether somebody is looking at the app; in the browser, at its page. */
export const isAppActive = (): boolean => AppState.currentState === 'active';

/** Calls the listener each time the app comes back to the front. Returns what ends that. */
export function onAppActive(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener();
  });
  return () => subscription?.remove();
}
