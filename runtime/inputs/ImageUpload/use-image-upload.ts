import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PickedImage } from '../../../platform/image-picker';
import { uploadImage } from '../../client/uploads';
import { useServices } from '../../context/services';
import { tellFailedUpload } from '../../messages/failed-upload';
import { getRawValue, isCurrentUpload, resetValue } from '../../store/form-inputs';
import type { BaseProps, Dispatch, RootState } from '../../types';
import { isMap } from '../../values/maps';
import { uprightAddress } from '../../values/uploads';
import { pickImage } from './pick-image';

/** The picture of an input. One that is picked is uploaded at once, and shown meanwhile. */
export function useImageUpload({ object, setUploading }: BaseProps) {
  const { id } = object;
  const { getBaseURL, getImageUploadsBaseURL, getStore, getOpening } = useServices();
  const opening = getOpening();
  const dispatch = useDispatch<Dispatch>();
  const value = useSelector((state: RootState) => getRawValue(state, opening, id));
  const isPending = isMap(value) && value._pending === true;

  const upload = async ({ fileName, base64, uri }: PickedImage) => {
    const target = { openingId: opening.id, objectId: id };
    const action = uploadImage(getBaseURL(), target, fileName, base64, uri);
    try {
      await dispatch(action);
    } catch (error) {
      // Another picture may have taken its place, or the user has left.
      if (!action.meta || !isCurrentUpload(getStore().getState(), action.meta)) return;
      console.error('ERROR:', (error as Error).message);
      tellFailedUpload('image');
      dispatch(resetValue(opening, id));
    }
  };

  useEffect(() => setUploading?.(isPending), [setUploading, isPending]);

  return {
    imageURL: getImageURL(value, getImageUploadsBaseURL()),
    isPending,
    pick: () => pickImage(upload),
  };
}

/** The device's own copy during the upload, else the stored picture, turned upright. */
function getImageURL(value: unknown, baseURL?: string): string | undefined {
  if (isMap(value) && value.preview) return value.preview;
  const name = isMap(value) ? value.url : value;
  return name ? uprightAddress(baseURL, name) : undefined;
}
