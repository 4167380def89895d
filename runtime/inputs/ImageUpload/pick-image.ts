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
  cancelMessages,
  chooseFromLibraryMessages,
  getLocalizedText,
  takePhotoMessages,
  youCanChooseOneImageMessages,
} from '../../messages';

/** Asks where the picture is to come from, and hands over the one that was taken or chosen. */
export function pickImage(onPick: (image: PickedImage) => void): void {
  const from = (source: () => Promise<ImagePick>) => async () => {
    const pick = await source();
    if (pick.image) onPick(pick.image);
    else if (pick.errorCode) reportFailure(pick);
  };
  alert(getLocalizedText(youCanChooseOneImageMessages).body, undefined, [
    { text: getLocalizedText(takePhotoMessages).body, onPress: from(takePhoto) },
    { text: getLocalizedText(chooseFromLibraryMessages).body, onPress: from(chooseFromLibrary) },
    // Elsewhere, a tap outside closes the question.
    ...(platformName() === 'ios'
      ? [{ text: getLocalizedText(cancelMessages).body, style: 'cancel' as const }]
      : []),
  ]);
}

function reportFailure({ errorCode, errorMessage, canAskAgain }: ImagePick): void {
  console.log('No picture could be picked:', errorMessage ?? errorCode);
  if (errorCode !== 'permission') {
    alert('Error', errorMessage);
  } else if (!canAskAgain) {
    // Otherwise the system has asked at this very moment: the user knows.
    const { title, body } = getLocalizedText(cameraPermissionsMessages);
    alert(title, body);
  }
}
