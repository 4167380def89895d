import { memo, useMemo } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { Attributes, SizedImage } from '../../types';
import { isEqual } from '../../values/equal';
import { isMap } from '../../values/maps';
import { decodeBlurhash, toBitmap } from './blurhash';
import type { ResolvedImage } from './image-source';

/** The preview is blurred anyway: a few pixels stretched by the toolkit look the same as many. */
const PIXELS = 24;

/** A blurred preview that stands in for a picture until it has been loaded. */
export const ImageBlurhash = memo(function ImageBlurhash({
  attributes,
  resolved,
}: {
  attributes: Attributes;
  resolved: ResolvedImage;
}) {
  const blurHash = getBlurhash(attributes, resolved);
  const uri = useMemo(() => blurHash && drawBlurhash(blurHash), [blurHash]);
  if (!uri) return null;
  return (
    <Image source={{ uri }} resizeMode={attributes.imageResize ?? 'cover'} style={styles.filling} />
  );
}, isEqual);

/** The hash that is stored with the picture on show: a bound one, its placeholder or a fixed one. */
function getBlurhash(
  { imageType, imageBinding, filename1x }: Attributes,
  resolved: ResolvedImage,
): string | undefined {
  if (imageType !== 'dynamic') return filename1x?.metadata?.blurHash;
  const image = Array.isArray(resolved) ? resolved[0] : resolved;
  // Pictures of records bring their metadata along, were they empty; placeholders have none.
  const { metadata }: Partial<SizedImage> = isMap(image) ? image : {};
  return (metadata ?? imageBinding?.options?.placeholderImageMetadata)?.blurHash;
}

function drawBlurhash(hash: string): string | undefined {
  const pixels = decodeBlurhash(hash, PIXELS, PIXELS);
  return (
    pixels &&
    `data:image/bmp;base64,${btoa(String.fromCharCode(...toBitmap(pixels, PIXELS, PIXELS)))}`
  );
}

const styles = StyleSheet.create({ filling: { width: '100%', height: '100%' } });
