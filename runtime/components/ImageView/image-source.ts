import { PixelRatio } from 'react-native';
import type { Attributes, LayoutNode, Services, StoredImage } from '../../types';
import { isMap } from '../../values/maps';
import { getScaledSources, type ImageSource } from '../LibraryComponent/library-values';

type GetAssetURL = Services['getAssetURL'];
type Address = ReturnType<GetAssetURL>;
export type ResolvedImage = ImageSource | ImageSource[] | Address;

/** What the toolkit draws for an image object, before the CDN is asked for a size. */
export function getSource(
  object: LayoutNode,
  resolved: ResolvedImage,
  bindingData: unknown,
  getAssetURL: GetAssetURL,
): ResolvedImage {
  const { imageType, imageURL } = object.attributes ?? {};
  const address = getURL(object, resolved, getAssetURL);
  if (address === undefined || address === null) return undefined;
  if (imageType === 'url' && typeof imageURL === 'string') return { uri: imageURL };
  if (typeof address !== 'string') return address;

  const uri = address.replace(/^http:\/\//, 'https://');
  if (isMap(bindingData) && bindingData.width && bindingData.height) {
    return getScaledSources(uri, bindingData.width, bindingData.height);
  }
  return { cache: 'force-cache', uri };
}

/** The address of the picture: a bound one, its placeholder, or the one that came with the app. */
export function getURL(
  object: LayoutNode,
  resolved: ResolvedImage,
  getAssetURL: GetAssetURL,
): Address {
  const { imageType, imageBinding, imageURL } = object.attributes ?? {};
  if (imageType === 'dynamic' || (imageType === 'url' && typeof imageURL !== 'string')) {
    const image = Array.isArray(resolved) ? resolved[0] : resolved;
    if (isMap(image) && image.uri) return image.uri;
    if (typeof image === 'number') return image;

    const options = imageBinding?.options;
    if (options?.placeholderImageEnabled && options.placeholderImage) {
      return getAssetURL(options.placeholderImage);
    }
    if (!options || imageType === 'url') return undefined;
  }
  if (imageType === 'url') return imageURL;
  return uploadedAsset(object, getAssetURL);
}

/** The stored picture that fits the device's pixels best. */
function uploadedAsset(object: LayoutNode, getAssetURL: GetAssetURL): Address {
  const densities = densitiesByFitness(Math.round(PixelRatio.get()));
  const { imageId } = object as LayoutNode & { imageId?: string };
  if (imageId) return getAssetURL(`${imageId}@${densities[0]}x.png`);

  const attributes: Attributes = object.attributes ?? {};
  const stored: string | StoredImage | undefined = densities
    .map((density) => attributes[`filename${density}x`])
    .find(Boolean);
  const name = typeof stored === 'string' ? stored : stored?.url;
  return name ? getAssetURL(name) : undefined;
}

/** Densities at or above the device's come first, the nearest of them before the others. */
export function densitiesByFitness(device: number): number[] {
  const distance = (density: number) => Math.abs(density - device);
  const byDistance = [3, 2, 1].sort((a, b) => distance(a) - distance(b));
  return [
    ...byDistance.filter((density) => density >= device),
    ...byDistance.filter((density) => density < device),
  ];
}
