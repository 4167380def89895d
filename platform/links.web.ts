/** A browser opens pages in windows of its own. */
export const hasInAppBrowser = (): boolean => false;

export async function openInAppBrowser(url: string): Promise<void> {
  await openWithSystem(url);
}

export async function openWithSystem(url: string): Promise<void> {
  const { protocol } = new URL(url);
  // Links come from what people write about themselves: one must not run as a part of this page.
  if (protocol === 'javascript:') throw new Error('A link cannot be a script');
  if (!/^https?:$/.test(protocol)) {
    window.location.assign(url);
    return;
  }
  const page = window.open('', '_blank');
  if (!page) throw new Error('The browser keeps new windows closed');
  // The opened page must not reach back to this one.
  page.opener = null;
  page.location.replace(url);
}

/** The page's own address: its query may name a screen to open. */
export const getLaunchURL = async (): Promise<string | null> => window.location.href;

/** A page gets no links while it runs: the browser would load it anew. */
export const onURL = (_listener: (url: string) => void) => () => {};
