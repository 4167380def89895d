import type { ImageBinding, SizedImage } from '../types';

/** Where an upload lies under the base address of its kind. */
export const uploadAddress = (baseURL: string | undefined, name: string): string =>
  `${baseURL}/${name}`;

/** The same for showing it: a photo comes upright, however the camera was held. */
export const uprightAddress = (baseURL: string | undefined, name: string): string =>
  withParameter(uploadAddress(baseURL, name), 'orient');

export const withParameter = (address: string, parameter: string): string =>
  `${address}${address.includes('?') ? '&' : '?'}${parameter}`;

/** The packaged picture that stands in for one that nobody has uploaded yet, where one is wanted. */
export function placeholderOf(picture?: Pick<ImageBinding, 'options'> | null): string | undefined {
  const { placeholderImageEnabled, placeholderImage } = picture?.options ?? {};
  return (placeholderImageEnabled && placeholderImage) || undefined;
}

const SMALLEST_WIDTH = 32;
const WIDTH_STEP = 1.5;

/** The same picture in growing widths, the full one first: the toolkit picks what it needs. */
export function getScaledSources(
  uri: string,
  width: number,
  height: number,
  filename?: string,
  metadata?: SizedImage['metadata'],
): SizedImage[] {
  const ratio =
    width > height ? { width: 1, height: height / width } : { width: width / height, height: 1 };
  const cache = 'force-cache';
  const sources: SizedImage[] = [{ cache, width, height, uri, metadata }];
  // What a record calls the width of its picture: below a negative one, the steps would never end.
  if (width < 0) return sources;
  for (let size = SMALLEST_WIDTH; size * ratio.width < width; size *= WIDTH_STEP) {
    const scaledWidth = Math.round(size * ratio.width);
    sources.push({
      cache,
      width: scaledWidth,
      height: Math.round(size * ratio.height),
      uri: withParameter(uri, `w=${scaledWidth}`),
      filename,
      size,
      metadata,
    });
  }
  return sources;
}
