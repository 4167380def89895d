/** A browser opens pages in windows of its own. */
export const hasInAppBrowser = (): boolean => false;

export async function openInAppBrowser(url: string): Promise<void> {
  await openWithSystem(url);
}

export async function openWithSystem(url: string): Promise<void> {
  const isPage = /^https?:/.test(url);
  // "noopener" keeps the opened page from reaching back, but hides whether a window came up.
  if (isPage) window.open(url, '_blank', 'noopener');
  else window.location.assign(url);
}

/** The page's own address: its query may name a screen to open. */
export const getLaunchURL = async (): Promise<string | null> => window.location.href;

/** A page gets no links while it runs: the browser would load it anew. */
export const onURL = (_listener: (url: string) => void) => () => {};
