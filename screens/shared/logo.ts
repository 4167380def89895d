import { LOGO } from '../../app-definition/asset-map';
import type { ObjectSource } from '../../app-definition/define';
import { borderStyles, imageTypes, objectTypes } from '../../runtime/constants';
import { type ObjectSettings, object } from './objects';

/** The packaged logo. Objects inside it are drawn over the picture. */
export const logo = (settings: ObjectSettings = {}, children?: ObjectSource[]) =>
  object(
    objectTypes.IMAGE,
    {
      imageType: imageTypes.UPLOADED,
      filename1x: { url: LOGO, filename: 'FullLogo_Transparent.png' },
      imageResize: 'contain',
      borderStyle: borderStyles.NONE,
      backgroundStyle: 'none',
      ...settings,
    },
    children,
  );
