import * as Linking from 'expo-linking';
import * as WebBrowser from 'expo-web-browser';

/** Whether pages can be shown inside the app. */
export const hasInAppBrowser = (): boolean => true;

/** Shows a page inside the app; resolves when it has been opened or closed again. */
export async function openInAppBrowser(url: string): Promise<void> {
  await WebBrowser.openBrowserAsync(url, { dismissButtonStyle: 'done' });
}

/** Hands an address to the app that is made for it: the telephone, maps, the browser. */
export async function openWithSystem(url: string): Promise<void> {
  await Linking.openURL(url);
}

/** The link that started the app, if one did. */
export const getLaunchURL = (): Promise<string | null> => Linking.getInitialURL();

/** Calls the listener with each link that arrives while the app runs. */
export function onURL(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
