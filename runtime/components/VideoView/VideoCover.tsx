import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import {
  ActivityIndicator,
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { imageTypes } from '../../constants';
import { useServices } from '../../context/services';
import type { BaseProps, LayoutNode } from '../../types';
import { placeholderOf } from '../../values/uploads';
import { useBoundImage } from '../bound-media';
import { getSource } from '../ImageView/image-source';
import { LoadingPicture } from '../ImageView/LoadingPicture';
import { backgroundStyles } from '../object-styles';
import type { Phase } from './use-playback';

interface VideoCoverProps extends BaseProps {
  phase: Phase;
  onPlay(): void;
}

/** What shows in the place of a video that cannot be seen: not yet, or not at all. */
export function VideoCover(props: VideoCoverProps) {
  const { phase, object } = props;
  const { getAssetURL } = useServices();
  const { attributes = {} } = object;
  const placeholder = placeholderOf(attributes.videoBinding);
  const style = [StyleSheet.absoluteFill, styles.cover, backgroundStyles(attributes)];

  if (phase === 'playing') return null;
  if (phase === 'failed' && placeholder) {
    return (
      <View style={style}>
        <LoadingPicture source={getAssetURL(placeholder)} resizeMode={attributes.imageResize} />
      </View>
    );
  }
  if (attributes.videoAutoPlay === false) {
    return (
      <FadingIn style={style}>
        <Thumbnail {...props} />
      </FadingIn>
    );
  }
  return phase === 'loading' ? (
    <View style={style}>
      <Spinner />
    </View>
  ) : null;
}

/** A picture to tap. After a failure, another tap tries again. */
function Thumbnail({ phase, onPlay, ...props }: VideoCoverProps) {
  const services = useServices();
  const picture = useMemo(() => withPictureOf(props.object), [props.object]);
  const resolved = useBoundImage({ ...props, object: picture });
  const source = getSource(picture, resolved, undefined, services);
  const isLoading = phase === 'loading';
  return (
    <Pressable
      style={styles.thumbnail}
      onPress={onPlay}
      disabled={isLoading}
      role="button"
      aria-label="Play the video"
    >
      {source && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingPicture source={source} resizeMode={props.object.attributes?.imageResize} />
        </View>
      )}
      {isLoading ? <Spinner /> : <PlaySign />}
    </Pressable>
  );
}

/** A video names the type of its picture only where it lies at an address. */
function withPictureOf({ attributes = {}, ...object }: LayoutNode): LayoutNode {
  const imageType = attributes.imageType === 'url' ? 'url' : imageTypes.DYNAMIC;
  return { ...object, attributes: { ...attributes, imageType } };
}

const PlaySign = () => (
  <View style={styles.playSign}>
    <MaterialIcon name="play-arrow" size={50} color="#fff" />
  </View>
);

const Spinner = () => (
  <ActivityIndicator size="large" color="#aaaaaa" accessibilityLabel="Loading" />
);

function FadingIn({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 100, useNativeDriver: true }).start();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  cover: { justifyContent: 'center' },
  thumbnail: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  playSign: {
    width: 75,
    height: 75,
    borderRadius: 37.5,
    alignItems: 'center',
    justifyContent: 'center',
    // Seen on dark pictures and on bright ones.
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
