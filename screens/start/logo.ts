import { LOGO } from '../../app-definition/asset-map';
import type { ObjectSource } from '../../language/define';
import type { ObjectSettings } from '../../language/objects';
import { picture } from '../../language/pictures';
import { imageTypes } from '../../runtime/constants';

/** The app's logo. Objects inside it are drawn over the picture. */
export const logo = (settings: ObjectSettings = {}, children?: ObjectSource[]): ObjectSource =>
  picture(
    {
      imageType: imageTypes.UPLOADED,
      filename1x: LOGO,
      imageResize: 'contain',
      ...settings,
    },
    children,
  );
