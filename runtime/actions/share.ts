import { readAsDataURI } from '../../platform/file-base64';
import { openShareSheet, type ShareOptions } from '../../platform/share';
import { dataTypes } from '../constants';
import type { ActionContext, BindingSource, UploadRecord } from '../types';
import { isMap } from '../values/maps';
import { uprightAddress } from '../values/uploads';
import { type Handler, readValue } from './run';

export const shareValue: Handler<'share'> = async ({ options, values, context }) => {
  const value = readValue(values, 'source');
  if (options.source && value !== undefined) {
    await openShareSheet(await shareOptions(options.source as BindingSource, value, context));
  }
  return 'done';
};

const MEDIA_TYPES: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  pdf: 'application/pdf',
};

async function shareOptions(
  { dataType }: BindingSource,
  value: unknown,
  { getImageUploadsBaseURL, getFileUploadsBaseURL }: ActionContext,
): Promise<ShareOptions> {
  const title = String((isMap(value) && (value.filename || value.url)) || value || '');
  const isImage = dataType === dataTypes.IMAGE;
  if (!isImage && dataType !== dataTypes.FILE) return { title, message: String(value || '') };

  const { url } = value as UploadRecord;
  const extension = url.split('.').at(-1) ?? '';
  const baseURL = isImage ? getImageUploadsBaseURL() : getFileUploadsBaseURL();
  const address = uprightAddress(baseURL, url);
  try {
    const [, content] = (await readAsDataURI(address)).split(',');
    const type = MEDIA_TYPES[extension];
    return {
      title,
      message: title,
      filename: title,
      type,
      extension,
      url: `data:${type ?? ''};base64,${content}`,
    };
  } catch {
    return { title, message: title, url: address };
  }
}
