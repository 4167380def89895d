import type { ShareOptions } from './share';

export type { ShareOptions } from './share';

/** The browser's own share dialog; where it has none, the text goes to the clipboard. */
export async function openShareSheet({ title, message, url }: ShareOptions): Promise<void> {
  const address = url?.startsWith('data:') ? undefined : url;
  if (!navigator.share) {
    await navigator.clipboard.writeText(address ?? message);
    return;
  }
  try {
    await navigator.share({ title, text: message, url: address });
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
  }
}
