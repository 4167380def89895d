import { alert } from '../../../platform/alert';
import {
  chooseFromLibrary,
  type ImagePick,
  type PickedImage,
  takePhoto,
} from '../../../platform/image-picker';
import { platformName } from '../../../platform/platform-name';
import {
  cameraPermissionsMessages,
  chooseFromLibraryMessages,
  getLocalizedText,
  takePhotoMessages,
  youCanChooseOneImageMessages,
} from '../../messages';

/** Asks where the picture is to come from, and hands over the one that was taken or chosen. */
export function pickImage(onPick: (image: PickedImage) => void): void {
  const from = (source: () => Promise<ImagePick>) => async () => {
    const { image, errorCode, errorMessage } = await source();
    if (image) onPick(image);
    else if (errorCode) reportFailure(errorCode, errorMessage);
  };
  alert(getLocalizedText(youCanChooseOneImageMessages).body, undefined, [
    { text: getLocalizedText(takePhotoMessages).body, onPress: from(takePhoto) },
    { text: getLocalizedText(chooseFromLibraryMessages).body, onPress: from(chooseFromLibrary) },
  ]);
}

function reportFailure(code: ImagePick['errorCode'], message?: string): void {
  console.log('No picture could be picked:', message ?? code);
  if (code !== 'permission') {
    alert('Error', message);
  } else if (platformName() !== 'android') {
    // Android has asked at this very moment: there the user knows.
    const { title, body } = getLocalizedText(cameraPermissionsMessages);
    alert(title, body);
  }
}
