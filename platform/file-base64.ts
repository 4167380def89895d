import { File } from 'expo-file-system';

/** The content of a local file as a data URI. */
export async function readAsDataURI(uri: string): Promise<string> {
  const file = new File(uri);
  return `data:${file.type || 'application/octet-stream'};base64,${await file.base64()}`;
}
