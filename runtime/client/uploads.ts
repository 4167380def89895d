import {
  UPLOAD_FILE,
  UPLOAD_IMAGE,
  type UploadMeta,
  type UploadTarget,
} from '../store/form-inputs';
import type { PromiseAction } from '../types';
import { isMap } from '../values/maps';
import { type Answer, expecting, request } from './request';

/** With its `meta`, `isCurrentUpload` tells whether the input still waits for this one. */
export type Upload<Value> = PromiseAction<Value, UploadMeta> & { meta: UploadMeta };

let lastUploadId = 0;

interface Content {
  filename: string;
  /** In Base64, without a "data:" head. */
  data?: string;
}

/** Takes the time that it needs: a large file on a slow connection is no lost one. */
export const uploadContent = (baseURL: string, content: Content): Promise<Answer> =>
  request(null, `${baseURL}/uploads`, 'post', content, { limit: Number.POSITIVE_INFINITY }).then(
    expecting((data) => isMap(data) && typeof data.url === 'string'),
  );

/** Uploads a picture for an input, which shows the local copy meanwhile. */
export function uploadImage(
  baseURL: string,
  target: UploadTarget,
  filename: string,
  data: string,
  preview: string,
): Upload<Answer> {
  lastUploadId += 1;
  return {
    type: UPLOAD_IMAGE,
    payload: uploadContent(baseURL, { filename, data }),
    meta: { ...target, data: preview, uploadId: lastUploadId },
  };
}

export function uploadFile(
  baseURL: string,
  target: UploadTarget,
  filename: string,
  data: string,
): Upload<{ objectId: string; request: Answer }> {
  lastUploadId += 1;
  return {
    type: UPLOAD_FILE,
    payload: async () => ({
      objectId: target.objectId,
      request: await uploadContent(baseURL, { filename, data }),
    }),
    meta: { ...target, uploadId: lastUploadId },
  };
}
