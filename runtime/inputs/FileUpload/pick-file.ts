import { alert } from '../../../platform/alert';
import { readAsDataURI } from '../../../platform/file-base64';
import { pickFile } from '../../../platform/file-picker';
import { dataLimit } from '../../bindings/formats';
import { getData } from '../../client/file-content';
import { closeMessages, fileTooLargeMessages, getLocalizedText } from '../../messages';

interface FileContent {
  filename: string;
  /** The content in plain Base64. */
  data: string;
}

/** Lets the user pick one file; nothing when there is none to be had, or it is too large. */
export async function showFilePicker(): Promise<FileContent | undefined> {
  try {
    const file = await pickFile();
    if (!file) return undefined;
    if (file.size !== undefined && file.size >= dataLimit) {
      const { title, body } = getLocalizedText(fileTooLargeMessages);
      alert(title, body, [{ text: getLocalizedText(closeMessages).body, style: 'cancel' }]);
      return undefined;
    }
    const { filename, data = '' } = await getData(file.name, await readAsDataURI(file.uri));
    return { filename, data };
  } catch (error) {
    console.error('ERROR:', (error as Error).message);
    return undefined;
  }
}
