import {
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { withoutMetadata } from './photo-metadata';

export interface PickedImage {
  /** Where the device shows it from. */
  uri: string;
  fileName: string;
  /** The content in plain Base64. */
  base64: string;
}

/** Without an image and without an error, the user has thought better of it. */
export interface ImagePick {
  image?: PickedImage;
  errorCode?: 'permission' | 'other';
  errorMessage?: string;
  /** Without a permission: the system puts the question to the user again the next time. */
  canAskAgain?: boolean;
}

const settings = { quality: 0.7, base64: true };

export async function takePhoto(): Promise<ImagePick> {
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  return granted ? pick(launchCameraAsync(settings)) : { errorCode: 'permission', canAskAgain };
}

export const chooseFromLibrary = (): Promise<ImagePick> => pick(launchImageLibraryAsync(settings));

async function pick(result: Promise<ImagePickerResult>): Promise<ImagePick> {
  try {
    const [asset] = (await result).assets ?? [];
    if (!asset) return {};
    const base64 = withoutMetadata(asset.base64 ?? '');
    return { image: { uri: asset.uri, fileName: getFileName(asset), base64 } };
  } catch (error) {
    return { errorCode: 'other', errorMessage: (error as Error).message };
  }
}

/** How the Base64 of every JPEG begins. */
const JPEG_HEAD = '/9j/';

/** Phones hand over each photo as a JPEG, whatever its own name ends in: who downloads it goes by the name. */
function getFileName(asset: ImagePickerAsset): string {
  const name = asset.fileName || nameOfAddress(asset);
  const isMisnamed = asset.base64?.startsWith(JPEG_HEAD) && !/\.jpe?g$/i.test(name);
  return isMisnamed ? `${name.replace(/\.\w+$/, '')}.jpg` : name;
}

/** Addresses that browsers make up end in no name. */
function nameOfAddress({ uri, mimeType = 'image/jpeg' }: ImagePickerAsset): string {
  return /^(data|blob):/.test(uri)
    ? `photo.${mimeType.split('/')[1]}`
    : uri.slice(uri.lastIndexOf('/') + 1);
}
