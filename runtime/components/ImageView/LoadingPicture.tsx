/*
 * Draws a picture in two steps: the first layout gives the size, and only then is a sized address
 * handed to Picture. An optional preview lies on top until the load event fades it out. The store
 * remembers which sized addresses have finished a fade, so that a later mount hides the preview at
 * once.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type ImageResizeMode, type LayoutChangeEvent, StyleSheet } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { applyImgixParameters, type Size } from '../../../platform/image-cdn';
import { Picture } from '../../../platform/Picture';
import { platformName } from '../../../platform/platform-name';
import { addImageLoaded, isImageLoaded } from '../../store/images';
import type { RootState, SizedImage } from '../../types';
import { isMap } from '../../values/maps';
import type { ResolvedImage } from './image-source';

/**
 * In milliseconds.
 */
const FADE = 250;

/** Asks for the picture once its size is known; a blurred preview fades as it arrives. */
export function LoadingPicture({
  source,
  resizeMode = 'cover',
  preview,
}: {
  source: ResolvedImage;
  resizeMode?: ImageResizeMode;
  preview?: ReactNode;
}) {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const [firstSize, setFirstSize] = useState<Size>();
  const previewOpacity = useRef(new Animated.Value(1)).current;
  // The address whose load is still to be handled; the effect sets it and the first load clears
  // it.
  const awaited = useRef<string>(undefined);
  const address = addressOf(source);
  const sized = applyImgixParameters(source, firstSize);

  useLayoutEffect(() => {
    // The photo that takes the place of its placeholder has a preview of its own.
    awaited.current = address;
    // Setting the value also stops a fade that is still running for the previous address.
    previewOpacity.setValue(1);
  }, [address, previewOpacity]);

  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    // Later layouts are ignored, since another size would make another address and another
    // download.
    setFirstSize((first) => first ?? { width, height });
  };

  const handleLoad = () => {
    // A repeated load event for the same address ends here, as does any load without a preview.
    if (!awaited.current || !preview) return;
    awaited.current = undefined;
    // The sized address is the key, so the same picture at another size fades once more.
    const url = addressOf(sized);
    if (isImageLoaded(store.getState(), url)) return previewOpacity.setValue(0);
    Animated.timing(previewOpacity, {
      toValue: 0,
      duration: FADE,
      useNativeDriver: platformName() !== 'web',
    }).start(({ finished }) => {
      // An interrupted fade is not recorded, so the next mount fades again.
      if (finished) dispatch(addImageLoaded(url));
    });
  };

  return (
    <>
      <Picture
        source={sized}
        resizeMode={resizeMode}
        style={{ width: '100%', height: '100%' }}
        onLayout={handleLayout}
        onLoad={handleLoad}
      />
      {preview && (
        <Animated.View
          style={[StyleSheet.absoluteFill, { opacity: previewOpacity, pointerEvents: 'none' }]}
        >
          {preview}
        </Animated.View>
      )}
    </>
  );
}

/**
 * The first entry speaks for a whole list. A missing source becomes the text "null" or
 * "undefined", so it can still be compared as an address.
 */
function addressOf(image: ResolvedImage | null): string {
  const largest = Array.isArray(image) ? image[0] : image;
  return isMap(largest) ? (largest as SizedImage).uri : String(largest);
}
