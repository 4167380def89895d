import { LOGO, PLACEHOLDER } from '../../app-definition/asset-map';
import type { ObjectSource } from '../../app-definition/define';
import { backgroundStyles, borderStyles, imageTypes, objectTypes } from '../../runtime/constants';
import type { ImageBinding } from '../../runtime/types';
import { type ObjectSettings, object } from './objects';
import type { Chain } from './sources';
import { bound } from './values';

/**
 * The picture that a record holds, for image objects and for the image properties of lists, cards and
 * maps. Without a picture, the placeholder is shown; `null` shows nothing.
 */
export const photoOf = (field: Chain, placeholder: string | null = PLACEHOLDER): ImageBinding => ({
  type: 'imageBinding',
  imageType: imageTypes.INTERNAL,
  binding: bound(field),
  options: placeholder
    ? { placeholderImageEnabled: true, placeholderImage: placeholder }
    : { placeholderImageEnabled: false },
});

const bare = { borderStyle: borderStyles.NONE, backgroundStyle: backgroundStyles.NONE };

interface PhotoSettings extends ObjectSettings {
  width?: number;
  height?: number;
  placeholder?: string | null;
}

/** A round picture of a person or a truck. */
export const roundPhoto = (
  field: Chain,
  { width = 96, height = 97, placeholder, layout, ...settings }: PhotoSettings = {},
): ObjectSource =>
  object(objectTypes.IMAGE, {
    ...bare,
    imageType: imageTypes.DYNAMIC,
    imageBinding: photoOf(field, placeholder),
    imageResize: 'cover',
    borderRadius: 105,
    width,
    height,
    layout: { height, minWidth: width, maxWidth: width, ...layout },
    ...settings,
  });

/** The app's logo. Objects inside it are drawn over the picture. */
export const logo = (settings: ObjectSettings = {}, children?: ObjectSource[]): ObjectSource =>
  object(
    objectTypes.IMAGE,
    {
      ...bare,
      imageType: imageTypes.UPLOADED,
      filename1x: { url: LOGO, filename: 'FullLogo_Transparent.png' },
      imageResize: 'contain',
      ...settings,
    },
    children,
  );
