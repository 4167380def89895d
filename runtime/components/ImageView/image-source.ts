import { PixelRatio } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { bindingTypes } from '../../constants';
import type {
  Attributes,
  FormBinding,
  ImageSource,
  LayoutNode,
  Services,
  StoredImage,
} from '../../types';
import { isMap } from '../../values/maps';
import { getScaledSources, placeholderOf, uprightAddress } from '../../values/uploads';

type Address = ReturnType<Services['getAssetURL']>;
type AddressServices = Pick<Services, 'getAssetURL' | 'getImageUploadsBaseURL'>;
export type ResolvedImage = ImageSource | undefined;

/** What the toolkit draws for an image object, before the CDN is asked for a size. */
export function getSource(
  object: LayoutNode,
  resolved: ResolvedImage,
  bindingData: unknown,
  services: AddressServices,
): ResolvedImage {
  const { imageType, imageURL } = object.attributes ?? {};
  if (imageType === 'url' && typeof imageURL === 'string') {
    return imageURL ? { uri: imageURL } : undefined;
  }
  const address = getURL(object, resolved, bindingData, services);
  if (typeof address !== 'string') return address;

  const uri = address.replace(/^http:\/\//, 'https://');
  const { width, height } = isMap(bindingData) ? bindingData : {};
  return platformName() !== 'web' && width && height
    ? getScaledSources(uri, width, height)
    : { cache: 'force-cache', uri };
}

/** The address of the picture: a bound one, its placeholder, or the one that came with the app. */
function getURL(
  object: LayoutNode,
  resolved: ResolvedImage,
  bindingData: unknown,
  services: AddressServices,
): Address {
  const { imageType, imageBinding } = object.attributes ?? {};
  if (imageType === 'dynamic' || imageType === 'url') {
    const image = Array.isArray(resolved) ? resolved[0] : resolved;
    if (image) return isMap(image) ? image.uri : image;

    const placeholder = placeholderOf(imageBinding);
    if (placeholder) return services.getAssetURL(placeholder);
    if (!imageBinding?.options || imageType === 'url') return undefined;
  }
  const { bindingType, includeDefault } = (object.dataBinding ?? {}) as Partial<FormBinding>;
  if (bindingType === bindingTypes.SET_IMAGE && (bindingData || !includeDefault)) {
    return uploadedPicture(bindingData, services);
  }
  return packagedPicture(object, services);
}

/** A picture that somebody has uploaded, or has just picked. */
function uploadedPicture(value: unknown, { getImageUploadsBaseURL }: AddressServices): Address {
  const name = isMap(value) ? value.url : value;
  if (!name) return undefined;
  return /^(file|data):/.test(name) ? name : uprightAddress(getImageUploadsBaseURL(), name);
}

/** Of the pictures that came with the app, the one that fits the device's pixels best. */
function packagedPicture(object: LayoutNode, { getAssetURL }: AddressServices): Address {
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
