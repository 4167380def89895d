import { backgroundStyles, borderStyles, imageTypes, objectTypes } from '../runtime/constants';
import type { Attributes, ImageBinding, StoredImage } from '../runtime/types';
import type { ObjectSource } from './define';
import { type ObjectSettings, object } from './objects';
import type { Chain } from './sources';
import { bound } from './values';

/**
 * The picture that a record holds, for image objects and for the image properties of lists, cards and
 * maps. The placeholder is an asset that is shown while there is no picture.
 */
export const pictureOf = (field: Chain, placeholder: StoredImage | null = null): ImageBinding => ({
  type: 'imageBinding',
  imageType: imageTypes.INTERNAL,
  binding: bound(field),
  options: placeholder
    ? {
        placeholderImageEnabled: true,
        placeholderImage: placeholder.url,
        placeholderImageMetadata: placeholder.metadata,
      }
    : { placeholderImageEnabled: false },
});

/** A picture without a frame. Objects inside it are drawn over it. */
export const picture = (
  settings: ObjectSettings & Attributes,
  children?: ObjectSource[],
): ObjectSource =>
  object(
    objectTypes.IMAGE,
    { borderStyle: borderStyles.NONE, backgroundStyle: backgroundStyles.NONE, ...settings },
    children,
  );
