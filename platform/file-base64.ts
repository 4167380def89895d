import { File, Paths } from 'expo-file-system';

/** The content of a local file, or of one that is downloaded first, as a data URI. */
export async function readAsDataURI(uri: string): Promise<string> {
  if (!/^https?:/.test(uri)) return read(new File(uri));
  const copy = await File.downloadFileAsync(uri, Paths.cache, { idempotent: true });
  try {
    return await read(copy);
  } finally {
    copy.delete();
  }
}

const read = async (file: File) =>
  `data:${file.type || 'application/octet-stream'};base64,${await file.base64()}`;
