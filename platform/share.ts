import { Share } from 'react-native';
import { platformName } from './platform-name';

export interface ShareOptions {
  title: string;
  message: string;
  /** An address, or the content itself as a data URI. */
  url?: string;
  filename?: string;
  type?: string;
  extension?: string;
}

/** Opens the system's share sheet; closing it without a choice is no failure. */
export async function openShareSheet({ title, message, url }: ShareOptions): Promise<void> {
  // Android's sheet takes texts alone.
  const isTextOnly = platformName() === 'android' && url && !url.startsWith('data:');
  await Share.share({ title, message: isTextOnly ? url : message, url });
}
