import { getDocumentAsync } from 'expo-document-picker';

interface PickedFile {
  uri: string;
  name: string;
  /** In bytes. */
  size?: number;
}

/** Lets the user pick a file of any type; nothing when the user thinks better of it. */
export async function pickFile(): Promise<PickedFile | undefined> {
  const { assets } = await getDocumentAsync({ base64: false });
  return assets?.[0];
}
