import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '../../../platform/Picture';
import type { HostProps, ImageSource, RunAction } from '../../../runtime/types';
import { useZoom } from './use-zoom';

export interface ImageZoomProps extends Pick<HostProps, '_setScrollEnabled'> {
  image?: ImageSource;
  /** "crop" fills the box, anything else shows the whole picture. */
  resizeMode?: string;
  backgroundColor?: string;
  maxZoom?: number;
  longPress?: { action?: RunAction | null; duration?: number };
}

/** A picture that can be enlarged and moved in its box. */
export function ImageZoom({
  image,
  resizeMode,
  backgroundColor = '#ffffff',
  maxZoom = 3,
  longPress = {},
  _setScrollEnabled,
}: ImageZoomProps) {
  const { box, picture, isZoomed } = useZoom({
    maxZoom,
    setScrollEnabled: _setScrollEnabled,
    onLongPress: () => void longPress.action?.(),
    longPressDuration: longPress.duration ?? 600,
  });

  return (
    <View
      {...box}
      role="img"
      aria-label="Photo"
      style={[
        styles.box,
        isZoomed ? styles.zoomed : styles.fitted,
        // Nothing is seen of an empty box.
        image ? { backgroundColor } : null,
      ]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.untouchable, picture]}>
        <Picture
          source={image}
          resizeMode={resizeMode === 'crop' ? 'cover' : 'contain'}
          style={styles.picture}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, overflow: 'hidden' },
  /** In the browser, the page may scroll under a finger as long as the picture cannot be moved. */
  fitted: { touchAction: 'pan-y' } as ViewStyle,
  zoomed: { touchAction: 'none' } as ViewStyle,
  untouchable: { pointerEvents: 'none' },
  picture: { width: '100%', height: '100%' },
});
