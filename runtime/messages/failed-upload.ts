import { alert } from '../../platform/alert';
import { errorUploadingFileMessages, errorUploadingImageMessages, getLocalizedText } from '.';

/** Says that what somebody has picked could not be uploaded. */
export function tellFailedUpload(type: string): void {
  const messages = type === 'file' ? errorUploadingFileMessages : errorUploadingImageMessages;
  const { title, body } = getLocalizedText(messages);
  alert(title, body);
}
