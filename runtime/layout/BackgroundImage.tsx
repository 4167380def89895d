import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Picture } from '../../platform/Picture';
import { pictureAddress } from '../../platform/picture-address';
import { getScreenSize } from '../../platform/screen-size';
import type { AssetSource } from '../types';

interface Size {
  width: number;
  height: number;
}

const UNKNOWN: Size = { width: 0, height: 0 };

/** A picture that covers a whole screen, or fits into it, aligned to an edge or to the middle. */
export function BackgroundImage({
  source,
  resizeMode,
  positionX,
  positionY,
}: {
  source: AssetSource;
  resizeMode?: string;
  positionX: string;
  positionY: string;
}) {
  const pictureSize = usePictureSize(source);
  useWindowDimensions();
  const { width, height } = getScreenSize();
  const windowSize = { width: Math.round(width), height: Math.round(height) };
  const alignment: ViewStyle = {
    justifyContent: align(positionX),
    alignItems: align(positionY),
  };
  return (
    <View style={[StyleSheet.absoluteFill, styles.box, alignment]}>
      <Picture
        source={source}
        style={[styles.picture, fitPicture(pictureSize, windowSize, resizeMode)]}
      />
    </View>
  );
}

/** The picture's own size, once it is known. */
function usePictureSize(source: AssetSource): Size {
  const [size, setSize] = useState(UNKNOWN);
  useEffect(() => {
    let isCurrent = true;
    const address = addressOf(source);
    if (!address) return;
    Image.getSize(
      pictureAddress(address),
      (width, height) => isCurrent && setSize({ width, height }),
      (error) => console.error('The background picture could not be read:', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [source]);
  return size;
}

function addressOf(source: AssetSource): string | undefined {
  if (typeof source === 'string') return source;
  if (typeof source === 'number') return Image.resolveAssetSource(source)?.uri;
  return source?.uri;
}

/** The size at which a picture covers the window, or fits into it; without a mode, its width fits. */
export function fitPicture(picture: Size, window: Size, resizeMode?: string): Size {
  if (!picture.width || !picture.height) return { width: window.width, height: 0 };
  const byWidth = window.width / picture.width;
  const byHeight = window.height / picture.height;
  const fitsHeight =
    (resizeMode === 'cover' && byHeight > byWidth) ||
    (resizeMode === 'contain' && byHeight < byWidth);
  const scale = fitsHeight ? byHeight : byWidth;
  return { width: picture.width * scale, height: picture.height * scale };
}

function align(position: string): 'flex-start' | 'center' | 'flex-end' {
  if (position === 'left' || position === 'top' || position === 'flex-start') return 'flex-start';
  return position === 'right' || position === 'bottom' || position === 'flex-end'
    ? 'flex-end'
    : 'center';
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row' },
  picture: { flexShrink: 0 },
});
