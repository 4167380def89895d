import { PLACEHOLDER } from '../../app-definition/asset-map';
import type { ObjectSource } from '../../language/define';
import type { ObjectSettings } from '../../language/objects';
import { picture, pictureOf } from '../../language/pictures';
import type { Chain } from '../../language/sources';
import { imageTypes } from '../../runtime/constants';
import type { ImageBinding, StoredImage } from '../../runtime/types';

/**
 * The picture that a record holds, for image objects and for the image properties of lists, cards and
 * maps. Without a picture, the placeholder is shown; `null` shows nothing.
 */
export const photoOf = (
  field: Chain,
  placeholder: StoredImage | null = PLACEHOLDER,
): ImageBinding => pictureOf(field, placeholder);

interface PhotoSettings extends ObjectSettings {
  width?: number;
  height?: number;
  placeholder?: StoredImage | null;
  /** What a tap on the picture is for. */
  label?: string;
}

/** A round picture of a person or a truck. */
export const roundPhoto = (
  field: Chain,
  { width = 96, height = 97, placeholder, layout, ...settings }: PhotoSettings = {},
): ObjectSource =>
  picture({
    imageType: imageTypes.DYNAMIC,
    imageBinding: photoOf(field, placeholder),
    imageResize: 'cover',
    borderRadius: 105,
    width,
    height,
    layout: { height, minWidth: width, maxWidth: width, ...layout },
    ...settings,
  });
