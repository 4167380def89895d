import { memo, useMemo } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { Attributes, SizedImage, StoredImage } from '../../types';
import { isEqual } from '../../values/equal';
import { isMap } from '../../values/maps';
import { decodeBlurhash, toBitmap } from './blurhash';
import type { ResolvedImage } from './image-source';

/** On the longer side. The preview is blurred anyway: few pixels that the toolkit stretches look like many. */
const PIXELS = 24;

/** A blurred preview that stands in for a picture until it has been loaded. */
export const ImageBlurhash = memo(function ImageBlurhash({
  attributes,
  resolved,
}: {
  attributes: Attributes;
  resolved: ResolvedImage;
}) {
  const { blurHash, width, height } = getMetadata(attributes, resolved) ?? {};
  const uri = useMemo(
    () => blurHash && drawBlurhash(blurHash, Number(width ?? 1), Number(height ?? 1)),
    [blurHash, width, height],
  );
  if (!uri) return null;
  return (
    <Image source={{ uri }} resizeMode={attributes.imageResize ?? 'cover'} style={styles.filling} />
  );
}, isEqual);

/** What is stored with the picture on show: a bound one, its placeholder or a fixed one. */
function getMetadata(
  { imageType, imageBinding, filename1x }: Attributes,
  resolved: ResolvedImage,
): StoredImage['metadata'] {
  if (imageType !== 'dynamic') return filename1x?.metadata;
  const image = Array.isArray(resolved) ? resolved[0] : resolved;
  // Pictures of records bring their metadata along, were they empty; placeholders have none.
  const { metadata }: Partial<SizedImage> = isMap(image) ? image : {};
  return metadata ?? imageBinding?.options?.placeholderImageMetadata;
}

/** In the proportions of the picture, so that it fills the same part of its frame. */
function drawBlurhash(hash: string, width: number, height: number): string | undefined {
  const scale = PIXELS / Math.max(width, height);
  const [columns, rows] = [width, height].map(
    (length) => Math.min(PIXELS, Math.max(1, Math.round(length * scale))) || PIXELS,
  );
  const pixels = decodeBlurhash(hash, columns, rows);
  return (
    pixels &&
    `data:image/bmp;base64,${btoa(String.fromCharCode(...toBitmap(pixels, columns, rows)))}`
  );
}

const styles = StyleSheet.create({ filling: { width: '100%', height: '100%' } });
