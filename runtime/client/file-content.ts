import { readAsDataURI } from '../../platform/file-base64';

const DATA_URI_HEAD = /^data:[^;]+;base64,/;

export const isBase64EncodedFile = (text: unknown): boolean =>
  typeof text === 'string' && DATA_URI_HEAD.test(text);

/** A file as the uploads endpoint takes it: named with its extension, its content in plain Base64. */
export async function getData(
  filename: string,
  data?: string,
  uri?: string,
): Promise<{ filename: string; data?: string }> {
  if (data) {
    const subtype = data.split(';')[0].split('/')[1];
    const name = filename.includes('.') ? filename : `${filename}.${subtype}`;
    const content = data.split(',')[1];
    if (content) return { filename: name, data: content };
  }
  try {
    if (!uri) throw new Error('The file has no address');
    return { filename, data: (await readAsDataURI(uri)).split(',')[1] };
  } catch (error) {
    console.warn('error getting data', error);
    return { filename };
  }
}
