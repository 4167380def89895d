import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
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
export async function openShareSheet(options: ShareOptions): Promise<void> {
  const { title, message, url } = options;
  if (platformName() !== 'android' || !url) {
    await Share.share({ title, message, url });
  } else if (url.startsWith('data:')) {
    await shareAsync(keepFile(options), { mimeType: options.type, dialogTitle: title });
  } else {
    // Android's sheet takes texts alone.
    await Share.share({ title, message: url });
  }
}

/** Android hands over files, not their content. The system clears the cache by itself. */
function keepFile({ title, url = '', extension }: ShareOptions): string {
  const name = title.replace(/[/\\:]/g, '-');
  const file = new File(
    Paths.cache,
    name.endsWith(`.${extension}`) ? name : `${name}.${extension}`,
  );
  file.write(url.slice(url.indexOf(',') + 1), { encoding: 'base64' });
  return file.uri;
}
