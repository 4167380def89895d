import { platformName } from '../../../platform/platform-name';
import type { Attributes, PropDeclaration, Services, StoredImage } from '../../types';
import { isMap } from '../../values/maps';
import {
  getScaledSources,
  placeholderOf,
  uploadAddress,
  uprightAddress,
  withParameter,
} from '../../values/uploads';

interface FormattingServices
  extends Partial<
    Pick<Services, 'getAssetURL' | 'getImageUploadsBaseURL' | 'getFileUploadsBaseURL'>
  > {
  /** The attributes among which the property stands: the object's, or a child's record. */
  values?: Attributes;
  object?: { attributes?: Attributes };
}

const CACHED = { cache: 'force-cache' } as const;

/** Shapes a resolved value into what a component's property of that type takes. */
export function formatLibraryValue(
  value: unknown,
  property: Pick<PropDeclaration, 'name' | 'type'>,
  binding: unknown,
  services: FormattingServices,
): unknown {
  if (property.type === 'text') return asText(value, binding);
  if (value === undefined || value === null || value === '') {
    return property.type === 'image' ? (placeholder(property, services) ?? value) : value;
  }
  switch (property.type) {
    case 'video':
      return { uri: secureAddress(String(value), services.getFileUploadsBaseURL) };
    case 'file':
      return formatFile(value, binding, services);
    case 'image':
      return formatImage(value, binding, services);
    default:
      return value;
  }
}

/** A title may be bound to a price, or to the average of nothing: components cut it like any text. */
function asText(value: unknown, binding: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return value === null && binding ? '' : value;
}

/** The picture that stands in for an empty one: the property's own, else that of the list's image. */
function placeholder(
  { name }: Pick<PropDeclaration, 'name'>,
  { values = {}, getAssetURL }: FormattingServices,
): unknown {
  const own = values[name];
  const isOwn = own?.type === 'imageBinding' || own?.bindingType === 'libraryProp';
  const source = isOwn ? own : values.image?.type === 'binding' ? values.image : undefined;
  const packaged = placeholderOf(source);
  const asset = packaged && getAssetURL?.(packaged);
  return typeof asset === 'string' ? { uri: asset, ...CACHED } : asset;
}

function formatFile(value: unknown, binding: unknown, services: FormattingServices): unknown {
  const source = unwrap(binding, 'fileBinding', 'fileType');
  const address = (record: StoredImage) => record.url || record.uri || '';

  if (!isBound(source)) {
    if (typeof source === 'string') return { value: { uri: toURL(source) } };
    const file = value as StoredImage;
    const uri = uploadAddress(services.getFileUploadsBaseURL?.(), address(file));
    return { value: { uri, filename: file.filename, size: file.size } };
  }
  if (typeof value === 'string') return { value: { uri: toURL(value) } };
  if (!isMap(value)) return uploadAddress(services.getFileUploadsBaseURL?.(), String(value));

  const file: StoredImage = value.value || value;
  if (!address(file)) {
    return { value: { uri: '', filename: file.filename || '', size: file.size || 0 } };
  }
  const uri = secureAddress(address(file), services.getFileUploadsBaseURL);
  return { value: { uri, filename: file.filename, size: file.size } };
}

function formatImage(value: unknown, binding: unknown, services: FormattingServices): unknown {
  const source = unwrap(binding, 'imageBinding', 'imageType');
  if (!isBound(source)) return formatFixedImage(value, source, services);
  if (typeof value === 'string') return { uri: toURL(value), ...CACHED, metadata: {} };
  return formatStoredImage(value as StoredImage, services);
}

/** A picture that came with the app definition: it lies on the CDN, or is packaged with the app. */
function formatFixedImage(value: unknown, source: unknown, services: FormattingServices): unknown {
  if (typeof source === 'string') return { uri: toURL(source) };

  const { url, uri, filename, size, metadata }: StoredImage = isMap(value) ? value : {};
  const name = url || uri || value;
  const asset = services.getAssetURL
    ? services.getAssetURL(name as string, { preferRemoteAsset: true })
    : uprightAddress(services.getImageUploadsBaseURL?.(), String(name));
  if (typeof asset !== 'string') return asset;
  return { uri: toURL(asset), filename, size, ...CACHED, metadata: metadata ?? {} };
}

/** A picture that somebody uploaded, asked for in about the size at which it is drawn. */
function formatStoredImage(image: StoredImage, services: FormattingServices): unknown {
  const { filename, size, width, height } = image;
  const metadata = isMap(image.metadata) ? image.metadata : {};
  const address = image.url || image.uri || '';
  const uri = secureAddress(address, services.getImageUploadsBaseURL);
  const details = { filename, size, ...CACHED, metadata };

  if (filename?.split('.')[1] === 'gif') return { uri, filename, size, ...CACHED };
  if (platformName() !== 'web' && width && height) {
    return getScaledSources(uri, width, height, filename, metadata);
  }
  const box = services.object?.attributes ?? {};
  if (width && height && box.width && box.height) {
    if (address.split('.').at(-1) === 'gif') return { uri, ...details };
    const query =
      width / box.width < height / box.height
        ? `w=${Math.min(width, box.width * 2)}`
        : `h=${Math.min(height, box.height * 2)}`;
    return { uri: withParameter(uri, query), ...details };
  }
  const isComplete = address.startsWith('https://');
  return { uri: isComplete ? address : withParameter(uri, 'orient'), ...details };
}

/** An image or file binding stands for the binding inside it, unless it holds a fixed upload. */
function unwrap(binding: unknown, wrapper: string, kind: 'imageType' | 'fileType'): unknown {
  return isMap(binding) && binding.type === wrapper && binding[kind] !== 'uploaded'
    ? binding.binding
    : binding;
}

const isBound = (source: unknown) =>
  Array.isArray(source) || (isMap(source) && source.type === 'binding');

const secureAddress = (address: string, getBaseURL?: () => string | undefined) =>
  toURL(address.startsWith('https://') ? address : uploadAddress(getBaseURL?.(), address));

/** Addresses are asked for securely; data URIs stay as they are. */
function toURL(text: string): string {
  const address = text.trim();
  if (address.includes('base64')) return address;
  const secure = address.replace(/^http:\/\//, 'https://');
  return secure.startsWith('https://') ? secure : `https://${secure}`;
}
