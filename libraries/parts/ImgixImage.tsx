import { type ReactNode, useState } from 'react';
import {
  type ImageProps,
  type ImageStyle,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
} from 'react-native';
import { applyImgixParameters, type Size } from '../../platform/image-cdn';
import { Picture } from '../../platform/Picture';
import type { ImageSource } from '../../runtime/types';

interface SizedPicture {
  source?: ImageSource;
  /** Further parameters for the image CDN. */
  imgixProps?: Record<string, string | number | undefined>;
}

/** Asks for the picture in the size of its first layout: a box that grows does not load it again. */
function useSizedSource({ source, imgixProps }: SizedPicture) {
  const [layout, setLayout] = useState<Size>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setLayout((first) => first ?? nativeEvent.layout);
  return { source: applyImgixParameters(source, layout, imgixProps), onLayout };
}

type ImgixImageProps = SizedPicture & Omit<ImageProps, 'source' | 'onLayout'>;

export function ImgixImage({ source, imgixProps, ...props }: ImgixImageProps) {
  return <Picture {...props} {...useSizedSource({ source, imgixProps })} />;
}

type ImgixImageBackgroundProps = SizedPicture &
  Omit<ViewProps, 'onLayout'> &
  Pick<ImageProps, 'resizeMode'> & { imageStyle?: StyleProp<ImageStyle>; children?: ReactNode };

/** The same as a background, which takes no touches, with its children drawn over it. */
export function ImgixImageBackground({
  source,
  imgixProps,
  resizeMode,
  imageStyle,
  children,
  ...props
}: ImgixImageBackgroundProps) {
  const sized = useSizedSource({ source, imgixProps });
  return (
    <View {...props} onLayout={sized.onLayout}>
      <View style={styles.background}>
        <Picture
          source={sized.source}
          resizeMode={resizeMode}
          style={[styles.filling, imageStyle]}
        />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  background: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  filling: { width: '100%', height: '100%' },
});
